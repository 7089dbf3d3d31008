namespace Content.Sounds;

/// The last steps of every sound: its weight, its loudness, its highest peak, its end.
static class Mastering
{
    /// Decibels that no sample passes; waves between the samples and Vorbis go a little higher.
    public const double Ceiling = -1.8;

    /// Leaves so much of the differences in loudness: a blow then keeps its weight for a tenth of a second, as recorded ones do.
    public static void Press(Signal signal, double share)
    {
        if (share >= 1) return;
        var level = new double[signal.Length];
        double held = 0, fall = Math.Exp(-1 / (0.03 * Signal.Rate));
        for (int i = 0; i < level.Length; i++)
            level[i] = held = Math.Max(Math.Max(Math.Abs(signal.Left[i]), Math.Abs(signal.Right[i])), held * fall);
        double top = level.Max();
        signal.Each(side => { for (int i = 0; i < side.Length; i++) side[i] *= Math.Pow(Math.Max(level[i] / top, 0.003), share - 1); });
    }

    /// Turns the sound down 3 ms ahead of each peak, round the seam where it is a loop.
    public static void Limit(Signal signal, bool loop)
    {
        const int ahead = 130;
        int length = signal.Length;
        double top = Signal.Gain(Ceiling);
        if (signal.Peak <= top) return;
        var needed = new double[length + 2 * ahead];
        for (int i = 0; i < needed.Length; i++)
        {
            int k = loop ? (i - ahead + length) % length : Math.Clamp(i - ahead, 0, length - 1);
            needed[i] = Math.Min(1, top / Math.Max(Math.Max(Math.Abs(signal.Left[k]), Math.Abs(signal.Right[k])), 1e-9));
        }
        double[] lowest = Lowest(needed, ahead), gain = new double[length];
        double sum = lowest.Take(ahead).Sum();
        for (int i = 0; i < length; i++)
        {
            sum += lowest[i + ahead];
            gain[i] = sum / (ahead + 1);
            sum -= lowest[i];
        }
        signal.Each(side => { for (int i = 0; i < length; i++) side[i] *= gain[i]; });
    }

    /// Lets what rings on after the end sound at the beginning of the next round.
    public static Signal Wrap(Signal signal, int length) => signal.Map(side =>
    {
        var round = new double[length];
        for (int i = 0; i < side.Length; i++) round[i % length] += side[i];
        return round;
    });

    /// Cuts off the end that nobody hears, and fades the last moment.
    public static Signal Trim(Signal signal, double fade)
    {
        int end = signal.Length, soft = Signal.Samples(fade);
        double quiet = Math.Max(0.0006, signal.Peak * 0.004);
        while (end > soft && Math.Abs(signal.Left[end - 1]) + Math.Abs(signal.Right[end - 1]) < quiet) end--;
        return signal.Map(side =>
        {
            side = side[..end];
            for (int i = 0; i < soft; i++) side[^(i + 1)] *= (double)i / soft;
            return side;
        });
    }

    /// Of each value and so many after it.
    static double[] Lowest(double[] values, int after)
    {
        var lowest = new double[values.Length - after];
        var waiting = new LinkedList<int>(); // places of ever higher values: the first is the lowest
        for (int i = 0; i < values.Length; i++)
        {
            while (waiting.Last is { } last && values[last.Value] >= values[i]) waiting.RemoveLast();
            waiting.AddLast(i);
            if (waiting.First!.Value < i - after) waiting.RemoveFirst();
            if (i >= after) lowest[i - after] = values[waiting.First!.Value];
        }
        return lowest;
    }
}
