using System.Globalization;
using System.Text;

namespace Engine;

/// Turns characters into letters: picks a font for each, joins marks and pairs, and knows where lines may end.
static class Shaper
{
    [ThreadStatic] static HarfBuzzSharp.Buffer? buffer;

    /// Spans that differ in size or weight are shaped apart. Air, a part of the size, is added after each letter.
    internal static void Shape(FontBook? book, TextFont font, string text, List<TextSpan> spans, List<Letter> letters, float air = 0)
    {
        letters.Clear();
        if (book == null) { Estimate(text, spans, letters); return; }
        var chain = book.Chain(font);
        var eastern = FindEastern(chain, text);
        for (int s = 0; s < spans.Count; s++)
        {
            int end = s + 1 < spans.Count ? spans[s + 1].Start : text.Length, start = spans[s].Start;
            Typeface? face = null;
            for (int i = start; i < end;)
            {
                Rune.DecodeFromUtf16(text.AsSpan(i, end - i), out var rune, out int length);
                var next = Pick(chain, eastern, rune, face);
                if (face != null && (next != face || text[i] == '\n' || text[i - 1] == '\n'))
                {
                    ShapeRun(face, text, start, i, s, spans[s], letters, air);
                    start = i;
                }
                face = next;
                i += length;
            }
            if (face != null) ShapeRun(face, text, start, end, s, spans[s], letters, air);
        }
    }

    static void ShapeRun(Typeface face, string text, int start, int end, int span, in TextSpan look, List<Letter> letters, float air)
    {
        buffer ??= new();
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(), start, end - start);
        buffer.GuessSegmentProperties();
        buffer.Direction = HarfBuzzSharp.Direction.LeftToRight;
        face.Font.Shape(buffer);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        float unit = face.Unit * look.Size;
        for (int i = 0; i < glyphs.Length; i++)
        {
            int cluster = (int)glyphs[i].Cluster, next = i + 1 < glyphs.Length ? (int)glyphs[i + 1].Cluster : end;
            char first = text[cluster];
            bool hidden = first is '\n' or '\u200B' || char.IsControl(first);
            letters.Add(new()
            {
                Glyph = hidden || first == ' ' ? Letter.Blank : face.Index << 16 | (int)glyphs[i].Codepoint,
                At = cluster,
                Advance = hidden || places[i].XAdvance == 0 ? 0 : places[i].XAdvance * unit + air,
                X = places[i].XOffset * unit,
                Y = places[i].YOffset * unit,
                Size = look.Size,
                Span = span,
                IsSpace = LineBreaks.IsSpace(first),
                After = next == cluster ? Break.None : next < text.Length ? LineBreaks.Between(text[next - 1], text[next]) : first == '\n' ? Break.Forced : Break.None
            });
        }
    }

    /// The first font that has the character. Marks and spaces stay with what is before them.
    static Typeface Pick(Typeface[] chain, Typeface? eastern, Rune rune, Typeface? before)
    {
        if (before != null && (rune.Value <= ' ' || rune.Value is 0x200B or 0x200C or 0x200D || IsMark(rune))) return before;
        if (eastern != null && rune.Value < 0x10000 && LineBreaks.IsEastAsian((char)rune.Value) && eastern.Has(rune.Value)) return eastern;
        foreach (var face in chain)
            if (face.Has(rune.Value)) return face;
        return before ?? chain[0];
    }

    /// The font that has all Chinese and Japanese characters of a text, so that a word never mixes two hands.
    static Typeface? FindEastern(Typeface[] chain, string text)
    {
        bool any = false;
        foreach (char one in text) any |= LineBreaks.IsEastAsian(one);
        if (!any) return null;
        foreach (var face in chain)
        {
            bool all = true;
            foreach (char one in text) all &= !LineBreaks.IsEastAsian(one) || !char.IsLetter(one) || face.Has(one);
            if (all) return face;
        }
        return null;
    }

    static bool IsMark(Rune rune) => rune.Value > 0x2FF &&
        Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.SpacingCombiningMark;

    /// Without fonts every machine measures alike: rough widths, and nothing to draw.
    static void Estimate(string text, List<TextSpan> spans, List<Letter> letters)
    {
        int span = 0;
        for (int i = 0; i < text.Length; i++)
        {
            while (span + 1 < spans.Count && spans[span + 1].Start <= i) span++;
            char one = text[i];
            float width = one is '\n' or '\u200B' || char.IsLowSurrogate(one) || IsMark(new(char.IsSurrogate(one) ? 'x' : one)) ? 0
                : one == ' ' ? 0.25f
                : LineBreaks.IsEastAsian(one) || char.IsHighSurrogate(one) ? 1
                : one is >= '\uAC00' and <= '\uD7A3' ? 0.85f
                : char.IsUpper(one) ? 0.6f : 0.5f;
            letters.Add(new()
            {
                Glyph = Letter.Blank,
                At = i,
                Advance = width * spans[span].Size,
                Size = spans[span].Size,
                Span = span,
                IsSpace = LineBreaks.IsSpace(one),
                After = i + 1 < text.Length ? LineBreaks.Between(one, text[i + 1]) : one == '\n' ? Break.Forced : Break.None
            });
        }
    }
}
