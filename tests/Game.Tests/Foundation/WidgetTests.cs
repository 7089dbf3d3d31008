using Morvale.Effects;
using Morvale.UI;
using static Morvale.UI.MVToggle.ToggleState;

namespace Game.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly Screen screen = new();
    readonly List<string> heard = [];

    public void Dispose() => screen.Dispose();

    MVToggleGroup Group(params MVToggle.ToggleState[] states)
    {
        var row = new SceneObject("canvas").Add<Canvas>().Object;
        row.Active = false;
        foreach (var state in states) screen.App.Prefabs.Load("segment-one").Clone(row).Get<MVToggle>().state = state;
        row.Active = true;
        var group = row.Add<MVToggleGroup>();
        group.onSelect += index => heard.Add($"{index}");
        return group;
    }

    static string States(MVToggleGroupBase group) => string.Join(" ", group.toggleButtonList.Select(one => one.State));

    [Fact]
    public void OneToggleOfAGroupIsSelectedAndDisabledOnesStay()
    {
        var group = Group(NORMAL, DISABLED, SELECTED);
        Assert.Equal("dkey:1", group.GetButton(1).key);
        Click(0);
        Assert.Equal("SELECTED DISABLED NORMAL", States(group));
        Click(0);
        Click(1);
        Assert.Equal("SELECTED DISABLED NORMAL", States(group));
        Assert.Equal(["0", "0"], heard);
        group.SetSelectedIndex(7);
        Assert.Equal(("NORMAL DISABLED NORMAL", 2), (States(group), heard.Count));
        Click(2);
        Assert.Equal(("NORMAL DISABLED SELECTED", "2"), (States(group), heard[^1]));

        void Click(int index)
        {
            // They lie over each other on the bare canvas.
            for (int i = 0; i < group.Count; i++) group.GetButton(i).Object.Active = i == index;
            screen.Click(group.GetButton(index).Object);
        }
    }

    [Fact]
    public void TabsLookTheirPartAndComeBackFromTheirPools()
    {
        var menu = screen.Show("samples/popup-page").Get<Morvale.Debugging.PopupSamples>().several;
        Assert.Equal("segment-left segment-middle segment-middle segment-right", Looks());
        Assert.Equal("NORMAL SELECTED NORMAL DISABLED", States(menu));
        var last = menu.GetButton(3);
        Assert.Equal($"{last.Object.Name}_index(3)", last.key);
        Assert.Equal("Pets", last.Object.Find<Text>()!.Value);

        menu.SetData(["One"]);
        Assert.Equal(("segment-one", "NORMAL"), (Looks(), States(menu)));
        menu.SetData(["One", "Two"]);
        Assert.Equal("segment-left segment-right", Looks());
        Assert.Same(last, menu.GetButton(1));
        menu.onSelect += index => heard.Add($"{index}");
        screen.Click(last.Object);
        Assert.Equal(["1"], heard);
        menu.SetData(null);
        Assert.Equal(0, menu.Count);

        string Looks() => string.Join(" ", menu.toggleButtonList.Select(one => one.Object.Name.Split(' ')[0]));
    }

    [Fact]
    public void AToggleKeepsTheTextItGotBeforeItWasShown()
    {
        var page = new SceneObject("canvas").Add<Canvas>().Object;
        page.Active = false;
        var toggle = screen.App.Prefabs.Load("segment-one").Clone(page).Get<MVToggle>();
        toggle.SetText(false, "Dogs");
        page.Active = true;
        Assert.Equal("Dogs", toggle.Object.Find<Text>()!.Value);
    }

    [Fact]
    public void AButtonTakesItsLookFromItsStyleAndTellsItsKey()
    {
        var place = new SceneObject("canvas").Add<Canvas>().Object;
        var button = place.Add<MVButton>(one => (one.key, one.label) = ("k", "Yes"));
        Assert.False(button.hasButton);
        button.onClick += (from, key) => heard.Add($"{from.label} {key}");
        button.buttonStyle = screen.App.Prefabs.Load("style-mint").Get<MVButtonStyle>();
        button.Draw();
        var first = button.button!;
        Assert.Equal(("Yes", 25f, place.Box!.Size), (first.text, first.label!.size, first.Object.Box!.Size));
        screen.Click(first.Object);
        button.SetButtonOnRuntime();
        screen.Click(first.Object);
        Assert.Equal(["Yes k", "Yes k"], heard);
        button.Draw();
        Assert.False(first.Exists);
        button.Object.DestroyNow();
    }

    [Fact]
    public void ALabelFollowsTheLanguageOnlyWhileItShowsAMessage()
    {
        using var scratch = new Scratch();
        using var app = scratch.Start();
        var manager = scratch.Speak(app, (TQLanguageType.EN, "HI,Hello"), (TQLanguageType.KO, "HI,안녕"));
        var sample = new SceneObject("sample").Add<MVButtonSample>(one => (one.button, one.label) = (one.Object.Add<Button>(), one.Object.Add<Text>()));
        sample.SetText(true, "HI");
        Assert.Equal("Hello", sample.label!.Value);
        app.Frame(0.02);
        manager.Load(TQLanguageType.KO, null);
        Assert.Equal("안녕", sample.label.Value);
        sample.SetText(false, "Plain");
        manager.Load(TQLanguageType.EN, null);
        Assert.Equal("Plain", sample.label.Value);
    }

    [Fact]
    public void AToggleDrawsItsThreeButtonsFromStyles()
    {
        var place = new SceneObject("canvas").Add<Canvas>().Object;
        var toggle = place.Add<MVToggle>(one => (one.label, one.selectedButtonStyle) = ("Night", screen.App.Prefabs.Load("style-mint").Get<MVButtonStyle>()));
        toggle.normalButtonStyle = screen.App.Prefabs.Load("style-steel").Get<MVButtonStyle>();
        toggle.Draw();
        toggle.Draw();
        toggle.onClick += (_, state) => heard.Add($"{state}");
        Assert.Equal(["MVButton", "style-mint", "style-steel"], place.Children.Select(one => one.Name));
        screen.Click(place);
        Assert.Equal(["SELECTED"], heard);
        Assert.Equal(("Night", place.Box!.Size), (toggle.selectedButton!.button!.text, toggle.selectedButton.Object.Box!.Size));
    }

    [Theory]
    [InlineData(0.3f, 0.5f)]
    [InlineData(0.6f, 1)]
    [InlineData(1, 1)]
    [InlineData(1.7f, 0.5f)]
    [InlineData(2.3f, 0.5f)]
    public void AFadeRisesHoldsAndFalls(float seconds, float expected)
    {
        var fade = new MVFadeEffect();
        fade.Update(seconds);
        Assert.Equal(expected, fade.alpha, 0.001f);
        var back = new MVFadeEffect { reverse = true };
        back.Update(seconds);
        Assert.Equal(1 - expected, back.alpha, 0.001f);
        back.Off();
        back.Update(1);
        Assert.Equal(1, back.alpha);
        back.On();
        Assert.Equal((true, 0), (back.isOn(), back.alpha));
    }

    [Fact]
    public void ASlopeCanBeLeftOut()
    {
        var fade = new MVFadeEffect { fadeInRatio = 0, fadeOutRatio = 1 };
        fade.Update(0);
        Assert.Equal(1, fade.alpha);
    }
}
