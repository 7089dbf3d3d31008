namespace Content.Sounds;

/// Changes the sound of a layer on its way.
delegate Signal Stage(Signal signal, Note note);

/// What a patch can do with a sound.
static class Stages
{
    public static Stage Read(Words words)
    {
        string kind = words.Next("a stage such as lp, amp or gain");
        Stage stage = kind switch
        {
            "lp" or "hp" or "bp" or "notch" or "eq" => Filtered(kind, words),
            "amp" => Shaped(words.NextCurve("a loudness such as 1>0")),
            "gain" => Scaled(Signal.Gain(Number(words, "decibels"))),
            "drive" => Driven(Number(words, "an amount")),
            "ring" => Rung(words.NextCurve("a frequency"), Number(words, "how much", 1)),
            "comb" => Combed(words.NextCurve("a frequency"), Number(words, "feedback", 0.6)),
            "wide" => Widened(Number(words, "milliseconds", 8) / 1000, Number(words, "turns a second", 0.6)),
            _ => throw words.Fault($"there is no stage '{kind}'")
        };
        words.End();
        return stage;
    }

    static Stage Filtered(string kind, Words words)
    {
        var frequency = words.NextCurve("a frequency");
        double q = Number(words, "sharpness", 0.707), decibels = Number(words, "decibels", 0);
        return (signal, note) =>
        {
            double[] hertz = frequency.IsStill ? [frequency.Value(note)] : frequency.Render(signal.Length, note);
            return signal.Each(side => Filter.Apply(side, kind, hertz, q, decibels));
        };
    }

    static Stage Shaped(Curve shape) => (signal, note) =>
    {
        var gain = shape.Render(signal.Length, note);
        return signal.Each(side => { for (int i = 0; i < side.Length; i++) side[i] *= gain[i]; });
    };

    static Stage Scaled(double gain) => (signal, _) => signal.Scale(gain);

    /// Saturation: tanh, by the slope of its area between two samples, which does not fold back.
    static Stage Driven(double amount) => (signal, _) => signal.Each(side =>
    {
        double last = 0, lastArea = Area(0), even = 1 / Math.Tanh(Math.Max(amount, 0.5));
        for (int i = 0; i < side.Length; i++)
        {
            double now = side[i] * amount, area = Area(now), step = now - last;
            side[i] = even * (Math.Abs(step) > 1e-5 ? (area - lastArea) / step : Math.Tanh((now + last) / 2));
            (last, lastArea) = (now, area);
        }

        static double Area(double value) => Math.Abs(value) + Math.Log(1 + Math.Exp(-2 * Math.Abs(value)));
    });

    /// Beats against another tone: machines, sparks, screams.
    static Stage Rung(Curve frequency, double part) => (signal, note) =>
    {
        var hertz = frequency.Render(signal.Length, note);
        return signal.Each(side =>
        {
            double phase = 0;
            for (int i = 0; i < side.Length; i++)
            {
                phase += hertz[i] / Signal.Rate;
                side[i] *= 1 - part + part * Math.Sin(2 * Math.PI * phase);
            }
        });
    };

    static Stage Combed(Curve frequency, double feedback) => (signal, note) =>
    {
        var hertz = frequency.Render(signal.Length, note);
        return signal.Each(side => Delay(side, i => 1 / hertz[i], 0.5, feedback));
    };

    /// The same sound on both sides, each gently out of tune with the other.
    static Stage Widened(double seconds, double rate) => (signal, _) =>
    {
        double turn = rate * 2 * Math.PI / Signal.Rate;
        double[] left = [.. signal.Middle()], right = [.. left];
        Delay(left, i => seconds * (1 + 0.25 * Math.Sin(turn * i)), 0.5, 0);
        Delay(right, i => seconds * (1.3 - 0.25 * Math.Sin(turn * 1.1 * i)), 0.5, 0);
        return new(left, right);
    };

    /// Adds what was heard so many seconds before; the line is read between its samples.
    static void Delay(double[] x, Func<int, double> seconds, double part, double feedback)
    {
        const int mask = (1 << 13) - 1; // 0.19 s
        var line = new double[mask + 1];
        double dull = 0;
        for (int i = 0; i < x.Length; i++)
        {
            double at = i - Math.Clamp(seconds(i) * Signal.Rate, 1, mask - 1);
            int k = (int)Math.Floor(at);
            double before = k < 0 ? 0 : line[k & mask] + (line[(k + 1) & mask] - line[k & mask]) * (at - k);
            dull += (before - dull) * 0.75;
            line[i & mask] = x[i] + dull * feedback;
            x[i] += before * part;
        }
    }

    static double Number(Words words, string expected) => words.Number(words.Next(expected));

    static double Number(Words words, string what, double otherwise) => words.IsEmpty ? otherwise : Number(words, what);
}
