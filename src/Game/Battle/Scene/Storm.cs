/// Far lightning: now and then all lights up twice, softly, so that nobody is dazzled.
public sealed class Storm : Component
{
    /// Seconds of a span with one lightning at most, the part of them that have one, and how bright it is.
    const double Span = 7;
    const float Often = 0.5f, Strongest = 0.5f;

    /// Seconds in which a flash fades, and when the second one comes.
    const double Fades = 0.5, Again = 0.22;

    protected override void Frame()
    {
        double time = App.Clock.Now / Span;
        int span = (int)time;
        double since = (time - span) * Span - 1;
        Object.Get<Light>().Intensity = Chance.At((int)Serial, span) > Often ? 0 : Strongest * MathF.Max(Glow(since), 0.6f * Glow(since - Again));
    }

    static float Glow(double since) => since is < 0 or > Fades ? 0 : (float)((1 - since / Fades) * (1 - since / Fades));
}
