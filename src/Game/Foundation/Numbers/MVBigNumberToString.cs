using System.Globalization;

namespace Morvale.BigNumber;

/// The text forms of big numbers for plain ones.
public static class MVBigNumberToString
{
    public static string ToAlphaString(this int self) => MVBigNumber.ToAlphaString(self);
    public static string ToAlphaString(this long self) => MVBigNumber.ToAlphaString(self);
    public static string ToAlphaString(this float self) => MVBigNumber.ToAlphaString(self);
    public static string ToAlphaString(this double self) => MVBigNumber.ToAlphaString(self);
    public static string ToAlphaString(this System.Numerics.BigInteger self) => Plain(self).ToBigNumber().ToAlphaString();

    public static string ToAlphaStringWithStartValue(this int self, double startToAlphaString) =>
        startToAlphaString > self ? Plain(self) : self.ToBigNumber().ToAlphaStringWithStartValue(startToAlphaString);

    public static string ToAlphaStringWithStartValue(this float self, double startToAlphaString) =>
        ((double)self).ToAlphaStringWithStartValue(startToAlphaString);

    public static string ToAlphaStringWithStartValue(this double self, double startToAlphaString) =>
        self < startToAlphaString
            ? self.ToString(self < 1000 ? "0.##" : "0", CultureInfo.InvariantCulture)
            : self.ToBigNumber().ToAlphaStringWithStartValue(startToAlphaString);

    public static string ToAlphaStringWithStartValue(this long self, long startToAlphaString) =>
        ((System.Numerics.BigInteger)self).ToAlphaStringWithStartValue(startToAlphaString);

    public static string ToAlphaStringWithStartValue(this System.Numerics.BigInteger self, long startToAlphaString) =>
        self < startToAlphaString ? Plain(self) : Plain(self).ToBigNumber().ToAlphaStringWithStartValue(startToAlphaString);

    public static MVBigNumber ToBigNumber(this string self) => new(self);
    public static MVBigNumber ToBigNumber(this int self) => new(self, 0);
    public static MVBigNumber ToBigNumber(this long self) => new(self, 0);
    public static MVBigNumber ToBigNumber(this float self) => new(self, 0);
    public static MVBigNumber ToBigNumber(this double self) => new(self, 0);

    static string Plain(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
