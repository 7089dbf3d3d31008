namespace Engine;

/// A value on its way to another.
struct Fade(float value)
{
    float speed;

    public float Value { get; private set; } = value;
    public float Target { get; private set; } = value;

    public void To(float target, float seconds)
    {
        Target = target;
        if (seconds <= 0) Value = target;
        speed = seconds <= 0 ? 0 : Math.Abs(target - Value) / seconds;
    }

    public void Move(float seconds)
    {
        float way = Target - Value, step = speed * seconds;
        Value = Math.Abs(way) <= step + (float)Clock.Rounding ? Target : Value + Math.Sign(way) * step;
    }
}
