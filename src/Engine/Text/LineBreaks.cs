namespace Engine;

/// Where a line may end.
static class LineBreaks
{
    /// Signs that stay with the character before them.
    const string Closing = "、。，．・：；？！,.:;?!)]}%」』）】〕〉》］｝”’…‥ー～〜々ゝゞヽヾぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ";

    /// Signs that stay with the character after them.
    const string Opening = "([{「『（【〔〈《［｛“‘";

    /// Thai and others get these from the content builder, between words.
    const char ZeroWidthSpace = '\u200B';

    internal static Break Between(char last, char next) =>
        last == '\n' ? Break.Forced
        : IsSpace(next) ? Break.None
        : IsSpace(last) || last == '-' && char.IsLetter(next) ? Break.Allowed
        : (IsEastAsian(last) || IsEastAsian(next)) && !Closing.Contains(next) && !Opening.Contains(last) ? Break.Allowed
        : Break.None;

    /// The sign of three dots stands at half height in the body font, as Chinese and Japanese want it. Others get full stops.
    internal static string LowerDots(string text, TextFont font)
    {
        if (font != TextFont.body || !text.Contains('…')) return text;
        foreach (char one in text) if (IsEastAsian(one)) return text;
        return text.Replace("…", "...");
    }

    internal static bool IsSpace(char one) => one is ' ' or '\t' or '\n' or ZeroWidthSpace or '\u3000';

    /// Chinese and Japanese, which have no spaces. Korean has.
    internal static bool IsEastAsian(char one) =>
        one is >= '\u2E80' and <= '\u312F' or >= '\u31A0' and <= '\u31FF' or >= '\u3400' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFF9F';
}
