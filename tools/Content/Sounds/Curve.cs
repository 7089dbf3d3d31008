using System.Globalization;
using System.Text.RegularExpressions;

namespace Content.Sounds;

/// A value that moves: "900>300@.05>200" starts at 900, is 300 after .05 s and 200 at the end; "@-.1" counts from the end.
/// "2f" is twice the note's pitch, "3000v" is times its force. "?.1" is up to 10 % off by chance, once a take. After the
/// points, "~.01,5" is a vibrato of 1 % five times a second, and "%.2,9" wanders by 20 % nine times a second.
sealed partial class Curve
{
    /// To 60 dB less: how far "1>0" dies away.
    const double Dying = -6.908;

    readonly List<Point> points = [];
    readonly List<Motion> motions = [];

    readonly record struct Point(double Value, bool Pitch, bool Force, double Chance, double? At);
    readonly record struct Motion(bool Vibrato, double Depth, double Rate);

    /// The same all the time, so that one value says it all.
    public bool IsStill => points.Count == 1 && motions.Count == 0;

    public Curve(string text, int line)
    {
        if (Whole().Match(text) is not { Success: true } whole)
            throw new FaultyTextException(line, $"expected a value such as 900>300@.05 instead of '{text}'");
        foreach (Capture point in whole.Groups["point"].Captures)
        {
            var part = OnePoint().Match(point.Value);
            string value = part.Groups["value"].Value, units = part.Groups["units"].Value;
            points.Add(new(value == "" ? 1 : Number(value), units.Contains('f'), units.Contains('v'),
                part.Groups["chance"].Success ? Number(part.Groups["chance"].Value) : 0,
                part.Groups["at"].Success ? Number(part.Groups["at"].Value) : null));
        }
        foreach (Capture motion in whole.Groups["motion"].Captures)
        {
            string[] numbers = motion.Value[1..].Split(',');
            motions.Add(new(motion.Value[0] == '~', Number(numbers[0]), Number(numbers[1])));
        }
    }

    /// Its beginning: for what cannot move.
    public double Value(Note note)
    {
        double value = ValueOf(points[0], note);
        return note.Path != null && points[0].Pitch ? value * note.Path[0] : value;
    }

    public double[] Render(int length, Note note)
    {
        var result = new double[length];
        var values = points.ConvertAll(point => ValueOf(point, note));
        var places = Places(length);
        int last = points.Count - 1;
        Array.Fill(result, values[0], 0, Math.Clamp(places[0], 0, length));
        for (int k = 0; k < last; k++) Segment(result, places[k], places[k + 1], values[k], values[k + 1]);
        int end = Math.Clamp(places[last], 0, length);
        Array.Fill(result, values[last], end, length - end);
        if (note.Path != null && points[0].Pitch)
            for (int i = 0; i < length; i++) result[i] *= note.Path[Math.Min(i, note.Path.Length - 1)];
        foreach (var motion in motions) Move(result, motion, note.Chance);
        return result;
    }

    /// With a path, the path is the pitch.
    static double ValueOf(Point point, Note note)
    {
        double value = point.Value;
        if (point.Force) value *= note.Force;
        if (point.Pitch) value *= note.Path == null ? note.Hertz : 1;
        return point.Chance > 0 ? value * (1 + point.Chance * note.Chance.Both()) : value;
    }

    int[] Places(int length)
    {
        var places = new int[points.Count];
        for (int k = 0; k < places.Length; k++)
            places[k] = points[k].At switch
            {
                null when k == 0 => 0,
                null when k == places.Length - 1 => length,
                null => (places[k - 1] + length) / 2,
                < 0 and double at => Math.Max(0, length + Signal.Samples(at)),
                double at => Signal.Samples(at)
            };
        return places;
    }

    /// Between two positive values by equal ratios, as ears count; to nothing as things die away; else in a straight line.
    static void Segment(double[] into, int from, int to, double first, double last)
    {
        double steps = to - from, ratio = first > 0 && last > 0 ? Math.Pow(last / first, 1 / steps) : Math.Exp(Dying / steps), now = 1;
        for (int i = from, end = Math.Min(to, into.Length); i < end; i++, now *= ratio)
            into[i] = first > 0 && last > 0 ? first * now
                : first > 0 && last == 0 ? first * (now - 0.001) / 0.999
                : first + (last - first) * (i - from) / steps;
    }

    static void Move(double[] values, Motion motion, Chance chance)
    {
        double phase = chance.Next(), from = chance.Both(), to = chance.Both(), way = 0, step = motion.Rate / Signal.Rate;
        for (int i = 0; i < values.Length; i++)
        {
            way += step;
            if (way >= 1) (way, from, to) = (way - 1, to, chance.Both());
            // A player's vibrato sets in after the note.
            double bend = motion.Vibrato ? Math.Sin(2 * Math.PI * (phase + i * step)) * Math.Min(1, i / (0.25 * Signal.Rate))
                : from + (to - from) * way * way * (3 - 2 * way);
            values[i] *= 1 + motion.Depth * bend;
        }
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    const string Positive = @"(\d+\.?\d*|\.\d+)";
    const string PointText = $@"(?=[^>~%])(?<value>-?{Positive})?(?<units>[fv]*)(\?(?<chance>{Positive}))?(@(?<at>-?{Positive}))?";

    [GeneratedRegex($@"^(?<point>{PointText})(>(?<point>{PointText}))*(?<motion>[~%]{Positive},{Positive})*$")]
    private static partial Regex Whole();

    [GeneratedRegex($"^{PointText}$")]
    private static partial Regex OnePoint();
}
