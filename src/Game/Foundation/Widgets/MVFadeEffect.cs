namespace Morvale.Effects;

/// A value that rises, holds and falls, again and again.
[Saved]
public sealed class MVFadeEffect
{
    public float minValue, maxValue = 1;
    public bool reverse, effectOn = true;

    /// Seconds. Each round begins with the delay.
    public float currentTime, durationTime = 2, delay;

    /// Parts of the duration: up to here it rises, and from here on it falls.
    public float fadeInRatio = 0.3f, fadeOutRatio = 0.7f;

    /// All effects with this go in step.
    public bool useGlobalTime;

    /// The result.
    public float alpha = 1;

    public bool isOn() => effectOn;

    public void On()
    {
        if (effectOn) return;
        (effectOn, currentTime) = (true, 0);
        alpha = reverse ? minValue : maxValue;
    }

    public void Off()
    {
        effectOn = false;
        alpha = reverse ? maxValue : minValue;
    }

    public void Update(float deltaTime)
    {
        if (!effectOn) return;
        double now = useGlobalTime ? App.Current.Clock.Real : currentTime + deltaTime;
        currentTime = (float)(now % (durationTime + delay));
        float value = minValue + Height(Math.Clamp((currentTime - delay) / durationTime, 0, 1)) * (maxValue - minValue);
        alpha = reverse ? 1 - value : value;
    }

    /// From 0 to 1. A ratio of 0 or 1 leaves that slope out.
    float Height(float part) =>
        part <= fadeInRatio && fadeInRatio > 0 ? part / fadeInRatio
        : part >= fadeOutRatio && fadeOutRatio < 1 ? 1 - (part - fadeOutRatio) / (1 - fadeOutRatio)
        : 1;
}

/// Lets a picture fade by an effect.
public sealed class MVFadeEffector : Component
{
    public Picture target;
    public MVFadeEffect value = new();

    protected override void Frame()
    {
        value.Update(App.Clock.Delta);
        target.Colour = target.Colour with { A = value.alpha };
    }
}

/// Turns its object evenly.
public sealed class MVRotateEffect : Component
{
    /// Counter-clockwise.
    public float degreePerSec = 120;

    protected override void Frame() => Object.Angle += App.Clock.Delta * degreePerSec;
}
