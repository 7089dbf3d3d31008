/*
 * Drives the developers' test scenes through their own controls and reads back what they show. The
 * console tests look at numbered lines and buttons, and the token test loads a scene that writes
 * to the same kind of console. The others step through frames, effects and list positions, waiting
 * in between so that components can start or finish moving.
 */
using Morvale.Examples;
using Morvale.Utils;

namespace Game.Tests;

/// The scenes in which developers try one thing each.
public class TestSceneTests
{
    /// <summary>
    /// Returns the text of the rows in the order in which they stand in the scroll area.
    /// </summary>
    static List<string> Lines(TestApiView view) => view.scroll.Content!.All<TestApiViewItem>().ConvertAll(static row => row.txt.Value);

    [Fact]
    public void TheConsoleNumbersItsLines()
    {
        using var screen = new Screen();
        var view = screen.Show("test-view").Get<TestApiView>();
        view.ClearLog("First");
        view.Log(MVLogger.LogType.Warning, "careful");
        view.Log(MVLogger.LogType.Error, "broken");
        Assert.Equal(["1: [First]", "2: <color=#FFEE99>[W]</color>careful", "3: <color=#FF0000>[E]</color>broken"], Lines(view));
        // Clearing starts the numbering again at 1, and the title takes the first line.
        view.ClearLog("Second");
        int pressed = 0;
        // G is no hex digit, so colorHex cannot be read and color is used instead: green. The
        // button below has a valid colorHex, which wins over the unset color.
        view.AddButton(new("Go", () => pressed++) { colorHex = "#FF000G", color = new(0, 1, 0) });
        view.AddButton(new("Red", null) { colorHex = "#FF0000" });
        screen.Wait(0.1);
        var buttons = view.buttonContainer.All<Button>();
        Assert.Equal([new(0, 1, 0), new(1, 0, 0)], buttons.ConvertAll(static button => button.Object.Get<Picture>().Colour));
        screen.Click(buttons[0].Object);
        Assert.Equal(1, pressed);
        // The console logs the click itself; the action adds no line here.
        Assert.Equal(["1: [Second]", "2: [on TestApiView] 'Go' Button Clicked"], Lines(view));
    }

    /// Whoever has the token is the player.
    [Theory]
    [InlineData(TQServerStage.DEV, true)]
    [InlineData(TQServerStage.PRODUCTION, false)]
    public void TokensStayWhereRealPlayersAre(TQServerStage stage, bool offered)
    {
        using var screen = new Screen();
        // Points to this machine, so that the test depends on no server elsewhere.
        TQRootV2.Instance.settings.centralUrl = "http://localhost:1/central/";
        TQRootV2.Instance.settings.SetCurrentServerStage(stage);
        var test = screen.App.Prefabs.Load("test-verify").Clone().Get<TestVerify>();
        screen.Wait(0.1);
        var texts = test.testApiView.buttonContainer.All<Text>().ConvertAll(static text => text.Value);
        Assert.Equal(offered, texts.Contains("Save FirebaseToken to Clipboard"));
        // A mark that must survive: with an empty token the save button reports an error and
        // leaves the clipboard alone.
        screen.App.Keys.Clipboard.Text = "mine";
        // Raises the click events directly, for whichever of the two buttons the stage offers.
        foreach (var text in test.testApiView.buttonContainer.All<Text>())
            if (text.Value is "Login Firebase" or "Save FirebaseToken to Clipboard") text.Object.FindAbove<Button>()!.onClick.Raise();
        // On DEV both buttons complain about the empty token; on PRODUCTION there is just the
        // login button to do so.
        Assert.Equal(offered ? 2 : 1, Lines(test.testApiView).Count(static line => line.EndsWith("- Error! this.firebaseToken is empty")));
        Assert.Equal("mine", screen.App.Keys.Clipboard.Text);
        // Parts are compared as numbers, not as text, so 0.0.2 comes before 0.0.10. When one
        // version ends early, as in 0.10 against 0.10.1, the longer one is greater.
        test.CompareVersions();
        Assert.Equal(["0.0.1 == 0.0.1", "0.0.1 < 0.0.2", "0.0.2 < 0.0.10", "0.1.0 > 0.0.1", "0.1.0 < 0.1.10", "1.1.0 > 0.1.10", "0.10.0 > 0.1.10", "0.10 < 0.10.1", "0.10.10 < 1.0", "2.0 > 1.0", "2.10.0 < 2.21"],
            Lines(test.testApiView).TakeLast(11).Select(static line => line[(line.IndexOf("- ") + 2)..]));
    }

    [Fact]
    public void CopiesComeAfterMoreThanTheirInterval()
    {
        using var app = new App();
        var parent = new SceneObject("parent");
        var sample = new SceneObject("sample", parent);
        new SceneObject("test").Add<TestPLT_CreatedInstance>(test => test.sample = sample);
        var counts = new List<int>();
        for (int i = 0; i < 6; i++)
        {
            app.Frame(0.25);
            // The sample is a child of the same parent and is not counted.
            counts.Add(parent.Children.Count - 1);
        }
        // After two frames 0.5 seconds have passed and there is no copy yet; the third frame
        // brings the first. The second needs three more frames.
        Assert.Equal([0, 0, 1, 1, 1, 2], counts);
    }

    [Fact]
    public void EffectsGoRound()
    {
        using var screen = new Screen();
        var test = screen.App.Prefabs.Load("test-effects").Clone().Get<TestSceneScript>();
        screen.Wait(0.1);
        var all = BattleEffectManager.Instance!.effectKeyList;
        Assert.Equal(all[0], test.Current);
        // Going back from the first effect leads to the last, and Next leads round to the first
        // again.
        test.Prev();
        Assert.Equal(all[^1], test.Current);
        test.Next();
        Assert.Equal(all[0], test.Current);
        test.Play();
    }

    /// Both lists stop at their ends.
    [Fact]
    public void ListsScrollAsFarAsTheyCan()
    {
        using var screen = new Screen();
        var exam = screen.App.Prefabs.Load("exam-list").Clone().Get<ExamMVListRuntime>();
        screen.Wait(0.1);
        (exam.dataCount, exam.scrollToIndex) = (40, 60);
        // Index 60 lies beyond the 40 entries, so both lists can only go to their ends.
        exam.UpdateData();
        exam.ScrollToIndex();
        screen.Wait(3);
        Scroll wide = exam.listHorizontal.Object.Get<Scroll>(), high = exam.listVertical.Object.Get<Scroll>();
        // Both lists must be longer than their view, or standing at the end would prove nothing.
        Assert.True(wide.Furthest.X > 0 && high.Furthest.Y > 0);
        // The right end is 1 horizontally, while the bottom is 0 vertically.
        Assert.Equal((1f, 0f), (MathF.Round(wide.HorizontalPart, 2), MathF.Round(high.VerticalPart, 2)));
        exam.ScrollToRandom();
        Assert.InRange(exam.scrollToRandom, 0, 39);
    }
}
