namespace Engine;

/// A thing that was thrown: it flies, falls and turns, and meets nothing. In units of its parent, so also on a canvas.
public sealed class Flight : Component
{
    [Saved] Vector2 gravity = new(0, -9.8f);
    [Saved] bool still;

    public Vector2 Gravity { get => gravity; set => gravity = value; }

    /// Stays where it is, with the velocity that it has.
    public bool Still { get => still; set => still = value; }

    /// Units a second.
    public Vector2 Velocity { get; set; }

    /// Degrees a second, counter-clockwise.
    public float Spin { get; set; }

    protected override void FixedFrame()
    {
        if (still) return;
        float delta = App.Clock.Delta;
        Velocity += gravity * delta;
        Object.Position += new Vector3(Velocity * delta, 0);
        Object.Angle += Spin * delta;
    }

    /// A force for one fixed step, on a mass of 1, and a torque with it.
    public void Push(Vector2 force, float torque = 0)
    {
        Velocity += force * (float)Clock.FixedStep;
        Spin += torque * (float)Clock.FixedStep;
    }
}
