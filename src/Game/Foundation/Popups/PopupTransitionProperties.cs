namespace ZP.Game.Common;

/// How popups appear.
[Saved]
public sealed class PopupTransitionProperties
{
    /// Seconds.
    public float duration = 0.2f;

    /// Part by which it grows at first.
    public Vector3 punch = new(0.2f);

    public int vibrator = 4;
    public float elasticity = 1;

    /// Units from its resting place to where the slide starts.
    public Vector2 slideUp = new(0, 100);
}
