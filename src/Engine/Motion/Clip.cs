namespace Engine;

/// What a clip changes of a part. Places and sizes are relative to how the part is drawn; angles are counter-clockwise.
public enum Channel : byte { X, Y, Angle, ScaleX, ScaleY, Alpha }

/// Where a clip puts a part.
public struct Pose()
{
    public float X, Y, Angle, ScaleX = 1, ScaleY = 1, Alpha = 1;

    /// Which of a part's pictures to show; none leaves it to the figure.
    public string? Look;

    public static Pose Mix(in Pose from, in Pose to, float part) => new()
    {
        X = from.X + (to.X - from.X) * part, Y = from.Y + (to.Y - from.Y) * part, Angle = from.Angle + (to.Angle - from.Angle) * part,
        ScaleX = from.ScaleX + (to.ScaleX - from.ScaleX) * part, ScaleY = from.ScaleY + (to.ScaleY - from.ScaleY) * part,
        Alpha = from.Alpha + (to.Alpha - from.Alpha) * part, Look = to.Look
    };
}

/// One channel of a part: values at moments from 0 to 1, smooth in between.
public sealed record Track(Channel Channel, float[] Times, float[] Values)
{
    public float At(float time)
    {
        if (time <= Times[0]) return Values[0];
        for (int i = 1; i < Times.Length; i++)
        {
            if (time > Times[i]) continue;
            float part = (time - Times[i - 1]) / (Times[i] - Times[i - 1]);
            return Values[i - 1] + (Values[i] - Values[i - 1]) * (part * part * (3 - 2 * part));
        }
        return Values[^1];
    }
}

/// Pictures of a part, each from its moment on.
public sealed record LookTrack(float[] Times, string?[] Looks)
{
    public string? At(float time)
    {
        for (int i = Times.Length - 1; i >= 0; i--)
            if (time >= Times[i]) return Looks[i];
        return null;
    }
}

/// A part begins with "/" where it is an object below the player instead of a piece of a drawing.
public sealed record ClipPart(string Name, Track[] Tracks, LookTrack? Looks)
{
    public bool IsObject => Name[0] == '/';

    public Pose At(float time)
    {
        var pose = new Pose { Look = Looks?.At(time) };
        foreach (var track in Tracks)
        {
            float value = track.At(time);
            switch (track.Channel)
            {
                case Channel.X: pose.X = value; break;
                case Channel.Y: pose.Y = value; break;
                case Channel.Angle: pose.Angle = value; break;
                case Channel.ScaleX: pose.ScaleX = value; break;
                case Channel.ScaleY: pose.ScaleY = value; break;
                case Channel.Alpha: pose.Alpha = value; break;
            }
        }
        return pose;
    }
}

/// Calls a method of that name on the nearest component around the player.
public sealed record ClipEvent(float At, string Method, string? Constant);

/// A keyframed movement.
public sealed record Clip(string Name, float Seconds, bool Loops, ClipPart[] Parts, ClipEvent[] Events) : IShared
{
    public bool MovesObjects { get; } = Array.Exists(Parts, part => part.IsObject);

    public Pose PoseOf(string part, float time)
    {
        foreach (var one in Parts)
            if (one.Name == part) return one.At(time);
        return new();
    }
}
