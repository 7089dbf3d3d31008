using System.Diagnostics;

namespace Content.Tests;

public class FontTests(BuiltFonts fonts) : IClassFixture<BuiltFonts>
{
    [Fact]
    public void LettersHaveFillOutlineDropAndNoFrame()
    {
        var paper = new PaperGraphics(100, 100);
        using var app = Start(paper);
        Write("I", 100, text => (text.ink, text.grad, text.align) = (Colour.FromHex("FF0000"), Colour.FromHex("0000FF"), TextAlign.center));
        app.Frame(0.02);
        app.Frame(0.02);

        // From the outside to the middle of the stem, half way up.
        int edge = 0;
        while (edge < 50 && paper.At(edge, 50) == (0, 0, 0)) edge++;
        Assert.Equal((255, 0, 0), paper.At(edge + 4, 50));
        Assert.InRange(paper.At(50, 20).R, 250, 255);
        Assert.Equal((0, 0, 255), paper.At(50, 80));
        Assert.All((int[])[0, 99], i => Assert.Equal((0, 0, 0), paper.At(i, i)));

        // Capitals are 72 high: the outline is 8 wide on both sides, and the drop adds 2 below.
        int top = Enumerable.Range(0, 100).First(y => paper.At(50, y) != (0, 0, 0)), bottom = Enumerable.Range(0, 100).Last(y => paper.At(50, y) != (0, 0, 0));
        Assert.InRange(bottom - top, 84, 94);
    }

    [Fact]
    public void UnseenLettersComeFromAWorkerAndEachFrameUploadsOnce()
    {
        var paper = new PaperGraphics(100, 100);
        using var app = Start(paper);
        Write("Ł", 80, text => text.align = TextAlign.center);
        var watch = Stopwatch.StartNew();
        int frames = 0;
        do
        {
            app.Frame(0.02);
            Assert.True(paper.Writes.Count <= ++frames);
            Thread.Sleep(1);
        }
        while (!HasWhite(paper) && watch.Elapsed.TotalMinutes < 3);
        Assert.True(HasWhite(paper));
        int writes = paper.Writes.Count;
        app.Frame(0.02);
        Assert.Equal(writes, paper.Writes.Count);
    }

    [Fact]
    public void AFullPageDropsWhatWasUsedLongestAgo()
    {
        var paper = new PaperGraphics(10, 10);
        var page = new GlyphPage(fonts.Book, 256);
        var slots = new List<GlyphSlot>();
        for (char one = 'A'; one <= 'Z'; one++)
        {
            var needed = new HashSet<int>();
            fonts.Book.AddGlyphs(TextFont.title, one.ToString(), needed);
            slots.Add(page.Get(needed.Single()));
            page.Touch(slots[0]);
            page.Prepare(paper);
        }
        Assert.True(page.Touch(slots[0]) && page.Touch(slots[^1]));
        Assert.Contains(slots, slot => slot.State == GlyphState.Dropped);
        Assert.True(slots.Count(slot => slot.State == GlyphState.Ready) > 4);
        var ready = slots.Where(slot => slot.State == GlyphState.Ready).ToArray();
        Assert.All(ready, one => Assert.All(ready, other => Assert.True(one == other
            || one.U1 <= other.U0 || other.U1 <= one.U0 || one.V1 <= other.V0 || other.V1 <= one.V0)));

        var back = slots.First(slot => slot.State == GlyphState.Dropped);
        page.Touch(back);
        page.Prepare(paper);
        Assert.True(page.Touch(back));
    }

    [Theory]
    [InlineData("Schließen, bitte! Où ça?")]
    [InlineData("Ночная смена")]
    [InlineData("Xin lỗi vì sự cố")]
    [InlineData("정전으로 불편을 드려 죄송해요!")]
    [InlineData("電気が消えました。")]
    [InlineData("请在灯光熄灭之前找到一张床！")]
    [InlineData("ผู้ป่วยน้ำตาลต่ำ")]
    [InlineData("●▲▶▼◀◆※")]
    public void EveryLanguageHasItsLetters(string text)
    {
        Assert.SkipUnless(fonts.Book.Faces.Count > 1 || text.StartsWith('S'), "Only the Latin stand-in is here.");
        foreach (var font in Enum.GetValues<TextFont>())
        {
            var glyphs = new HashSet<int>();
            fonts.Book.AddGlyphs(font, text, glyphs);
            Assert.DoesNotContain(glyphs, glyph => (glyph & 0xFFFF) == 0);
        }
    }

    /// As after a copy that broke off.
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void ADamagedFontIsNamed(int length)
    {
        string folder = Directory.CreateDirectory(Path.Combine(fonts.Content, $"cut{length}")).FullName, file = Path.Combine(folder, "some.ttf");
        File.WriteAllBytes(file, File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-ExtraBold.ttf"))[..length]);
        FontBook.Write(folder, [("some.ttf", 0)], [0], [0]);
        var error = Assert.Throws<InvalidDataException>(() => new FontBook(folder).Faces[0].Has('a'));
        Assert.Contains(file, error.Message);
    }

    /// Where npm is missing there is only this font.
    [Fact]
    public void TheFirstWordsComeInALanguageThatHasLettersHere()
    {
        const string file = "OpenSans-ExtraBold.ttf";
        string folder = Directory.CreateDirectory(Path.Combine(fonts.Content, "latin", "fonts")).FullName;
        File.Copy(Path.Combine(AppContext.BaseDirectory, "fonts", file), Path.Combine(folder, file));
        FontBook.Write(folder, [(file, 0)], [0], [0]);
        using var app = new App(new Host { Content = Path.GetDirectoryName(folder)! });
        var text = new SceneObject("text").Add<Text>();
        var words = new SceneObject("words").Add<UIPreloadWarningLayerContent>(one =>
        {
            one.txtTitle = one.txtDesc = one.txtWarning = one.txtTip = one.txtButton = text;
            one.defaultInfo = new() { langType = TQLanguageType.EN, title = "House rules" };
            one.infos = [new() { langType = TQLanguageType.KO, title = "병원 규칙" }, new() { langType = TQLanguageType.DE, title = "Schließen" }];
        });
        Assert.Equal(TQLanguageType.EN, words.Draw(TQLanguageType.KO));
        Assert.Equal(TQLanguageType.DE, words.Draw(TQLanguageType.DE));
    }

    App Start(PaperGraphics paper)
    {
        var app = new App(new Host { Graphics = paper, Content = fonts.Content });
        new SceneObject("view").Add<PaperView>();
        return app;
    }

    static void Write(string text, float size, Action<Text> look) =>
        new SceneObject("text") { Position = new(50, -50, 0) }.Add<Text>(one => { (one.text, one.size) = (text, size); look(one); });

    static bool HasWhite(PaperGraphics paper) =>
        Enumerable.Range(0, 100).Any(x => paper.At(x, 50) == (255, 255, 255));
}
