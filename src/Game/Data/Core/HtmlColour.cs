/// Colours as tables write them: "#" and 3, 4, 6 or 8 hexadecimal digits.
static class HtmlColour
{
    public static Colour Read(string text, Colour otherwise)
    {
        // The lengths count the "#", and are checked first, so that an empty text never reaches
        // text[0].
        if (text.Length is not (4 or 5 or 7 or 9) || text[0] != '#' || !text.AsSpan(1).ContainsOnlyHex()) return otherwise;
        // Each digit of a short form is doubled: "#1af" gives "11aaff".
        return Colour.FromHex(text.Length > 5 ? text : string.Concat(text.Skip(1).Select(digit => new string(digit, 2))));
    }

    static bool ContainsOnlyHex(this ReadOnlySpan<char> digits)
    {
        foreach (char digit in digits)
            if (!char.IsAsciiHexDigit(digit)) return false;
        return true;
    }
}
