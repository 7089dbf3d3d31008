using System.Globalization;
using System.Text;

namespace Engine;

/// Letters from Start on look so, until the next span. Without a colour they take the text's own.
public readonly record struct TextSpan(int Start, Colour? Colour, float Size, bool Bold)
{
    public static readonly TextSpan Plain = new(0, null, 1, false);
}

/// Takes the tags out of a text: color, size and b, nested as they like. A tag may hold blanks and need not be closed.
/// Anything else between angle brackets is text.
static class RichText
{
    const int LongestTag = 48;

    /// Answers the text without tags. An absolute size is turned into a part of the text's own.
    internal static string Read(string source, float ownSize, List<TextSpan> spans)
    {
        spans.Clear();
        spans.Add(TextSpan.Plain);
        if (!source.Contains('<')) return source;
        var plain = new StringBuilder(source.Length);
        var colours = new Stack<Colour?>();
        var sizes = new Stack<float>();
        int bold = 0;
        for (int i = 0; i < source.Length; i++)
        {
            int end = source[i] != '<' ? -1 : source.IndexOf('>', i, Math.Min(LongestTag, source.Length - i));
            if (end < 0 || !Take(source.AsSpan(i + 1, end - i - 1))) { plain.Append(source[i]); continue; }
            i = end;
            var span = new TextSpan(plain.Length, colours.Count > 0 ? colours.Peek() : null, sizes.Count > 0 ? sizes.Peek() : 1, bold > 0);
            if (spans[^1].Start == span.Start) spans[^1] = span;
            else spans.Add(span);
        }
        return plain.ToString();

        bool Take(ReadOnlySpan<char> tag)
        {
            tag = tag.Trim();
            bool closes = tag.StartsWith("/");
            if (closes) tag = tag[1..].Trim();
            int equals = tag.IndexOf('=');
            var value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('"');
            var name = (equals < 0 ? tag : tag[..equals]).Trim();
            if (name.Equals("color", StringComparison.OrdinalIgnoreCase))
            {
                if (!closes) colours.Push(Colour(value) ?? (colours.Count > 0 ? colours.Peek() : null));
                else if (colours.Count > 0) colours.Pop();
            }
            else if (name.Equals("size", StringComparison.OrdinalIgnoreCase))
            {
                float around = sizes.Count > 0 ? sizes.Peek() : 1;
                if (!closes) sizes.Push(Size(value, around, ownSize));
                else if (sizes.Count > 0) sizes.Pop();
            }
            else if (name.Equals("b", StringComparison.OrdinalIgnoreCase)) bold = Math.Max(0, bold + (closes ? -1 : 1));
            else return false;
            return true;
        }
    }

    static Colour? Colour(ReadOnlySpan<char> value) =>
        value.Length is 7 or 9 && value[0] == '#' && uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _)
            ? Engine.Colour.FromHex(value.ToString()) : null;

    static float Size(ReadOnlySpan<char> value, float around, float ownSize)
    {
        bool part = value.EndsWith("%");
        if (!float.TryParse(part ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)) return around;
        return Math.Clamp(part ? around * number / 100 : number / ownSize, 0.1f, 10);
    }
}
