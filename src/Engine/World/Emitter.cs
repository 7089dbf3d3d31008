namespace Engine;

/// How particles are born and what becomes of them. Lengths are tiles, or units of the canvas;
/// pairs are the least and the most.
public sealed record Emitter
{
    /// A soft spot of light or dust where there is none.
    public Sprite? Sprite { get; init; }

    /// Born at once, and then so many a second for so many seconds.
    public int Burst { get; init; }
    public float Rate { get; init; }
    public float Seconds { get; init; } = float.PositiveInfinity;

    /// Seconds that each lives.
    public Vector2 Life { get; init; } = new(0.5f, 0.8f);

    /// Units a second, in a direction in degrees, missed by up to half the spread.
    public Vector2 Speed { get; init; }
    public float Angle { get; init; } = 90;
    public float Spread { get; init; } = 360;

    /// Change of speed a second, and the part of it that the air takes, of their spin as well.
    public Vector2 Gravity { get; init; }
    public float Drag { get; init; }

    /// Radius around the object in which they are born.
    public float Around { get; init; }

    /// Size at birth and at the end; as parts of the drawing's own.
    public Vector2 Size { get; init; } = Vector2.One;

    /// Degrees a second.
    public Vector2 Spin { get; init; }

    /// Colour at birth and at the end.
    public Colour From { get; init; } = Colour.White;
    public Colour To { get; init; } = Colour.White.Fade(0);

    /// Add light instead of covering.
    public bool Glows { get; init; }

    /// Seconds after which the last one is gone.
    internal float Length => (Rate > 0 ? Seconds : 0) + Life.Y;
}
