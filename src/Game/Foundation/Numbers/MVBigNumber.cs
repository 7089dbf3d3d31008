using System.Globalization;

namespace Morvale.BigNumber;

/// A signed decimal fraction times a power of ten, for numbers far beyond a double. Zero has one form; of any other number
/// the fraction lies between 1 and 10.
public partial struct MVBigNumber : IComparable
{
    /// Beyond this gap of exponents the smaller number does not count in a sum.
    const int SumReach = 30;

    public static readonly MVBigNumber Zero = new(0, 0);
    public static readonly MVBigNumber MaxValue = new("9e+9999999");

    /// The smallest positive value, not the most negative one.
    public static readonly MVBigNumber MinValue = new("9e-9999999");
    public static readonly MVBigNumber One = new(1, 0);
    public static readonly MVBigNumber Hundred = new(100, 0);

    public double fraction { readonly get; private set; }
    public int exp { readonly get; private set; }

    public MVBigNumber(double fraction, int exp) => (this.fraction, this.exp) = Normalize(fraction, exp);

    /// A text that is no number gives zero.
    public MVBigNumber(string? value) => (fraction, exp) = Parse(value);

    public readonly bool IsMinus => fraction < 0;

    public static MVBigNumber GetMVBigNumberFromNumber(double value) => new(value, 0);

    public void SetByNumber(double value) => (fraction, exp) = Normalize(value, 0);

    public void Reset() => (fraction, exp) = (0, 0);

    public static MVBigNumber operator +(MVBigNumber a, MVBigNumber b)
    {
        if (b.fraction == 0) return a;
        if (a.fraction == 0) return b;
        if (a.exp - b.exp > SumReach) return a;
        if (b.exp - a.exp > SumReach) return b;
        int least = Math.Min(a.exp, b.exp);
        return new(Scaled(a, least) + Scaled(b, least), least);
    }

    public static MVBigNumber operator -(MVBigNumber a, MVBigNumber b) => b.fraction == 0 ? a : a + new MVBigNumber(-b.fraction, b.exp);

    public static MVBigNumber operator *(MVBigNumber a, MVBigNumber b) =>
        b is { fraction: 1, exp: 0 } ? a : b.fraction == 0 ? Zero : new(a.fraction * b.fraction, a.exp + b.exp);

    /// Division by zero gives zero.
    public static MVBigNumber operator /(MVBigNumber a, MVBigNumber b) =>
        b is { fraction: 1, exp: 0 } ? a : b.fraction == 0 ? Zero : new(a.fraction / b.fraction, a.exp - b.exp);

    public static MVBigNumber operator +(MVBigNumber a, double b) => a + new MVBigNumber(b, 0);
    public static MVBigNumber operator -(MVBigNumber a, double b) => a - new MVBigNumber(b, 0);
    public static MVBigNumber operator *(MVBigNumber a, double b) => b == 1 ? a : b == 0 ? Zero : new(a.fraction * b, a.exp);
    public static MVBigNumber operator *(double a, MVBigNumber b) => b * a;
    public static MVBigNumber operator /(MVBigNumber a, double b) => b == 1 ? a : b == 0 ? Zero : new(a.fraction / b, a.exp);

    public static bool operator ==(MVBigNumber a, MVBigNumber b) =>
        a.exp == b.exp && a.fraction >= b.fraction - double.Epsilon && a.fraction <= b.fraction + double.Epsilon;
    public static bool operator !=(MVBigNumber a, MVBigNumber b) => !(a == b);

    public static bool operator <(MVBigNumber a, MVBigNumber b) =>
        Math.Sign(a.fraction) != Math.Sign(b.fraction) || a.exp == b.exp ? a.fraction < b.fraction
        : a.fraction > 0 ? a.exp < b.exp : a.exp > b.exp;
    public static bool operator >(MVBigNumber a, MVBigNumber b) => b < a;
    public static bool operator <=(MVBigNumber a, MVBigNumber b) => a == b || a < b;
    public static bool operator >=(MVBigNumber a, MVBigNumber b) => a == b || a > b;

    public static bool operator ==(MVBigNumber a, double b) => a == new MVBigNumber(b, 0);
    public static bool operator !=(MVBigNumber a, double b) => a != new MVBigNumber(b, 0);
    public static bool operator <(MVBigNumber a, double b) => a < new MVBigNumber(b, 0);
    public static bool operator >(MVBigNumber a, double b) => a > new MVBigNumber(b, 0);
    public static bool operator <=(MVBigNumber a, double b) => a <= new MVBigNumber(b, 0);
    public static bool operator >=(MVBigNumber a, double b) => a >= new MVBigNumber(b, 0);

    public static MVBigNumber Min(MVBigNumber a, MVBigNumber b) => a < b ? a : b;
    public static MVBigNumber Max(MVBigNumber a, MVBigNumber b) => a > b ? a : b;

    public readonly MVBigNumber Pow(int n) => n > 1000 ? GetPower(GetPower(this, 1000), n / 1000) * GetPower(this, n % 1000) : GetPower(this, n);

    public readonly double ToDouble() => fraction * Math.Pow(10, exp);
    public readonly float ToFloat() => (float)ToDouble();
    public readonly int ToInt() => (int)ToDouble();
    public readonly long ToLong() => (long)ToDouble();

    public readonly int CompareTo(object? obj)
    {
        var other = (MVBigNumber)obj!;
        return this == other ? 0 : this < other ? -1 : 1;
    }

    public readonly override bool Equals(object? obj) => obj is MVBigNumber other && this == other;

    public readonly override int GetHashCode() => HashCode.Combine(fraction, exp);

    static double Scaled(MVBigNumber number, int exp) => number.exp == exp ? number.fraction : number.fraction * Math.Pow(10, number.exp - exp);

    /// One stage: the double power of the fraction, kept small by moving a digit into the exponent. Where it still leaves the
    /// range in which a double has all its digits, the power is built by repeated squaring.
    static MVBigNumber GetPower(MVBigNumber x, int n)
    {
        int moved = x.fraction >= 2 ? 1 : 0;
        double power = Math.Pow(moved == 1 ? x.fraction * 0.1 : x.fraction, n);
        if (x.fraction != 0 && !double.IsNormal(power)) return Square(n < 0 ? One / x : x, Math.Abs((long)n));
        return new(power, n * (x.exp + moved));
    }

    static MVBigNumber Square(MVBigNumber x, long n)
    {
        var result = One;
        for (; n > 0; n >>= 1, x *= x)
            if ((n & 1) == 1) result *= x;
        return result;
    }

    static (double, int) Normalize(double f, int e)
    {
        if (f == 0 || double.IsNaN(f)) return (0, 0);
        double size = Math.Abs(f);
        if (size is >= 1 and < 10) return (f, e);
        int digits = (int)Math.Log10(size);
        double part = size / Math.Pow(10, digits);
        if (part < 1) (part, digits) = (part * 10, digits - 1);
        return (f < 0 ? -part : part, e + digits);
    }

    static (double, int) Parse(string? text)
    {
        if (string.IsNullOrEmpty(text)) return (0, 0);
        int mark = text.IndexOf('E') is > 0 and int upper ? upper : text.IndexOf('e');
        if (mark > 0)
            return Number(text[..mark], out double f) && int.TryParse(text[(mark + 1)..], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int e)
                ? Normalize(f, e) : (0, 0);

        bool minus = text[0] == '-';
        if (minus) text = text[1..];
        int point = text.IndexOf('.');
        string whole = point < 0 ? text : text[..point], decimals = point < 0 ? "" : text[(point + 1)..];
        if (whole.TrimStart('0') is { Length: > 0 } trimmed) whole = trimmed;
        if (whole == "" || !Number($"{whole[0]}.{whole[1..]}{decimals}0", out double fraction)) return (0, 0);
        return Normalize(minus ? -fraction : fraction, whole.Length - 1);
    }

    static bool Number(string text, out double number) =>
        double.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);
}
