/// A label that is tossed off the screen when something grows.
public sealed class UICharacterLevelUpLabel : Component
{
    /// Units below its place at which it is gone.
    const float Gone = -3000;

    public Flight rigidBody;
    public Text txtLabel;

    /// Units a second.
    public float velocityXmin = -2, velocityXmax = 2, velocityYmin, velocityYmax;

    /// Torques of one step: 50 are a degree a second.
    public float rotateMin, rotateMax;

    public string text { get => txtLabel.Value; set => txtLabel.Value = value; }

    protected override void Frame()
    {
        if (Object.Position.Y < Gone) Object.Active = false;
    }

    public void Play(SceneObject baseObject)
    {
        Object.WorldPosition = baseObject.WorldPosition;
        Object.Angle = 0;
        rigidBody.Still = true;
        rigidBody.Object.Active = true;
        rigidBody.Still = false;
        rigidBody.Velocity = new(Between(velocityXmin, velocityXmax), Between(velocityYmin, velocityYmax));
        rigidBody.Spin = 0;
        rigidBody.Push(Vector2.Zero, Between(rotateMin, rotateMax));
    }

    public void Stop()
    {
        App.Tweens.StopAll(rigidBody.Object);
        rigidBody.Object.Active = false;
    }

    static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();
}
