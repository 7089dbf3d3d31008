namespace Engine;

/// Writing of one application: its fonts, its glyphs on the graphics card, and where its texts come from.
public sealed class Fonts
{
    readonly App app;
    readonly FontBook? book;
    readonly Letter[]?[] signs = new Letter[]?[2], ellipses = new Letter[]?[2];
    readonly Dictionary<string, string> found = [];

    /// Whoever has the texts answers here what a key means. Until then keys stand for themselves.
    public Func<string, string> Lookup
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = static key => key;

    public Fonts(App app)
    {
        this.app = app;
        book = app.Host.Content == "" ? null : FontBook.Open(Path.Combine(app.Host.Content, "fonts"));
    }

    internal FontBook? Book => book;

    /// None without fonts or without a graphics card: then nothing is written.
    internal GlyphPage? Page => field ??= book != null && app.Host.Graphics != null ? new(book) : null;

    /// The text of a key, looked up once: texts ask in every frame.
    public string Find(string key) => found.TryGetValue(key, out string? text) ? text : found[key] = Lookup(key);

    public bool CanWrite(string text) => book == null || text.All(one => char.IsWhiteSpace(one) || book.Faces.Any(face => face.Has(one)));

    /// The keys mean something else now, as in another language. Texts that show one follow at once.
    public void Refresh()
    {
        found.Clear();
        foreach (var text in app.All<Text>(inactiveToo: true))
            if (text.key != "") text.Object.Box?.Mark();
    }

    /// Once a frame, before anything is drawn.
    internal Texture? Prepare() => Page?.Prepare(app.Host.Graphics!);

    /// A plain sign below 128, shaped by itself: numbers are made of these, without a text.
    internal ref readonly Letter Sign(TextFont font, char sign)
    {
        var known = signs[(int)font] ??= ShapeSigns(font);
        return ref known[sign < known.Length ? sign : '?'];
    }

    /// Ends a text that was cut.
    internal Letter[] Ellipsis(TextFont font)
    {
        if (ellipses[(int)font] is { } known) return known;
        var letters = new List<Letter>();
        Shaper.Shape(book, font, LineBreaks.LowerDots("…", font), [TextSpan.Plain], letters);
        return ellipses[(int)font] = [.. letters];
    }

    Letter[] ShapeSigns(TextFont font)
    {
        var all = new Letter[128];
        var letters = new List<Letter>();
        var spans = new List<TextSpan> { TextSpan.Plain };
        for (char one = ' '; one < all.Length; one++)
        {
            Shaper.Shape(book, font, one.ToString(), spans, letters);
            if (letters.Count > 0) all[one] = letters[0];
        }
        return all;
    }
}
