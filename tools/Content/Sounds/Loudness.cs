namespace Content.Sounds;

/// How loud people find a sound, by ITU-R BS.1770, and what else can be told of it without ears.
static class Loudness
{
    const int Tenth = Signal.Rate / 10;

    /// The loudest 400 ms in LUFS: the measure of effects.
    public static double Loudest(Signal signal) => Blocks(signal).Max();

    /// The whole without its quiet moments, in LUFS: the measure of music.
    public static double Whole(Signal signal)
    {
        var heard = Blocks(signal).Where(static block => block > -70).ToList();
        double gate = Mean(heard) - 10;
        return Mean(heard.Where(block => block > gate));

        static double Mean(IEnumerable<double> blocks) =>
            10 * Math.Log10(blocks.Select(static block => Math.Pow(10, block / 10)).DefaultIfEmpty(1e-12).Average());
    }

    /// Milliseconds within 10 dB of the loudest moment, and the decibels that a laptop takes away, which plays nothing below 200 Hz.
    public static (int Weight, double Laptop) Body(Signal signal)
    {
        double[] heard = [.. signal.Middle()], small = [.. heard];
        var moments = heard.Chunk(Signal.Rate / 100).Select(Energy).ToList();
        double loud = moments.Max() / 10;
        Filter.Apply(heard, "hp", 60);
        Filter.Apply(small, "hp", 200, 0.54);
        Filter.Apply(small, "hp", 200, 1.3);
        return ((moments.FindLastIndex(e => e > loud) - moments.FindIndex(e => e > loud) + 1) * 10, 10 * Math.Log10(Energy(small) / Energy(heard)));
    }

    /// LUFS of every 400 ms, ten times a second. A mono sound counts as heard from both speakers.
    static List<double> Blocks(Signal signal)
    {
        double[] left = Tenths(signal.Left), right = signal.IsMono ? left : Tenths(signal.Right);
        var blocks = new List<double>();
        for (int i = 0; i < Math.Max(1, left.Length - 3); i++)
        {
            double energy = 1e-12 * 4 * Tenth;
            for (int k = i; k < Math.Min(i + 4, left.Length); k++) energy += left[k] + right[k];
            blocks.Add(-0.691 + 10 * Math.Log10(energy / (4 * Tenth)));
        }
        return blocks;
    }

    /// Energy of every tenth of a second, weighed as ears do: 4 dB more above 1.7 kHz, for the head, and nothing below 38 Hz.
    static double[] Tenths(double[] side)
    {
        double a = Math.Pow(10, 3.99984 / 40), turn = 2 * Math.PI * 1681.97 / Signal.Rate, c = Math.Cos(turn);
        double q = Math.Sin(turn) / 0.70718 * Math.Sqrt(a), d = a + 1 - (a - 1) * c + q;
        double b0 = a * (a + 1 + (a - 1) * c + q) / d, b1 = -2 * a * (a - 1 + (a + 1) * c) / d, b2 = a * (a + 1 + (a - 1) * c - q) / d;
        double a1 = 2 * (a - 1 - (a + 1) * c) / d, a2 = (a + 1 - (a - 1) * c - q) / d, one = 0, two = 0;
        double g = Math.Tan(Math.PI * 38 / Signal.Rate), part = 1 / (1 + g * (g + 2)), band = 0, low = 0;
        var tenths = new double[(side.Length + Tenth - 1) / Tenth];
        for (int i = 0; i < side.Length; i++)
        {
            double x = side[i], head = b0 * x + one;
            one = b1 * x - a1 * head + two;
            two = b2 * x - a2 * head;
            double v = part * (band + g * (head - low)), l = low + g * v;
            (band, low) = (2 * v - band, 2 * l - low);
            double heard = head - 2 * v - l;
            tenths[i / Tenth] += heard * heard;
        }
        return tenths;
    }

    static double Energy(double[] x) => x.Sum(static value => value * value);
}
