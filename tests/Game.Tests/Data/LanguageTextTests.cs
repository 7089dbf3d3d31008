using Morvale.Debugging;
using Morvale.IO;
using static TQLanguageType;

namespace Game.Tests;

public sealed class LanguageTextTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly List<string> log = [];
    readonly App app;

    public LanguageTextTests() => app = scratch.Start(log);

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }

    [Fact]
    public void ALabelFollowsLanguageAndFont()
    {
        var manager = scratch.Speak(app, (EN, "YES,Yes\nNO,No"), (KO, "YES,네\nNO,아니요"));
        var fonts = TQRootV2.Instance.fontManagerStatic!;
        fonts.customFonts = [new() { language = KO, fontAsset = TextFont.body, outlineMaterial = Colour.Black }, new() { language = KO }];
        TQLanguageText plain = Label("YES"), outlined = Label("YES", TQLanguageText.FontStyle.OUTLINE), designed = Label("");
        app.Frame(0.02);
        Assert.Equal(("Yes", TextFont.title, "designed"), (plain.txt!.Value, plain.txt.font, designed.txt!.Value));

        manager.Load(KO, null);
        fonts.Load(KO, null);
        app.Frame(0.02);
        Assert.Equal(("네", TextFont.body, null), (plain.txt.Value, plain.txt.font, plain.txt.ink));
        Assert.Equal((Colour.Black, TextFont.body), (outlined.txt!.ink, designed.txt.font));
        plain.SetCode("NO");
        Assert.Equal("아니요", plain.txt.Value);
    }

    [Fact]
    public void ADestroyedLabelHearsNothingFromTheManagerThatItHad()
    {
        var first = scratch.Speak(app, (EN, "YES,Yes"), (KO, "YES,네"));
        var label = Label("YES");
        var text = label.txt!;
        app.Frame(0.02);
        TQRootV2.Instance.languageManager = TQRootV2.Instance.Object.Add<TQLanguageManager_Remote>();
        label.Destroy();
        app.Frame(0.02);
        text.Value = "mine";
        first.Load(KO, null);
        Assert.Equal("mine", text.Value);
    }

    [Fact]
    public void ALabelWaitsForTheManagersButNotForever()
    {
        var parent = new SceneObject("popup", new SceneObject("canvas"));
        TQLanguageText patient = Label("YES", parent: parent), hasty = Label("YES", parent: parent);
        hasty.timeoutSec = 1;
        for (int i = 0; i < 4; i++) app.Frame(0.5);
        Assert.Equal(["Warning TQLanguageText : TIME OUT! at label>popup"], log);
        scratch.Speak(app, (EN, "YES,Yes"));
        Assert.Equal(("Yes", "designed"), (patient.txt!.Value, hasty.txt!.Value));
        hasty.SetCode("YES");
        Assert.Equal("Yes", hasty.txt.Value);
    }

    [Fact]
    public void AnImageFollowsTheChoiceAtOnce()
    {
        Sprite ours = Picture("ours"), korean = Picture("korean");
        var image = new SceneObject("image").Add<TQLanguageImage>(one =>
        {
            one.Object.Add<Picture>();
            one.defaultSprite = ours;
            one.spriteInfos = [new() { langType = KO, sprite = korean }, new() { langType = KO, sprite = ours }];
        });
        MVLocalDataManager.SetLanguageType(FR);
        app.Frame(0.02);
        Assert.Same(ours, image.img.Sprite);
        MVLocalDataManager.SetLanguageType(KO);
        Assert.Same(korean, image.img.Sprite);
        image.Object.DestroyNow();
        MVLocalDataManager.SetLanguageType(FR);
    }

    [Fact]
    public void AFontThatALoadChangedBeforeItWasStoppedComesBack()
    {
        var fonts = new SceneObject("fonts").Add<TQFontManager_Static>(one => one.customFonts = [new() { language = KO, fontAsset = TextFont.body }]);
        int changes = 0;
        fonts.OnChangeFont += () => changes++;
        fonts.Load(EN, null);
        app.Frame(0.02);
        fonts.Load(KO, () => Assert.Fail("It was stopped."));
        fonts.Load(EN, null);
        app.Frame(0.02);
        Assert.Equal((null, EN, 2), (fonts.GetFont(), fonts.CurrentLang, changes));
        fonts.Load(EN, () => changes = 10);
        Assert.Equal(10, changes);
    }

    static TQLanguageText Label(string code, TQLanguageText.FontStyle style = default, SceneObject? parent = null) =>
        new SceneObject("label", parent).Add<TQLanguageText>(one =>
        {
            one.Object.Add<Text>(text => text.text = "designed");
            (one.code, one.fontStyle) = (code, style);
        });

    static Sprite Picture(string name) => new() { Name = name, Page = 0, Whole = default, Size = Vector2.One, Origin = default };
}
