namespace Engine;

/// A round body that walks and slides along what blocks it. Whoever steers it sets its velocity in every frame.
public sealed class Body : Component
{
    /// More than any map is wide, in tiles: what wants to go further in one step goes no further.
    const float Furthest = 1000;

    /// Tiles beside an opening from which one who walks straight at its edge still finds in.
    const float Grace = 0.4f;

    [Saved] float radius = 0.3f;
    [Saved] TileMap? walls;

    /// Tiles.
    public float Radius { get => radius; set => radius = value; }

    /// Its blocking tiles are solid.
    public TileMap? Walls { get => walls; set => walls = value; }

    /// What is solid beside them, by its tile. Whoever stands in it already gets out.
    public Func<int, int, bool>? Obstacles { get; set; }

    /// Tiles a second.
    public Vector2 Velocity { get; set; }

    protected override void FixedFrame()
    {
        if (Velocity == default) return;
        var from = Object.WorldPosition;
        Object.WorldPosition = new(Move(new(from.X, from.Y), Velocity * App.Clock.Delta), from.Z);
    }

    /// Where it ends on its way. In steps of less than its radius, so that it passes through nothing, however fast.
    public Vector2 Move(Vector2 from, Vector2 way)
    {
        float far = way.Length();
        if (walls == null || far == 0 || !float.IsFinite(far)) return float.IsFinite(far) ? from + way : from;
        if (far > Furthest) (way, far) = (way * (Furthest / far), Furthest);
        int steps = (int)MathF.Ceiling(far / (radius * 0.5f));
        var corner = walls.Object.World.Translation;
        var place = from - corner;
        for (int i = 0; i < steps; i++)
        {
            var next = PushOut(place + way / steps);
            bool isStopped = Vector2.Distance(next, place) < far / steps / 4;
            place = isStopped && Aside(place, way) is { } side ? PushOut(place + side * (far / steps)) : next;
        }
        return place + corner;
    }

    /// A wall stops it: the way along that wall into an opening close by.
    Vector2? Aside(Vector2 place, Vector2 way)
    {
        bool upright = MathF.Abs(way.Y) > MathF.Abs(way.X);
        var ahead = upright ? new Vector2(0, MathF.Sign(way.Y)) : new(MathF.Sign(way.X), 0);
        var along = upright ? Vector2.UnitX : Vector2.UnitY;
        float within = Vector2.Dot(place, along) - MathF.Floor(Vector2.Dot(place, along));
        var near = within < 0.5f ? -along : along;
        if (IsOpen(place + ahead)) return -near;
        return MathF.Min(within, 1 - within) <= Grace && IsOpen(place + near) && IsOpen(place + near + ahead) ? near : null;
    }

    bool IsOpen(Vector2 place) => !Blocks((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));

    bool Blocks(int x, int y) => walls![x, y] is { blocks: true } || Obstacles?.Invoke(x, y) == true;

    /// The deepest contact first: then the joints of a straight wall do not catch it.
    Vector2 PushOut(Vector2 place)
    {
        for (int times = 0; times < 4; times++)
        {
            const float touch = 1e-5f;
            float nearest = radius - touch;
            var contact = place;
            for (int y = (int)MathF.Floor(place.Y - radius); y <= (int)MathF.Floor(place.Y + radius); y++)
                for (int x = (int)MathF.Floor(place.X - radius); x <= (int)MathF.Floor(place.X + radius); x++)
                {
                    if (!Blocks(x, y)) continue;
                    var point = Vector2.Clamp(place, new(x, y), new(x + 1, y + 1));
                    float far = Vector2.Distance(place, point);
                    if (far > 0 && far < nearest) (nearest, contact) = (far, point);
                }
            if (contact == place) break;
            place = contact + (place - contact) * (radius / nearest);
        }
        return place;
    }
}
