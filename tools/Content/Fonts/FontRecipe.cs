using System.Collections.Concurrent;
using Engine;

namespace Content;

/// The fonts, and a picture of every glyph that the game's texts need.
public sealed class FontRecipe : Recipe
{
    /// Beside what the texts use: printable ASCII and Latin-1 for names and numbers, and signs that code puts into texts.
    const string Signs = "●▲▶▼◀◆※…–—‘’“”•×∞";

    public override string Name => "fonts";

    public override IEnumerable<string> Inputs(string content) => FontFiles.All.Files.Concat(Texts(content));

    public override void Build(string content, string results, Report report)
    {
        var fonts = FontFiles.All;
        var names = fonts.Files.Select(Path.GetFileName).ToHashSet();
        foreach (string old in Directory.GetFiles(results))
            if (!names.Remove(Path.GetFileName(old))) File.Delete(old); // fonts that stay may be open
        foreach (string file in fonts.Files)
            if (names.Contains(Path.GetFileName(file))) File.Copy(file, Path.Combine(results, Path.GetFileName(file)));
        FontBook.Write(results, fonts.Files.Select((file, i) => (Path.GetFileName(file), fonts.Grow[i])), fonts.Title, fonts.Body);
        var book = new FontBook(results);
        var glyphs = new ConcurrentDictionary<int, GlyphField>();
        Parallel.ForEach(Needed(book, content), glyph => glyphs[glyph] = book.Faces[glyph >> 16].Draw(glyph & 0xFFFF));
        GlyphPack.Write(Path.Combine(results, "glyphs.bin"), glyphs);
    }

    /// Letters join and change shape beside each other, so whole texts are shaped, in both fonts.
    static HashSet<int> Needed(FontBook book, string content)
    {
        var needed = new HashSet<int>();
        foreach (string text in Texts(content).SelectMany(File.ReadLines).SelectMany(line => line.Split('\t')).Concat(Always()).Distinct())
        {
            book.AddGlyphs(TextFont.title, text, needed);
            book.AddGlyphs(TextFont.body, text, needed);
        }
        return needed;
    }

    static IEnumerable<string> Always()
    {
        for (char one = ' '; one <= 'ÿ'; one++)
            if (!char.IsControl(one)) yield return one.ToString();
        foreach (char one in Signs) yield return one.ToString();
    }

    static IEnumerable<string> Texts(string content)
    {
        string folder = Path.Combine(content, "texts");
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.tsv", SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];
    }
}
