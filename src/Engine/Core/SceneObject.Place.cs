namespace Engine;

/// Where an object is. Y points up. A place is relative to the parent's; what the layout decided comes before it, so moving
/// an object costs no layout, and zero is where it rests.
public sealed partial class SceneObject
{
    /// Offset from where the layout, or else the parent, puts the object.
    public Vector3 Position;

    /// 1 is natural size; a negative X mirrors.
    public Vector3 Scale = Vector3.One;

    /// Degrees, counter-clockwise.
    public float Angle;

    /// Its position in the last frame that looked, and which that was.
    internal Vector3 Before;
    internal long SeenAt;

    /// Where the layout puts the pivot, from the parent's pivot.
    internal Vector2 Rest;

    /// From this object's own units to its parent's.
    public Matrix3x2 Local
    {
        get
        {
            float x = Rest.X + Position.X, y = Rest.Y + Position.Y;
            if (Angle == 0) return new(Scale.X, 0, 0, Scale.Y, x, y);
            var (sin, cos) = MathF.SinCos(Angle * (MathF.PI / 180));
            return new(cos * Scale.X, sin * Scale.X, -sin * Scale.Y, cos * Scale.Y, x, y);
        }
    }

    /// From this object's own units to the world's.
    public Matrix3x2 World => Parent == null ? Local : Local * Parent.World;

    public Vector3 WorldPosition
    {
        get
        {
            var place = World.Translation;
            return new(place.X, place.Y, Depth);
        }
        set
        {
            var above = Parent?.World ?? Matrix3x2.Identity;
            Matrix3x2.Invert(above, out var down);
            var place = Vector2.Transform(new(value.X, value.Y), down) - Rest;
            Position = new(place, value.Z - (Parent?.Depth ?? 0));
        }
    }

    public float WorldAngle => Angle + (Parent?.WorldAngle ?? 0);

    public Vector3 WorldScale => Parent == null ? Scale : Scale * Parent.WorldScale;

    float Depth => Position.Z + (Parent?.Depth ?? 0);

    void SetWorld(Vector3 place, float angle, Vector3 scale)
    {
        WorldPosition = place;
        Angle = angle - (Parent?.WorldAngle ?? 0);
        var above = Parent?.WorldScale ?? Vector3.One;
        Scale = new(Part(scale.X, above.X), Part(scale.Y, above.Y), Part(scale.Z, above.Z));
        static float Part(float whole, float by) => by == 0 ? 0 : whole / by;
    }
}
