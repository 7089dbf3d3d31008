/// A round glass full of balls that fall, roll and push each other. In units of its own object, whose middle is the glass's.
public sealed class CapsuleDrum : Component
{
    /// Times that overlaps are mended in a step, and steps in a fixed one.
    const int Passes = 6, Parts = 2;

    /// Part of its speed that a ball keeps over a second of rolling.
    const float Rolls = 0.35f;

    /// Units of glass, and of a ball.
    public float radius = 210, ballRadius = 40;

    /// Units a second, each second.
    public float gravity = 2600;

    /// Fastest, in units a second: nothing may jump through another.
    public float limit = 1500;

    readonly List<UIRouletteBall> balls = [];
    readonly List<Vector2> before = [];

    protected override void FixedFrame()
    {
        balls.Clear();
        foreach (var one in Object.Children)
            if (one.Active && one.Own<UIRouletteBall>() is { } ball) balls.Add(ball);
        float delta = App.Clock.Delta / Parts;
        for (int part = 0; part < Parts; part++) Move(delta);
    }

    /// Each goes where it wants, then all make room for each other, and the way that is left is their speed.
    void Move(float delta)
    {
        float keeps = MathF.Pow(Rolls, delta);
        before.Clear();
        foreach (var ball in balls)
        {
            var at = PlaceOf(ball);
            before.Add(at);
            ball.velocity = new(ball.velocity.X, ball.velocity.Y - gravity * delta);
            if (ball.velocity.Length() > limit) ball.velocity *= limit / ball.velocity.Length();
            Put(ball, at + ball.velocity * delta);
        }
        for (int pass = 0; pass < Passes; pass++) MakeRoom();
        for (int i = 0; i < balls.Count; i++)
        {
            var way = PlaceOf(balls[i]) - before[i];
            balls[i].velocity = way / delta * keeps;
            // It rolls, and being heavier below it rights itself.
            float lean = MathF.IEEERemainder(balls[i].Object.Angle - way.X / ballRadius * (180 / MathF.PI), 360);
            balls[i].Object.Angle = lean * MathF.Exp(-delta * 3);
        }
    }

    void MakeRoom()
    {
        for (int i = 0; i < balls.Count; i++)
        {
            var at = PlaceOf(balls[i]);
            for (int j = i + 1; j < balls.Count; j++)
            {
                var other = PlaceOf(balls[j]);
                var apart = other - at;
                float far = apart.Length(), missing = ballRadius * 2 - far;
                if (missing <= 0) continue;
                var push = (far > 0.01f ? apart / far : Vector2.UnitX) * (missing / 2);
                at -= push;
                Put(balls[j], other + push);
            }
            float way = at.Length(), room = radius - ballRadius;
            Put(balls[i], way > room ? at * (room / way) : at);
        }
    }

    static Vector2 PlaceOf(UIRouletteBall ball) => new(ball.Object.Position.X, ball.Object.Position.Y);

    static void Put(UIRouletteBall ball, Vector2 place) => ball.Object.Position = new(place, 0);
}
