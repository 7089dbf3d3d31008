/// An effect that shows later. Times are in seconds.
public sealed class ReserveEffect
{
    public GameEffectType effectType;
    public Vector3 position;

    /// Of floating texts.
    public string? msg;

    public float effectDelay, playTime, passedTime;
}
