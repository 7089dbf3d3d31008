namespace Content.Sounds;

/// Left and right at 44.1 kHz, rendered ahead as whole arrays. A mono sound has one array for both.
readonly record struct Signal(double[] Left, double[] Right)
{
    public const int Rate = Engine.Sounds.Rate;

    public Signal(double[] both) : this(both, both) { }

    public bool IsMono => Left == Right;
    public int Length => Left.Length;
    public double Peak => Math.Max(PeakOf(Left), PeakOf(Right));

    public static Signal Silence(int length) => new(new double[length], new double[length]);

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    /// Decibels as a factor, and back.
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);
    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));

    /// Changes both sides in place.
    public Signal Each(Action<double[]> change)
    {
        change(Left);
        if (!IsMono) change(Right);
        return this;
    }

    public Signal Map(Func<double[], double[]> change)
    {
        var left = change(Left);
        return new(left, IsMono ? left : change(Right));
    }

    public Signal Scale(double gain) => Each(side => { for (int i = 0; i < side.Length; i++) side[i] *= gain; });

    public double[] Middle()
    {
        if (IsMono) return Left;
        var middle = new double[Length];
        for (int i = 0; i < middle.Length; i++) middle[i] = (Left[i] + Right[i]) / 2;
        return middle;
    }

    public void Add(Signal other, int at = 0, double gain = 1)
    {
        Add(Left, other.Left, at, gain);
        if (!IsMono) Add(Right, other.Right, at, gain);
    }

    /// Adds what fits.
    public static void Add(double[] into, double[] what, int at, double gain)
    {
        for (int i = Math.Max(0, -at), end = Math.Min(what.Length, into.Length - at); i < end; i++) into[at + i] += what[i] * gain;
    }

    static double PeakOf(double[] side)
    {
        double peak = 0;
        foreach (double value in side) peak = Math.Max(peak, Math.Abs(value));
        return peak;
    }
}
