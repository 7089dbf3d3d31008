namespace Content.Sounds;

/// How often a layer sounds. "bounce 7 .2 .7": 7 hits, .2 s to the second, and each gap and energy .7 of the last.
/// "scatter 9 .4 .2": 9 hits within .4 s, each up to 20 % off the pitch.
sealed record Repeat(bool Bounces, int Count, double Seconds, double Part)
{
    public static readonly Repeat Once = new(true, 1, 0, 1);

    public static Repeat Read(Words words)
    {
        bool bounces = words.Next("bounce or scatter") == "bounce";
        double count = words.Number(words.Next("how many hits")), seconds = words.Number(words.Next("seconds"));
        var repeat = new Repeat(bounces, (int)count, seconds, words.Number(words.Next(bounces ? "the part that each keeps" : "how far off the pitch")));
        words.End();
        return repeat;
    }

    public IEnumerable<(double At, double Gain, double Bend)> Hits(Chance chance)
    {
        double at = 0, gap = Seconds, gain = 1;
        for (int k = 0; k < Count; k++)
            if (!Bounces)
            {
                double late = k == 0 ? 0 : Math.Pow(chance.Next(), 1.5);
                yield return (late * Seconds, (1 - 0.75 * late) * (0.5 + 0.5 * chance.Next()), 1 + Part * chance.Both());
            }
            else
            {
                yield return (at, gain, Count == 1 ? 1 : 1 + 0.015 * chance.Both());
                (at, gap, gain) = (at + gap, gap * Part, gain * Math.Sqrt(Part));
            }
    }
}
