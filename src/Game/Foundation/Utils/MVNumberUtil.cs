using System.Text.RegularExpressions;

namespace Morvale.Utils;

public static partial class MVNumberUtil
{
    /// The element nearest to a value, the first of equals; the value itself where there is none.
    public static float GetNearValue(IEnumerable<float> all, float value)
    {
        float? best = null;
        foreach (float one in all)
            if (best == null || MathF.Abs(one - value) < MathF.Abs(best.Value - value)) best = one;
        return best ?? value;
    }

    /// The largest whole way from current towards max that is allowed, found by halving.
    public static double GetNearValueBinary(double current, double max, Func<double, bool> isAllowed)
    {
        double x = max - current;
        if (isAllowed(x)) return x;
        double step = x /= 2;
        for (int pass = 0; pass <= 100; pass++)
        {
            step = Math.Abs(step) * (isAllowed(x) ? 0.5 : -0.5);
            x = Math.Ceiling(x + step);
            if (step is > -0.5 and < 0.5) break;
        }
        while (x > 0 && !isAllowed(x)) x--;
        return Math.Ceiling(x);
    }

    public static DateTime ToDateTime(double milliseconds) => new DateTime(1970, 1, 1).AddMilliseconds(milliseconds);

    /// "1234567.5" becomes "1,234,567.5". A text that ends in a unit stays as it is.
    public static string InsertComma(string text)
    {
        if (text == "" || Unit().IsMatch(text[^1..])) return text;
        int point = text.IndexOf('.'), first = text[0] == '-' ? 1 : 0;
        for (int at = (point < 0 ? text.Length : point) - 3; at > first; at -= 3) text = text.Insert(at, ",");
        return text;
    }

    [GeneratedRegex("[*a-z|A-Z]")]
    private static partial Regex Unit();
}
