namespace Game.Tests;

public sealed class TextEffectTests : IDisposable
{
    readonly Screen screen = new();
    readonly Text text = new SceneObject("text").Add<Text>();

    public void Dispose() => screen.Dispose();

    [Fact]
    public void LettersComeOneByOneInTheirColours()
    {
        text.Value = "x<color=#FF0000>y</color>z";
        var effect = text.Object.Add<MVTextTypingEffect>(one => one.target = text);
        effect.Play();
        Assert.Equal(" ", text.Value);
        screen.App.Frame(0.25);
        Assert.Equal("<color=#FFFFFF>x</color>", text.Value);
        screen.App.Frame(0.2);
        Assert.Equal("<color=#FFFFFF>x</color><color=#FF0000>y</color>", text.Value);
        effect.Stop();
        Assert.Equal(("<color=#FFFFFF>x</color><color=#FF0000>y</color><color=#FFFFFF>z</color>", false), (text.Value, effect.isPlaying));
        effect.Stop();
        Assert.NotEqual("", text.Value);
    }

    [Fact]
    public void ANewTextComesWhenTheOldOneIsGone()
    {
        text.Value = "ab";
        var effect = text.Object.Add<TypedTextEffect>();
        var seen = new List<string>();
        bool done = false;
        effect.InputText("<b>c</b>d", () => done = true);
        for (int i = 0; i < 20 && !done; i++)
        {
            if (seen is not [.., var last] || last != text.Value) seen.Add(text.Value);
            screen.App.Frame(0.02);
        }
        Assert.Equal(["a", "", "<b>", "<b>c</b>"], seen);
        Assert.Equal(("<b>c</b>d", false), (text.Value, effect.isPlaying));
    }

    /// The first skip ends the old text, the second the new one.
    [Fact]
    public void EachSkipEndsWhatRuns()
    {
        text.Value = "a long text";
        var effect = text.Object.Add<TypedTextEffect>();
        effect.InputText("another one");
        effect.SkipEffect();
        screen.App.Frame(0.02);
        Assert.Equal(("", true), (text.Value, effect.isPlaying));
        effect.SkipEffect();
        screen.App.Frame(0.02);
        Assert.Equal(("another one", false), (text.Value, effect.isPlaying));
        text.Object.Active = false;
        effect.SkipEffect(); // nothing runs, so the next text is not cut short
        text.Object.Active = true;
        effect.EraseText();
        screen.App.Frame(0.02);
        Assert.NotEqual("", text.Value);
    }
}
