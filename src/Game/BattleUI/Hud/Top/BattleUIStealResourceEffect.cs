/// What was stolen falls off its counter.
public sealed class BattleUIStealResourceEffect : Component
{
    /// Units a second.
    public float velocityXmin = -2, velocityXmax = 2, velocityYmin, velocityYmax;

    /// Degrees a second, counter-clockwise.
    public float rotateMin, rotateMax;

    /// Units below its start at which it is gone.
    public float moveDistance = 100;

    public Flight rigidBody;
    public Text label;

    Action? onComplete;
    float startY;

    public void Play(Vector3 position, string text, Action complete)
    {
        Object.WorldPosition = position;
        Object.Angle = 0;
        label.Value = text;
        (onComplete, startY) = (complete, Object.Position.Y);
        var chance = Random.Shared;
        rigidBody.Still = false;
        rigidBody.Velocity = new(Between(velocityXmin, velocityXmax), Between(velocityYmin, velocityYmax));
        rigidBody.Spin = Between(rotateMin, rotateMax);

        float Between(float from, float to) => from + (to - from) * chance.NextSingle();
    }

    protected override void Frame()
    {
        if (onComplete == null || startY - Object.Position.Y <= moveDistance) return;
        var done = onComplete;
        onComplete = null;
        done();
    }

    protected override void Destroyed() => onComplete = null;
}
