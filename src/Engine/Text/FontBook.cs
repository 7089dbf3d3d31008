using System.Collections.Concurrent;
using System.Globalization;

namespace Engine;

/// Title: headings, buttons, numbers. Body: sentences. Written in files as they stand here.
public enum TextFont : byte { title, body }

/// The fonts of the built content: their files, the order in which they are asked for a character, and the glyphs drawn ahead.
/// Every application of the process reads the same book.
public sealed class FontBook
{
    static readonly ConcurrentDictionary<(string, DateTime), Lazy<FontBook>> open = new();

    readonly Typeface[] faces;
    readonly Typeface[][] chains = [[], []];

    /// Glyphs drawn by the content builder.
    public GlyphPack Drawn { get; }

    public IReadOnlyList<Typeface> Faces => faces;

    /// For the content builder: a book of its own. All others share the one that Open gives.
    public FontBook(string folder)
    {
        var lines = File.ReadAllLines(Path.Combine(folder, "fonts.txt")).Select(line => line.Split(' ')).ToArray();
        faces = [.. lines.Where(line => line[0] == "face").Select((line, i) => new Typeface(i, Path.Combine(folder, line[1]), float.Parse(line[2], CultureInfo.InvariantCulture)))];
        foreach (var line in lines)
            if (Enum.TryParse<TextFont>(line[0], out var font)) chains[(int)font] = [.. line.Skip(1).Select(i => faces[int.Parse(i)])];
        string drawn = Path.Combine(folder, "glyphs.bin");
        Drawn = File.Exists(drawn) ? new(drawn) : new();
    }

    /// None where the folder has no fonts: texts are then measured by rule of thumb.
    public static FontBook? Open(string folder)
    {
        string list = Path.Combine(folder, "fonts.txt");
        if (!File.Exists(list)) return null;
        return open.GetOrAdd((folder, File.GetLastWriteTimeUtc(list)), static key => new(() => new(key.Item1))).Value;
    }

    /// Writes the list that Open reads: files with what they grow by, and for both fonts the order in which they are asked.
    public static void Write(string folder, IEnumerable<(string Name, float Grow)> files, IEnumerable<int> title, IEnumerable<int> body) =>
        File.WriteAllLines(Path.Combine(folder, "fonts.txt"),
            [.. files.Select(file => FormattableString.Invariant($"face {file.Name} {file.Grow}")), $"title {string.Join(' ', title)}", $"body {string.Join(' ', body)}"]);

    /// Every glyph that a text needs a picture of.
    public void AddGlyphs(TextFont font, string text, HashSet<int> glyphs)
    {
        var letters = new List<Letter>();
        Shaper.Shape(this, font, text, [TextSpan.Plain], letters);
        foreach (var letter in letters)
            if (letter.Glyph != Letter.Blank) glyphs.Add(letter.Glyph);
    }

    internal Typeface[] Chain(TextFont font) => chains[(int)font];
}
