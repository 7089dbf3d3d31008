using System.Globalization;

namespace Morvale.BigNumber;

/// The three text forms: digits, alphabetic units (1.2a is 1,200, 3b is 3,000,000), and scientific.
public partial struct MVBigNumber
{
    static readonly int alphabetSize = 26;

    /// Digits beyond the last known decimal are zeros; known ones are cut, not rounded.
    public readonly override string ToString()
    {
        if (exp <= 2) return ToAlphaString();
        string text = Text(fraction);
        int point = text.IndexOf('.');
        string whole = point < 0 ? text : text[..point], decimals = point < 0 ? "" : text[(point + 1)..];
        return whole + (exp < decimals.Length ? decimals[..exp] : decimals.PadRight(exp, '0'));
    }

    public readonly string ToExpString() =>
        Math.Abs((long)exp) < 11 ? ToString() : $"{Text(fraction)}{(exp >= 0 ? "E+" : "E")}{exp.ToString(CultureInfo.InvariantCulture)}";

    public static string ToAlphaString(double value) => new MVBigNumber(value, 0).ToAlphaString();

    public readonly string ToAlphaString()
    {
        if (exp < -2) return "0";
        if (exp <= 2) return Text(Math.Round(fraction * Math.Pow(10, exp)));
        double tenths = Math.Round(fraction * Math.Pow(10, exp % 3) * 10);
        return ((float)(tenths / 10)).ToString("G7", CultureInfo.InvariantCulture) + Unit(exp / 3);
    }

    /// Alphabetic units from a threshold on, all digits below it.
    public readonly string ToAlphaStringWithStartValue(double startToAlphaString) =>
        this >= startToAlphaString || this <= -startToAlphaString ? ToAlphaString() : ToString();

    /// 1 is a, 26 is z, 27 is aa.
    static string Unit(int number)
    {
        string letters = "";
        for (; number > 0; number = (number - 1) / alphabetSize) letters = (char)('a' + (number - 1) % alphabetSize) + letters;
        return letters;
    }

    /// Adding zero turns a negative one into a plain one.
    static string Text(double number) => (number + 0.0).ToString("G15", CultureInfo.InvariantCulture);
}
