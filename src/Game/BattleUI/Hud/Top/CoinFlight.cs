/// A coin or pill on its way to its counter, which jumps when it arrives.
public sealed class CoinFlight : Component
{
    /// Seconds of the way, and the units by which it is thrown up.
    public float seconds = 0.45f, arc = 120;

    /// How much larger the counter gets.
    public Vector3 strength = new(0.12f, 0.12f, 0);

    Action? onComplete;
    Vector2 from;
    SceneObject counter = null!;
    float passed;

    /// Its first part is its picture: there it ends.
    public void Play(Vector2 from, SceneObject counter, Action complete)
    {
        (this.from, this.counter, onComplete, passed) = (from, counter, complete, 0);
        Object.WorldPosition = new(from, 0);
    }

    protected override void Frame()
    {
        if (onComplete == null) return;
        passed += App.Clock.Delta;
        float part = Math.Clamp(passed / seconds, 0, 1), eased = part * part * (3 - 2 * part);
        var end = counter.Children[0].WorldPosition;
        // First up, and then there.
        var above = from + new Vector2(0, arc);
        Object.WorldPosition = new(Vector2.Lerp(Vector2.Lerp(from, above, eased), Vector2.Lerp(above, new(end.X, end.Y), eased), eased), 0);
        if (part < 1) return;
        if (!App.Tweens.IsChanging(counter)) App.Tweens.Punch(counter, strength, 0.2f, vibrato: 3);
        var done = onComplete;
        onComplete = null;
        done();
    }

    protected override void Destroyed() => onComplete = null;
}
