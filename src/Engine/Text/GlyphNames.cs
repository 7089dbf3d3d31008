namespace Engine;

/// The names of drawings that stand for characters: labels made of sprites ask for them.
public static class GlyphNames
{
    static readonly Dictionary<char, string> signs = new()
    {
        [':'] = "colon", ['$'] = "dollar", [';'] = "semi_colon", ['.'] = "dot", ['='] = "equal", ['-'] = "minus",
        ['*'] = "multiply", ['%'] = "percent", ['+'] = "plus", ['/'] = "slash", ['#'] = "sharp", ['('] = "parentheses_0",
        [')'] = "parentheses_1", ['~'] = "tilde", ['!'] = "exclamation", ['&'] = "and", ['_'] = "under", ['?'] = "question",
        ['@'] = "at", ['▶'] = "tri_right", ['◀'] = "tri_left", ['>'] = "greater_than", ['<'] = "less_than", [','] = "comma", ['∞'] = "infinite"
    };

    /// Capitals have doubled names, so that names differ by more than case. A space is as wide as a dot.
    public static string Of(char one) =>
        one == ' ' ? "dot" : signs.TryGetValue(one, out string? name) ? name : new(char.ToLowerInvariant(one), char.IsAsciiLetterUpper(one) ? 2 : 1);

    /// The character that a name stands for, or none.
    public static char? Find(string name)
    {
        foreach (var (one, sign) in signs)
            if (sign == name) return one;
        return name.Length == 1 ? name[0] : name.Length == 2 && name[0] == name[1] && char.IsAsciiLetterLower(name[0]) ? char.ToUpperInvariant(name[0]) : null;
    }
}
