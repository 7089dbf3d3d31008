namespace Engine;

/// Writing of one application: its fonts, its glyphs on the graphics card, and its language's texts.
public sealed class Fonts
{
    readonly App app;
    readonly FontBook? book;
    readonly Letter[]?[] signs = new Letter[]?[2], ellipses = new Letter[]?[2];

    /// Finds the text of a key. Texts that show one follow when this or the language changes.
    public Func<string, string> Lookup
    {
        get => field ?? app.Texts.Find;
        set
        {
            field = value;
            Refresh();
        }
    }

    public Fonts(App app)
    {
        this.app = app;
        book = app.Host.Content == "" ? null : FontBook.Open(Path.Combine(app.Host.Content, "fonts"));
        app.Texts.Changed += Refresh;
    }

    internal FontBook? Book => book;

    /// None without fonts or without a graphics card: then nothing is written.
    internal GlyphPage? Page => field ??= book != null && app.Host.Graphics != null ? new(book) : null;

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

    void Refresh()
    {
        foreach (var text in app.All<Text>(inactiveToo: true))
            if (text.key != "") text.Object.Box?.Mark();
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
