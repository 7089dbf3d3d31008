/*
 * Checks labels that draw text with one atlas sprite per character. Make starts the shared atlases
 * if needed and adds a label whose prefix and suffix turn characters into sprite names; the tests
 * then read the child renderers, hidden ones included, and the size of the box. They cover layout,
 * colour tags, reuse of pictures, alignment, allocation, hiding and labels that exist before their
 * atlases.
 */
using Morvale.SpriteRenderer;
using Morvale.UI;

namespace Game.Tests;

public sealed class AtlasLabelTests : IDisposable
{
    static readonly Colour red = new(1, 0, 0);

    /// <summary>
    /// The number after each name is the sprite's width. A capital A is drawn with n_aa_x, which is
    /// wider than the digits, so that layout errors show.
    /// </summary>
    readonly SpriteStage stage = new([.. "0123456789aa".Select(one => ($"n_{one}_x", 20f)), ("n_aa_x", 24), ("n_dot_x", 10)]);

    public void Dispose() => stage.Dispose();

    MVAtlasLabel Make(string text, Action<MVAtlasLabel>? setUp = null)
    {
        // The atlas list is shared, so it is started for the first label alone.
        if (!MVSpriteAtlasManager.IsInitSharedAtlasList) stage.Start();
        return new SceneObject("label").Add<MVAtlasLabel>(label =>
        {
            (label.atlasPrefix, label.atlasSuffix, label.value) = ("n_", "_x", text);
            setUp?.Invoke(label);
        });
    }

    /// <summary>
    /// Counts just visible renderers, while Places below lists hidden ones too, such as that of a
    /// space or a spare.
    /// </summary>
    static List<MVSpriteAtlasImageRenderer> Shown(MVAtlasLabel label) => label.Object.All<MVSpriteAtlasImageRenderer>().FindAll(clip => clip.visible);

    static string Places(MVAtlasLabel label) => string.Join(' ', label.Object.All<MVSpriteAtlasImageRenderer>().Select(clip => clip.Object.Position.X));

    [Fact]
    public void CharactersStandSideBySideAndTheLabelTakesTheirSize()
    {
        var label = Make("A1 2", one => one.padding = new(1, 2, 3, 4));
        Assert.Equal(["n_aa_x", "n_1_x", "n_2_x"], Shown(label).Select(clip => clip.image!.Sprite!.Name));
        // Padding runs top, right, bottom, left, so the text starts at 4. The A takes 21, a digit
        // 17 and the space 2: 4, 25, 42, 44. The size adds the last digit and 2 on the right, and
        // 1 + 3 to the height.
        Assert.Equal("4 25 42 44", Places(label));
        Assert.Equal(new Vector2(44 + 17 + 2, 30 + 4), label.Object.Box!.Size);
        label.Clear();
        Assert.Empty(Shown(label));
        Assert.Equal(new Vector2(6, 4), label.Object.Box.Size);
    }

    [Fact]
    public void TagsColourWhatIsBetweenThem()
    {
        // Tag names are read without regard to case. text returns the characters without tags,
        // whereas Value keeps what was written.
        var label = Make("0<COLOR=#ff0000>12</color>3<color=#00FF00>4</color>", one => one.richText = true);
        Assert.Equal([Colour.White, red, red, Colour.White, new(0, 1, 0)], Shown(label).Select(clip => clip.image!.Colour));
        Assert.Equal("01234", label.text);
        Assert.StartsWith("0<COLOR", label.Value);
        // A tag that is never closed is still taken out of the text.
        label.text = "<color=#ff0000>5";
        Assert.Equal("5", label.text);
    }

    [Fact]
    public void OnlyAChangeIsDrawnAndPicturesAreUsedAgain()
    {
        var label = Make("123");
        var first = Shown(label)[0].image!;
        // Paint that a redraw would wipe off: it survives setting the same text, and the white
        // after SetAlign proves a redraw.
        first.Colour = red;
        label.text = "123";
        Assert.Equal(red, first.Colour);
        label.SetAlign(MVAtlasLabel.HorizontalAlign.RIGHT);
        Assert.Equal((Colour.White, 1, "123"), (first.Colour, label.Object.Box!.Pivot.X, label.text));
        label.text = "4";
        label.text = "567";
        // Going from one character to three uses the hidden pictures again instead of adding new
        // ones.
        Assert.Equal(3, label.Object.Children.Count);

        // The copy must adopt the cloned pictures as its own: it keeps three children, shows two,
        // and the first label still shows three.
        var copy = label.Object.Clone().Get<MVAtlasLabel>();
        copy.text = "89";
        Assert.Equal((3, 2, 3), (copy.Object.Children.Count, Shown(copy).Count, Shown(label).Count));
    }

    [Fact]
    public void AnAnchoredLabelGrowsAwayFromItsPoint()
    {
        var label = Make("12");
        var icon = new SceneObject("icon");
        icon.MakeBox().Place(0, 0, 100, 100);
        label.Object.MoveUnder(icon);
        // The anchor is the right edge of a box of 100 around 0, so x 50. Three digits are 51
        // wide: left alignment spans 50 to 101, centred 24.5 to 75.5, right -1 to 50.
        label.rectTransform.Anchor(new(1, 0), new(1, 0));
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (var (align, left, right) in new[] { (MVAtlasLabel.HorizontalAlign.LEFT, 50, 101), (MVAtlasLabel.HorizontalAlign.CENTER, 24.5f, 75.5f), (MVAtlasLabel.HorizontalAlign.RIGHT, -1, 50) })
        {
            label.SetAlign(align);
            label.text = "123";
            label.rectTransform.WorldCorners(corners);
            Assert.Equal((left, right), (corners[0].X, corners[2].X));
        }
    }

    [Fact]
    public void ARunningNumberAllocatesNothing()
    {
        var label = Make("0000");
        long least = long.MaxValue;
        for (int i = 0; i < 20; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            label.text = i % 2 == 0 ? "1234" : "567";
            _ = label.Object.Box!.Size;
            // The first two rounds may still allocate while buffers and code are prepared. The
            // minimum of the rest ignores a stray allocation that is not the label's own.
            if (i > 1) least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    [Fact]
    public void ADimmedOrHiddenLabelKeepsItsText()
    {
        var label = Make("1 2");
        var coin = new SceneObject("coin", label.Object);
        // A child that the label did not make itself; it has to be hidden and shown together with
        // the characters.
        coin.Add<MVAtlasLabelStaticClip>();
        var withCoin = label.Object.Clone().Get<MVAtlasLabel>();
        withCoin.active = false;
        // Text set while the label is hidden is kept and appears once it is active again.
        withCoin.text = "34";
        Assert.Empty(Shown(withCoin));
        Assert.False(withCoin.Object.Child("coin")!.Active);
        withCoin.active = true;
        Assert.Equal(2, Shown(withCoin).Count);
        Assert.True(withCoin.Object.Child("coin")!.Active);

        label.Dimd(true);
        // A colour set while dimmed does not show yet, but it is the one that comes back
        // afterwards.
        label.color = red;
        Assert.Equal(label.dimdColor, Shown(label)[0].image!.Colour);
        label.Dimd(false);
        Assert.Equal(red, Shown(label)[0].image!.Colour);
    }

    [Fact]
    public void ALabelThatIsThereBeforeItsAtlasesIsDrawnWithThem()
    {
        // Built without Make, which would start the atlases too early.
        var label = new SceneObject("label").Add<MVAtlasLabel>(one => (one.atlasPrefix, one.atlasSuffix, one.value) = ("n_", "_x", "12"));
        stage.App.Frame(0.1);
        Assert.Equal(0, label.Object.Box!.Size.X);
        stage.Start();
        stage.App.Frame(0.1);
        // Two digits of 17 each, drawn without setting the text again.
        Assert.Equal(34, label.Object.Box.Size.X);
    }
}
