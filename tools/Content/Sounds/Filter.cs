namespace Content.Sounds;

/// A state-variable filter: it stays stable while its frequency moves.
static class Filter
{
    /// "lp" and "hp" take away what is above and below, "bp" leaves a band and "notch" takes it out, "eq" lifts it by so many
    /// decibels. The frequency is one value, or one for each sample.
    public static void Apply(double[] x, string kind, ReadOnlySpan<double> hertz, double q = 0.707, double decibels = 0)
    {
        double low = 0, band = 0, last = -1, g = 0, k = 1 / q, a = 0;
        var (dry, ofBand, ofLow) = kind switch
        {
            "lp" => (0, 0, 1),
            "bp" => (0, k, 0),
            "hp" => (1, -k, -1),
            "notch" => (1, -k, 0),
            _ => (1.0, k * (Signal.Gain(decibels) - 1), 0.0)
        };
        for (int i = 0; i < x.Length; i++)
        {
            double now = hertz.Length == 1 ? hertz[0] : hertz[i];
            if (now != last)
            {
                last = now;
                g = Tangent(Math.PI * Math.Clamp(now, 10, 20500) / Signal.Rate);
                a = 1 / (1 + g * (g + k));
            }
            double b = a * (band + g * (x[i] - low)), l = low + g * b;
            (band, low) = (2 * b - band, 2 * l - low);
            x[i] = dry * x[i] + ofBand * b + ofLow * l;
        }
    }

    public static void Apply(double[] x, string kind, double hertz, double q = 0.707) => Apply(x, kind, [hertz], q);

    /// Of an angle below a quarter turn, to seven digits and several times as fast: it is asked for at each sample.
    static double Tangent(double angle)
    {
        if (angle > 0.7) return Math.Tan(angle);
        double s = angle * angle;
        return angle * (1 + s * (1 / 3.0 + s * (2 / 15.0 + s * (17 / 315.0 + s * (62 / 2835.0 + s * (1382 / 155925.0 + s * 21844 / 6081075.0))))));
    }
}
