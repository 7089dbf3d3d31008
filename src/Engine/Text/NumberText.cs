/*
 * Keeps its characters in a fixed buffer and lays them out again only when they, the font or the
 * size change. The number and clock setters write digits on the stack and pass them to the span
 * setter, which lays out at once. Measuring and drawing call Layout first, since font and size are
 * plain fields that may change unnoticed.
 */
using System.Globalization;

namespace Engine;

/// A number that may change every frame: made of signs that are shaped once, without a text and without allocating.
public sealed class NumberText : Lettering, IMeasured
{
    const int Most = 32;

    readonly char[] signs = new char[Most];
    readonly PlacedLetter[] placed = new PlacedLetter[Most];
    int count, placedCount;
    float width;
    (TextFont, float) laidFor;

    /// What it shows until code sets something.
    public string text = "";

    public bool IsEmpty => count == 0 && text == "";

    /// <summary>
    /// A view of the buffer, not a copy: the next Set overwrites what it shows.
    /// </summary>
    public ReadOnlySpan<char> Value => signs.AsSpan(0, count);

    public void Set(long value)
    {
        Span<char> digits = stackalloc char[Most];
        value.TryFormat(digits, out int length, default, CultureInfo.InvariantCulture);
        Set(digits[..length]);
    }

    /// Minutes and seconds, with hours before them where there are any.
    public void SetClock(double seconds)
    {
        // 3725 seconds give 1 hour, 2 minutes and 5 seconds, shown as "01:02:05". Negative times
        // show "00:00", and hours stop at 999, so three digits suffice.
        long whole = (long)Math.Clamp(seconds, 0, 999 * 3600), hours = whole / 3600;
        Span<char> digits = stackalloc char[Most];
        int at = 0;
        if (hours > 0)
        {
            if (hours > 99) digits[at++] = (char)('0' + hours / 100);
            at = Two(digits, at, hours % 100);
            digits[at++] = ':';
        }
        at = Two(digits, at, whole / 60 % 60);
        digits[at++] = ':';
        Set(digits[..Two(digits, at, whole % 60)]);
    }

    /// Any plain signs, such as "12/20" or "1.2K".
    public void Set(ReadOnlySpan<char> value)
    {
        // Both arrays hold Most entries, so the rest of a longer value is cut off.
        if (value.Length > Most) value = value[..Most];
        if (value.SequenceEqual(Value)) return;
        value.CopyTo(signs);
        count = value.Length;
        float before = width;
        // Forced, because laidFor knows only font and size, not the signs.
        Layout(anew: true);
        if (width != before) Object.Box?.Mark();
    }

    protected override void Created()
    {
        // Signs set before creation win over the text field.
        if (count == 0) Set(text);
    }

    public Vector2 Measure(float roomWidth, float roomHeight)
    {
        Layout();
        return count == 0 ? default : new(Math.Min(width, roomWidth), size * TextStyle.UsualLineHeight);
    }

    /// <summary>
    /// Endless room keeps Measure from capping the width.
    /// </summary>
    internal override Area Ink => InkOf(Measure(float.PositiveInfinity, 0), size);

    protected internal override void Draw(Pen pen)
    {
        Layout();
        if (App.Fonts.Page is not { } page) return;
        float room = Object.Box?.Size.X ?? 0, x = Object.Box?.Corner.X ?? 0, middle = Object.Box is { } box ? box.Corner.Y + box.Size.Y / 2 : 0;
        // Too wide a number overhangs: centred, 120 units in a room of 100 start 10 before the
        // left edge.
        x += (room - width) * align switch { TextAlign.center => 0.5f, TextAlign.right => 1, _ => 0 };
        GlyphBrush.Draw(pen, page, placed.AsSpan(0, placedCount), Paint, x, middle - size * GlyphBrush.Capital / 2);
    }

    /// <summary>
    /// Value must lie within 0 to 99.
    /// </summary>
    static int Two(Span<char> digits, int at, long value)
    {
        digits[at] = (char)('0' + value / 10);
        digits[at + 1] = (char)('0' + value % 10);
        return at + 2;
    }

    void Layout(bool anew = false)
    {
        if (!anew && laidFor == (font, size)) return;
        laidFor = (font, size);
        var fonts = App.Fonts;
        (width, placedCount) = (0, 0);
        foreach (char sign in Value)
        {
            ref readonly var letter = ref fonts.Sign(font, sign);
            // Blanks only widen the text, so placedCount may be less than count.
            if (letter.Glyph != Letter.Blank && fonts.Page is { } page)
                placed[placedCount++] = new() { Slot = page.Get(letter.Glyph), X = width + letter.X * size, Y = letter.Y * size, Size = size };
            width += letter.Advance * size + TextBlock.Air(font);
        }
    }
}
