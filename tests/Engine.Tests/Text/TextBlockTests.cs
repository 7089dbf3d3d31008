namespace Engine.Tests;

/// Without fonts every letter has a fixed width: half the size, capitals 0.6, blanks 0.25, Chinese and Japanese 1.
public class TextBlockTests
{
    static readonly TextStyle style = new() { Size = 20, Wrap = 9 };

    [Fact]
    public void WrapsThenShrinksThenCuts()
    {
        using var app = new App();
        var block = new TextBlock(app.Fonts);
        var two = style with { Wrap = 2 };

        Assert.Equal(new(65, 25), block.Layout("aaa bbb", two, 1000));
        Assert.Equal(new(30, 50), block.Layout("aaa bbb", two, 40));
        Assert.Equal((2, 20f, false), (block.LineCount, block.FittedSize, block.Truncated));

        block.Layout("aaaaaaaa", two with { Wrap = 1 }, 70);
        Assert.Equal(17.5f, block.FittedSize, 0.1f);
        Assert.False(block.Truncated);

        block.Layout("aaaaaaaa", two with { Wrap = 1 }, 50);
        Assert.Equal((15f, true), (block.FittedSize, block.Truncated));
        Assert.InRange(block.Size.X, 30, 50);

        block.Layout("aaaaaaaa", two with { Wrap = 1, Min = 10 }, 50);
        Assert.False(block.Truncated);
    }

    [Fact]
    public void RoomThatWasMeasuredIsEnough()
    {
        using var app = new App();
        foreach (int width in (int[])[47, 61, 83, 120, 333])
        {
            var block = new TextBlock(app.Fonts);
            var size = block.Layout("The night nurse forgot to shut a door again", style, width);
            int lines = block.LineCount;
            Assert.Equal(size, block.Layout("The night nurse forgot to shut a door again", style, size.X));
            var other = new TextBlock(app.Fonts);
            other.Layout("The night nurse forgot to shut a door again", style, size.X);
            Assert.Equal((lines, block.FittedSize), (other.LineCount, other.FittedSize));
        }
    }

    [Fact]
    public void NoWordStandsAloneBelowLinesInTheMiddle()
    {
        using var app = new App();
        var block = new TextBlock(app.Fonts);
        Assert.Equal(new(100, 50), block.Layout("aaa aaa aaa a", style, 108));
        var centred = style with { Align = TextAlign.center };
        Assert.Equal(new(65, 50), block.Layout("aaa aaa aaa a", centred, 108));
        Assert.Equal(new(65, 50), block.Layout("aaa aaa aaa a", centred, 65));
        Assert.Equal(new(65, 75), block.Layout("aaa aaa\naaa aaa aaa", centred, 66));
        Assert.Equal(new(60, 75), block.Layout("aaaaaaaaaaaaaaaa", centred with { Min = 20 }, 60));
    }

    [Theory]
    [InlineData("aaaa aaaa", 45, 2)]
    [InlineData("aaaa\naaaa\n", 1000, 3)]
    [InlineData("床床床床。床", 80, 2)]          // a full stop never begins a line
    [InlineData("「床床」床床床", 80, 2)]
    [InlineData("돈돈돈 돈돈돈", 60, 2)]          // Korean breaks at blanks alone
    [InlineData("กก\u200Bกก\u200Bกก", 45, 2)]
    [InlineData("aaaaaaaaaaaaaaaa", 60, 2)]      // a word longer than a line breaks when nothing else helps
    [InlineData("", 60, 1)]
    public void BreaksLines(string text, float width, int lines)
    {
        using var app = new App();
        var block = new TextBlock(app.Fonts);
        block.Layout(text, style, width);
        Assert.Equal(lines, block.LineCount);
        Assert.False(block.Truncated);
        Assert.True(block.Size.X <= width);
    }

    [Theory]
    [InlineData("a<color=#FF0000>b</color>c", "abc", "0 - 1|1 FF0000 1|2 - 1")]
    [InlineData("<size=50%>a<color=#00FF00><size=40>b</size ></color>c", "abc", "0 - 0.5|1 00FF00 2|2 - 0.5")]
    [InlineData("a< b >b", "ab", "0 - 1|1 - 1 b")]
    [InlineData("</color>a</b><b>b</b>", "ab", "0 - 1|1 - 1 b|2 - 1")]
    [InlineData("1 < 2 and 3 > 2 <i>", "1 < 2 and 3 > 2 <i>", "0 - 1")]
    [InlineData("<color=nonsense>a<size=x>b", "ab", "0 - 1|1 - 1")]
    [InlineData("a<", "a<", "0 - 1")]
    public void ReadsTags(string source, string plain, string looks)
    {
        var spans = new List<TextSpan>();
        Assert.Equal(plain, RichText.Read(source, 20, spans));
        Assert.Equal(looks, string.Join('|', spans.Select(span => FormattableString.Invariant(
            $"{span.Start} {(span.Colour is { } c ? $"{c.Pack() & 255:X2}{c.Pack() >> 8 & 255:X2}{c.Pack() >> 16 & 255:X2}" : "-")} {span.Size}{(span.Bold ? " b" : "")}"))));
    }

    [Fact]
    public void NumbersChangeWithoutAllocating()
    {
        using var app = new App();
        var number = new SceneObject("number").Add<NumberText>();
        number.SetClock(125.9);
        Assert.Equal("02:05", number.Value);
        number.SetClock(3 * 3600 + 61);
        Assert.Equal("03:01:01", number.Value);
        number.SetClock(double.NaN);
        number.Set(long.MinValue);
        Assert.Equal("-9223372036854775808", number.Value);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) number.Set(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void TextsFollowTheLanguage()
    {
        using var app = new App();
        var text = new SceneObject("text").Add<Text>(text => text.key = "COM_YES");
        Assert.Equal("COM_YES", text.Value);
        app.Fonts.Lookup = key => key == "COM_YES" ? "Ja" : key;
        Assert.Equal("Ja", text.Value);
        text.Value = "Nein";
        Assert.Equal("Nein", text.Value);
    }

    [Fact]
    public void CharactersHaveNamesForTheirDrawings()
    {
        Assert.Equal("7 q qq colon dot parentheses_1 tri_right", string.Join(' ', "7qQ: )▶".Select(GlyphNames.Of)));
        foreach (char one in "7qQ:.)▶∞") Assert.Equal(one, GlyphNames.Find(GlyphNames.Of(one)));
        Assert.All((string[])["ab", "", "111"], name => Assert.Null(GlyphNames.Find(name)));
    }

    [Fact]
    public void PaletteNamesShades()
    {
        var palette = Palette.Read(["// name line shade mid light", "amber #7A3514 #DD7A1F #FFB730 #FFE788", "ink #14112B // alone"]);
        Assert.True(palette.TryFind("amber2", out var amber) && amber == Colour.FromHex("FFB730"));
        Assert.True(palette.TryFind("ink/50", out var ink) && ink == Colour.FromHex("14112B").Fade(0.5f));
        Assert.True(palette.TryFind("#FFB730", out var hex) && hex == amber);
        Assert.All((string[])["amber4", "amber", "#12", "ink/x", ""], name => Assert.False(palette.TryFind(name, out _)));
    }
}
