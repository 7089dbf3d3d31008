namespace Content.Sounds;

/// Sources that sound as long as they are blown, bowed or driven: tones, noise, and one tone that bends another.
static class Tones
{
    public static readonly string[] Shapes = ["sine", "saw", "pulse", "triangle"];
    public static readonly string[] Colours = ["white", "pink", "brown", "dust"];

    /// Several voices lie evenly within so many cents, and beat.
    public static double[] Wave(string shape, double[] hertz, double width, int voices, double cents, Chance chance)
    {
        var sum = new double[hertz.Length];
        for (int voice = 0; voice < voices; voice++)
        {
            double phase = voices > 1 ? chance.Next() : 0;
            double detune = voices > 1 ? Math.Pow(2, cents * (2.0 * voice / (voices - 1) - 1) / 1200) : 1;
            AddWave(sum, shape, hertz, detune, phase, width, 1 / Math.Sqrt(voices));
        }
        return sum;
    }

    /// Sparks, bells, reeds.
    public static double[] Bent(double[] hertz, double ratio, double[] index, double feedback)
    {
        var result = new double[hertz.Length];
        double carrier = 0, modulator = 0, bend = 0;
        for (int i = 0; i < result.Length; i++)
        {
            bend = Math.Sin(2 * Math.PI * modulator + feedback * bend);
            result[i] = Math.Sin(2 * Math.PI * carrier + index[i] * bend);
            carrier = (carrier + hertz[i] / Signal.Rate) % 1;
            modulator = (modulator + hertz[i] * ratio / Signal.Rate) % 1;
        }
        return result;
    }

    /// "dust" is separate clicks, at a rate of so many a second.
    public static double[] Noise(string colour, int length, double[]? rate, Chance chance)
    {
        var result = new double[length];
        double a = 0, b = 0, c = 0;
        for (int i = 0; i < length; i++)
        {
            double white = chance.Both();
            result[i] = colour switch
            {
                "white" => white,
                "pink" => 0.35 * ((a = 0.99765 * a + white * 0.099) + (b = 0.963 * b + white * 0.2965) + (c = 0.57 * c + white * 1.0527) + white * 0.1848),
                "brown" => a = a * 0.996 + white * 0.09,
                _ => chance.Next() < rate![i] / Signal.Rate ? white * Math.Abs(white) * 4 : 0
            };
        }
        return result;
    }

    static void AddWave(double[] sum, string shape, double[] hertz, double detune, double phase, double width, double gain)
    {
        double slope = 0;
        for (int i = 0; i < sum.Length; i++)
        {
            double step = Math.Min(0.45, hertz[i] * detune / Signal.Rate);
            phase += step;
            if (phase >= 1) phase -= 1;
            double half = phase + 1 - width;
            if (half >= 1) half -= 1;
            sum[i] += gain * shape switch
            {
                "sine" => Math.Sin(2 * Math.PI * phase),
                "saw" => 2 * phase - 1 - Round(phase, step),
                "pulse" => (phase < width ? 1 : -1) + Round(phase, step) - Round(half, step) - (2 * width - 1),
                _ => slope = slope * (1 - step / 4) + 4 * step * ((phase < width ? 1 : -1) + Round(phase, step) - Round(half, step))
            };
        }
    }

    /// Rounds a step in the wave, which would otherwise fold back as wrong notes.
    static double Round(double phase, double step)
    {
        if (phase < step) return -(phase / step - 1) * (phase / step - 1);
        if (phase > 1 - step) return ((phase - 1) / step + 1) * ((phase - 1) / step + 1);
        return 0;
    }
}
