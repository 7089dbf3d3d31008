using System.Runtime.Intrinsics;

namespace Content.Sounds;

/// Struck and plucked things. A body rings in modes, each with its own pitch and its own time to die away.
static class Bodies
{
    static readonly Dictionary<string, double[]> Ratios = new()
    {
        ["bar"] = [1, 2.756, 5.404, 8.933, 13.34, 18.64],                                        // lies free: hinge, pipe, bone
        ["tuned"] = [1, 4, 9.9, 17, 26],                                                         // cut to sound in tune: marimba, music box
        ["reed"] = [1, 6.267, 17.55, 34.4],                                                      // held at one end: tooth of a comb, ruler
        ["skin"] = [1, 1.594, 2.136, 2.296, 2.653, 2.918, 3.156, 3.5, 3.6, 4.06, 4.6, 5.13],
        ["kettle"] = [1, 1.5, 1.98, 2.44, 2.9, 3.3],
        ["disc"] = [1, 1.73, 2.328, 3.91, 4.11, 6.3, 6.71, 8.8, 9.6],                            // coin, lid, dish
        ["glass"] = [1, 2.83, 5.42, 8.77, 12.9, 17.7],
        ["bell"] = [0.5, 1, 1.19, 1.505, 2, 2.51, 2.66, 3.01, 4.17, 5.43, 6.8]
    };

    public static readonly string[] Kinds = [.. Ratios.Keys, "panel", "sheet", "string"];

    /// How a body is struck and what it is made of. Loss names the material: a mode rings for 2.2 / (loss × frequency) seconds.
    /// Without one all ring for Decay seconds, higher ones less by the power Damp. Hard is the contact in milliseconds: the
    /// shorter, the brighter. Split doubles each mode a little apart, so that it beats as metal does.
    public readonly record struct Blow(int Count, double Decay, double Damp, double Loss, double Hard, double Split);

    readonly record struct Mode(double A, double B, double Force, int End);

    public static double[] Struck(int length, string kind, double hertz, Blow blow, Chance chance)
    {
        int contact = Math.Max(2, Signal.Samples(blow.Hard / 1000));
        var modes = new List<Mode>();
        foreach (var (ratio, weight) in Partials(kind, blow.Count, chance))
            for (int twin = blow.Split > 0 ? -1 : 0; twin <= 1; twin += 2)
            {
                double pitch = hertz * ratio * (1 + blow.Split / 2 * twin * (blow.Split > 0 ? chance.Next() : 0));
                if (pitch > 19000) break;
                double ring = Math.Min(blow.Decay, blow.Loss > 0 ? 2.2 / (blow.Loss * pitch) : blow.Decay * Math.Pow(ratio, -blow.Damp));
                double keep = Math.Exp(-6.91 / (ring * Signal.Rate)), turn = 2 * Math.PI * pitch / Signal.Rate;
                double force = weight * Math.Sin(turn) * (blow.Split > 0 ? 0.6 : 1) * 2 / contact;
                modes.Add(new(2 * keep * Math.Cos(turn), -keep * keep, force, Math.Min(length, contact + Signal.Samples(ring * 1.3))));
            }
        var push = new double[contact];
        for (int i = 0; i < contact; i++) push[i] = 0.5 - 0.5 * Math.Cos(2 * Math.PI * i / contact);
        return Ring(length, modes, push);
    }

    /// A burst one period long runs round a loop that dulls it. Place: where along the string.
    public static double[] Plucked(int length, double hertz, double decay, double bright, double place, Chance chance)
    {
        double soft = 0.5 * (1 - bright), period = Signal.Rate / hertz - soft - 0.5;
        int size = Math.Max(2, (int)period), away = Math.Max(1, (int)(place * size));
        double part = period - size + 0.5, tune = (1 - part) / (1 + part); // an all-pass makes up for the part below one sample
        double[] burst = new double[size], line = new double[size], result = new double[length];
        double low = 0, last = 0, tuned = 0, before = 0, keep = Math.Pow(10, -3 / (hertz * decay));
        for (int i = 0; i < size; i++) burst[i] = low += (chance.Both() - low) * (0.15 + 0.85 * bright);
        for (int i = 0; i < size; i++) line[i] = burst[i] - burst[(i + size - away) % size];
        for (int i = 0, at = 0; i < length; i++, at = at + 1 == size ? 0 : at + 1)
        {
            double now = line[at], dull = keep * ((1 - soft) * now + soft * last);
            tuned = tune * dull + before - tune * tuned;
            last = now;
            before = dull;
            line[at] = tuned;
            result[i] = now;
        }
        return result;
    }

    /// Four modes at a time, the longest first: this is where most of a build's time goes.
    static double[] Ring(int length, List<Mode> modes, double[] push)
    {
        var result = new double[length];
        modes.Sort(static (a, b) => b.End.CompareTo(a.End));
        while (modes.Count % 4 != 0) modes.Add(default);
        for (int k = 0; k < modes.Count; k += 4)
        {
            var (m, n, o, p) = (modes[k], modes[k + 1], modes[k + 2], modes[k + 3]);
            Vector256<double> a = Vector256.Create(m.A, n.A, o.A, p.A), b = Vector256.Create(m.B, n.B, o.B, p.B);
            Vector256<double> force = Vector256.Create(m.Force, n.Force, o.Force, p.Force), one = default, two = default;
            for (int i = 0; i < m.End; i++)
            {
                var now = a * one + b * two;
                if (i < push.Length) now += force * push[i];
                (two, one) = (one, now);
                result[i] += Vector256.Sum(now);
            }
        }
        return result;
    }

    static IEnumerable<(double Ratio, double Weight)> Partials(string kind, int count, Chance chance)
    {
        double x = 0.2 + 0.3 * chance.Next(), y = 0.2 + 0.3 * chance.Next(); // each take is struck in another place
        if (kind is "panel" or "sheet") return Plate(kind == "panel" ? 1.7 : 2.6, count, x, y, chance);
        if (kind == "string")
            return Enumerable.Range(1, count).Select(k => (k * Math.Sqrt(1 + 0.0004 * k * k), Math.Sin(Math.PI * k * (0.13 + 0.05 * x)) * 1.6 / k));
        return Ratios[kind].Take(count).Select((ratio, i) => (ratio, (i == 0 ? 1 : 0.55 + 0.9 * chance.Next()) / Math.Sqrt(ratio)));
    }

    /// Boards and sheets have far too many modes: all of the low ones, then ever fewer, each for its neighbours.
    static List<(double, double)> Plate(double shape, int count, double x, double y, Chance chance)
    {
        var all = new List<(double Ratio, double Weight)>();
        for (int m = 1; m <= 30; m++)
            for (int n = 1; n <= 30; n++)
                if ((m * m + n * n * shape) / (1 + shape) is < 300 and var ratio)
                    all.Add((ratio, Math.Sin(Math.PI * m * x) * Math.Sin(Math.PI * n * y)));
        all.Sort(static (a, b) => a.Ratio.CompareTo(b.Ratio));
        var chosen = new List<(double, double)>();
        for (double i = 0, step = 1; i < all.Count; i += step = Math.Max(1, 6 * i / count))
            chosen.Add((all[(int)i].Ratio * (1 + 0.03 * chance.Both()), Math.Sqrt(all[(int)i].Ratio * step) * all[(int)i].Weight));
        return chosen;
    }
}
