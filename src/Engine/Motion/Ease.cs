namespace Engine;

/// How a movement spends its time. OutQuad, quick first and gentle at the end, holds unless another is asked for.
public enum Ease
{
    OutQuad, Linear, InQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InSine, OutSine, InOutSine, InBack, OutBack, InOutBack, OutBounce
}

public static class Easing
{
    /// How far Back goes past its end: a tenth of the way.
    const double Past = 1.70158;

    /// The part of the way done after a part of the time, both from 0 to 1.
    public static double At(this Ease ease, double t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.OutQuad => t * (2 - t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => Turned(Ease.InCubic, t),
        Ease.InSine => 1 - Math.Cos(t * Math.PI / 2),
        Ease.OutSine => Math.Sin(t * Math.PI / 2),
        Ease.InOutSine => (1 - Math.Cos(t * Math.PI)) / 2,
        Ease.InBack => t * t * ((Past + 1) * t - Past),
        Ease.OutBack => Turned(Ease.InBack, t),
        Ease.OutBounce => Bounce(t),
        Ease.InOutQuad => Both(Ease.InQuad, t),
        Ease.InOutCubic => Both(Ease.InCubic, t),
        Ease.InOutBack => Both(Ease.InBack, t),
        _ => t
    };

    static double Turned(Ease ease, double t) => 1 - ease.At(1 - t);

    static double Both(Ease ease, double t) => t < 0.5 ? ease.At(2 * t) / 2 : 1 - ease.At(2 - 2 * t) / 2;

    /// Four arcs, each falling from a quarter of the height before.
    static double Bounce(double t)
    {
        const double fall = 7.5625, unit = 2.75;
        if (t < 1 / unit) return fall * t * t;
        var (middle, height) = t < 2 / unit ? (1.5, 0.75) : t < 2.5 / unit ? (2.25, 0.9375) : (2.625, 0.984375);
        t -= middle / unit;
        return fall * t * t + height;
    }
}
