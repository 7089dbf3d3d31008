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
        double[] left = Weigh(signal.Left), right = signal.IsMono ? left : Weigh(signal.Right);
        var tenths = new List<double>();
        for (int from = 0; from < left.Length; from += Tenth)
        {
            double energy = 0;
            for (int i = from, end = Math.Min(left.Length, from + Tenth); i < end; i++) energy += left[i] * left[i] + right[i] * right[i];
            tenths.Add(energy);
        }
        var blocks = new List<double>();
        for (int i = 0; i < Math.Max(1, tenths.Count - 3); i++)
            blocks.Add(-0.691 + 10 * Math.Log10(tenths.Skip(i).Take(4).Sum() / (4.0 * Tenth) + 1e-12));
        return blocks;
    }

    /// 4 dB more above 1.7 kHz, for the head, and nothing below 38 Hz.
    static double[] Weigh(double[] side)
    {
        double a = Math.Pow(10, 3.99984 / 40), turn = 2 * Math.PI * 1681.97 / Signal.Rate, c = Math.Cos(turn);
        double q = Math.Sin(turn) / 0.70718 * Math.Sqrt(a), d = a + 1 - (a - 1) * c + q;
        double b0 = a * (a + 1 + (a - 1) * c + q) / d, b1 = -2 * a * (a - 1 + (a + 1) * c) / d, b2 = a * (a + 1 + (a - 1) * c - q) / d;
        double a1 = 2 * (a - 1 - (a + 1) * c) / d, a2 = (a + 1 - (a - 1) * c - q) / d, one = 0, two = 0;
        var result = new double[side.Length];
        for (int i = 0; i < side.Length; i++)
        {
            double now = b0 * side[i] + one;
            one = b1 * side[i] - a1 * now + two;
            two = b2 * side[i] - a2 * now;
            result[i] = now;
        }
        Filter.Apply(result, "hp", 38, 0.5);
        return result;
    }

    static double Energy(double[] x) => x.Sum(static value => value * value);
}
