namespace Engine;

/// Written in files as they stand here.
public enum TextAlign : byte { left, center, right }

/// How a text looks and how much it may give way, in units.
public readonly record struct TextStyle()
{
    public const float UsualLineHeight = 1.25f;

    public TextFont Font { get; init; }
    public float Size { get; init; } = 24;

    /// How far a long text may shrink; 0 for three quarters of its size.
    public float Min { get; init; }

    /// Lines that it may take before it shrinks. Line feeds in the text always count.
    public int Wrap { get; init; } = 1;

    /// From line to line, as a part of the size.
    public float LineHeight { get; init; } = UsualLineHeight;

    public TextAlign Align { get; init; }

    /// Tags are shown as they stand: what players write.
    public bool IsPlain { get; init; }
}

/// A text laid out in lines. It is kept until the text, its style or its room changes.
/// Long texts wrap, then shrink, then are cut.
public sealed class TextBlock(Fonts fonts)
{
    /// Rounding of widths that were measured and then given back.
    const float Slack = 0.01f;

    /// Part of its size that a text of several lines loses each time that it does not fit.
    const float Shrink = 0.04f;

    /// Each halves the doubt about how narrow balanced lines can be.
    const int BalanceSteps = 8;

    readonly List<Letter> letters = [];
    readonly List<TextSpan> spans = [];
    readonly List<TextLine> lines = [];
    PlacedLetter[] placed = [];
    string text = "";
    TextStyle style;
    float laidFor = -1, widest;
    int placedCount;
    bool shaped, wasFree;

    /// Of the lines together, in units.
    public Vector2 Size { get; private set; }

    public int LineCount => lines.Count;

    /// The text was cut: even at its least size it did not fit.
    public bool Truncated { get; private set; }

    /// The size at which it fitted.
    public float FittedSize { get; private set; }

    /// Lays the text out unless that is done already, and answers its size.
    public Vector2 Layout(string newText, in TextStyle newStyle, float width)
    {
        if (!shaped || newText != text || newStyle != style)
        {
            bool reshape = !shaped || newText != text || newStyle.Font != style.Font || newStyle.Size != style.Size || newStyle.IsPlain != style.IsPlain;
            text = newText;
            style = newStyle;
            laidFor = -1;
            shaped = true;
            if (reshape) Shape();
        }
        // Any room between the widest line and the room that was offered gives the same lines; so does more room where none was short.
        if (laidFor >= 0 && width >= widest - Slack && (width <= laidFor || wasFree)) return Size;
        laidFor = width;
        Fit(width + Slack);
        Place();
        return Size;
    }

    /// Where the character at an index begins, from the left of the first line.
    internal float PlaceOf(int index)
    {
        float x = 0;
        foreach (var letter in letters)
        {
            if (letter.At >= index) break;
            x += letter.Advance * FittedSize;
        }
        return x;
    }

    /// The index between characters that lies nearest to a place in the first line.
    internal int IndexAt(float place)
    {
        float x = 0;
        foreach (var letter in letters)
        {
            float next = x + letter.Advance * FittedSize;
            if (letter.Advance > 0 && place < (x + next) / 2) return letter.At;
            x = next;
        }
        return text.Length;
    }

    /// Draws the lines into a column whose upper left corner is at x, y. The column is as wide as told.
    internal void Draw(Pen pen, in TextPaint paint, float x, float y, float width)
    {
        if (fonts.Page is not { } page) return;
        if (style.Align != TextAlign.left) x += (width - Size.X) * (style.Align == TextAlign.center ? 0.5f : 1);
        GlyphBrush.Draw(pen, page, placed.AsSpan(0, placedCount), paint, x, y);
    }

    /// Units between letters: outlines need some where the title font is small.
    internal static float Air(TextFont font) => font == TextFont.title ? 0.4f : 0;

    void Shape()
    {
        string plain = text;
        if (!style.IsPlain) plain = RichText.Read(LineBreaks.LowerDots(text, style.Font), style.Size, spans);
        else
        {
            spans.Clear();
            spans.Add(TextSpan.Plain);
        }
        Shaper.Shape(fonts.Book, style.Font, plain, spans, letters, Air(style.Font) / style.Size);
    }

    void Fit(float width)
    {
        float size = style.Size, min = Math.Min(size, style.Min > 0 ? style.Min : size * 0.75f);
        int most = Math.Max(1, style.Wrap);
        int feeds = 0;
        foreach (var letter in letters) if (letter.After == Break.Forced) feeds++;
        most = Math.Max(most, feeds + 1);
        Truncated = false;
        while (!TextLine.Break(letters, width / size, most, breakWords: false, lines))
        {
            if (size <= min)
            {
                if (!TextLine.Break(letters, width / size, most, breakWords: most > 1, lines)) Cut(width / size, most);
                break;
            }
            // One line tells by itself how small it must be.
            size = Math.Max(min, most == 1 ? Math.Min(size * 0.999f, width / lines[0].Width) : size * (1 - Shrink));
        }
        FittedSize = size;
        wasFree = size == style.Size && lines.Count == feeds + 1 && !Truncated;
        if (style.Align == TextAlign.center && lines.Count > feeds + 1 && !Truncated) Balance(width / size, lines.Count);
    }

    /// Lines in the middle are about as long as each other: no word stands alone on the last one.
    void Balance(float room, int count)
    {
        if (!TextLine.Break(letters, room, count, breakWords: false, lines))
        {
            TextLine.Break(letters, room, count, breakWords: true, lines); // a word is longer than a line
            return;
        }
        float least = 0, enough = room;
        for (int i = 0; i < BalanceSteps; i++)
        {
            float middle = (least + enough) / 2;
            if (TextLine.Break(letters, middle, count, breakWords: false, lines)) enough = middle;
            else least = middle;
        }
        TextLine.Break(letters, enough, count, breakWords: false, lines);
    }

    /// Ends the last line with an ellipsis. The letters after it stay, for the next layout.
    void Cut(float room, int most)
    {
        Truncated = true;
        if (lines.Count > most) lines.RemoveRange(most, lines.Count - most);
        float dots = 0;
        foreach (var dot in fonts.Ellipsis(style.Font)) dots += dot.Advance;
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            bool last = i == lines.Count - 1;
            if (!last && line.Width <= room) continue;
            int end = line.Start;
            float width = 0;
            for (int k = line.Start; k < letters.Count && width + letters[k].Advance + dots <= room; k++)
            {
                width += letters[k].Advance;
                if (!letters[k].IsSpace) (end, line.Width) = (k + 1, width);
                if (letters[k].After == Engine.Break.Forced) break;
            }
            if (end == line.Start) line.Width = 0;
            lines[i] = line with { End = end, Width = line.Width + dots, IsCut = true };
        }
    }

    void Place()
    {
        float size = FittedSize, height = 0;
        (widest, placedCount) = (0, 0);
        foreach (var line in lines) widest = Math.Max(widest, line.Width * size);
        if (placed.Length < letters.Count + 3 * lines.Count) placed = new PlacedLetter[letters.Count + 3 * lines.Count];
        foreach (var line in lines)
        {
            float x = style.Align switch { TextAlign.center => (widest - line.Width * size) / 2, TextAlign.right => widest - line.Width * size, _ => 0 };
            float tall = line.Height * size * style.LineHeight, baseline = -height - tall / 2 - line.Height * size * GlyphBrush.Capital / 2;
            for (int i = line.Start; i < line.End; i++) x = Put(letters[i], x, baseline);
            if (line.IsCut) foreach (var dot in fonts.Ellipsis(style.Font)) x = Put(dot, x, baseline);
            height += tall;
        }
        Size = letters.Count == 0 ? default : new(widest, height);
    }

    float Put(in Letter letter, float x, float y)
    {
        float size = FittedSize;
        if (letter.Glyph != Letter.Blank && fonts.Page is { } page)
            placed[placedCount++] = new()
            {
                Slot = page.Get(letter.Glyph), X = x + letter.X * size, Y = y + letter.Y * size, Size = letter.Size * size,
                Colour = spans[letter.Span].Colour, Bold = spans[letter.Span].Bold
            };
        return x + letter.Advance * size;
    }
}
