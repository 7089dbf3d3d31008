/// Lets somebody look where he goes: who walks or strikes upwards shows his back, and whoever strikes lunges at what he hits.
/// Nothing but the picture moves.
public sealed class Posture : Component
{
    /// Tiles a frame: who moves less stands.
    const float Least = 0.004f;

    /// How far a blow carries its body, by its part of the clip. It lands at half of it.
    static readonly (float At, float Tiles)[] lunge = [(0, 0), (0.35f, -0.05f), (0.5f, 0.2f), (1, 0)];

    UnitObject? unit;
    UnitData looks = null!;
    Figure? figure;
    ClipPlayer? player;
    Vector3 home;
    Vector2 last, way;

    protected override void Started()
    {
        looks = Object.Get<UnitData>();
        (figure, player) = (looks.unitObject.Find<Figure>(), looks.unitObject.Find<ClipPlayer>());
        unit = Object.FindAbove<UnitObject>();
        (home, last) = (looks.unitObject.Position, Flat(Object.WorldPosition));
    }

    protected override void LateFrame()
    {
        if (figure == null || player == null || unit == null) return;
        var now = Flat(unit.Object.WorldPosition);
        var step = now - last;
        last = now;
        bool strikes = player.Playing == "Attack";
        if (looks.animationController?.AnimationState == UnitState.Sleep) way = default;
        else if (strikes && unit.battle?.FindObject(unit.ActionTarget) is { } target) way = Direction(Flat(target.Object.WorldPosition) - now);
        else if (step.Length() > Least) way = Direction(step);
        figure.Turned = way.Y > MathF.Abs(way.X);
        looks.unitObject.Position = home + (strikes ? new Vector3(way * Reach(player.Progress), 0) : default);
    }

    static float Reach(float part)
    {
        int next = 1;
        while (next < lunge.Length - 1 && lunge[next].At < part) next++;
        var (from, to) = (lunge[next - 1], lunge[next]);
        return from.Tiles + (to.Tiles - from.Tiles) * Math.Clamp((part - from.At) / (to.At - from.At), 0, 1);
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    static Vector2 Direction(Vector2 way) => way == default ? default : Vector2.Normalize(way);
}
