namespace Engine;

/// Can be seen through: 0 is invisible, 1 solid.
public interface IFades { float Alpha { get; set; } }

public interface IColoured { Colour Colour { get; set; } }

/// Shows a part of itself, from 0 to 1: bars, clock covers.
public interface IFilled { float Fill { get; set; } }

/// Changes that take time. Each runs at the same moment of a frame, after the steps, and allocates nothing while it does.
public sealed class Tweens(App app)
{
    static readonly Reader place = static o => new(((SceneObject)o).Position, 0),
        x = static o => new(((SceneObject)o).Position.X), y = static o => new(((SceneObject)o).Position.Y), scale = static o => new(((SceneObject)o).Scale, 0),
        angle = static o => new(((SceneObject)o).Angle), alpha = static o => new(((IFades)o).Alpha), fill = static o => new(((IFilled)o).Fill),
        colour = static o => ToVector(((IColoured)o).Colour);
    static readonly Writer setPlace = static (o, v) => ((SceneObject)o).Position = new(v.X, v.Y, v.Z),
        setX = static (o, v) => ((SceneObject)o).Position.X = v.X, setY = static (o, v) => ((SceneObject)o).Position.Y = v.Y,
        setScale = static (o, v) => ((SceneObject)o).Scale = new(v.X, v.Y, v.Z), setAngle = static (o, v) => ((SceneObject)o).Angle = v.X,
        setAlpha = static (o, v) => ((IFades)o).Alpha = v.X, setFill = static (o, v) => ((IFilled)o).Fill = v.X,
        setColour = static (o, v) => ((IColoured)o).Colour = new(v.X, v.Y, v.Z, v.W);

    readonly List<Tween> running = [];
    int seed;

    internal int Count => running.Count;

    /// To a place relative to where the layout or the parent puts it.
    public Tween Move(SceneObject target, Vector3 end, float seconds) => Change(target, place, setPlace, new(end, 0), seconds);

    /// Leaves the other axes to whoever else moves them.
    public Tween MoveX(SceneObject target, float end, float seconds) => Change(target, x, setX, new(end), seconds);
    public Tween MoveY(SceneObject target, float end, float seconds) => Change(target, y, setY, new(end), seconds);

    public Tween Scale(SceneObject target, Vector3 end, float seconds) => Change(target, scale, setScale, new(end, 0), seconds);
    public Tween Scale(SceneObject target, float end, float seconds) => Scale(target, new Vector3(end), seconds);

    /// To an angle in degrees, counter-clockwise; more than 360 turns more than once.
    public Tween Rotate(SceneObject target, float end, float seconds) => Change(target, angle, setAngle, new(end), seconds);

    public Tween Fade(IFades target, float end, float seconds) => Change(target, alpha, setAlpha, new(end), seconds);
    public Tween Colour(IColoured target, Colour end, float seconds) => Change(target, colour, setColour, ToVector(end), seconds);
    public Tween Fill(IFilled target, float end, float seconds) => Change(target, fill, setFill, new(end), seconds);

    /// Anything that is a number. The target is what StopAll knows it by, and what it ends with.
    public Tween Value(object target, Func<float> get, Action<float> set, float end, float seconds) =>
        Change(target, _ => new(get()), (_, v) => set(v.X), new(end), seconds);

    /// Swings its scale about the present one. Vibrato: half swings a second.
    public Tween Punch(SceneObject target, Vector3 strength, float seconds, int vibrato = 10, float elasticity = 1) =>
        Add(new PunchTween(app, target, scale, setScale, new(strength, 0), seconds, vibrato, elasticity));

    public Tween PunchPlace(SceneObject target, Vector3 strength, float seconds, int vibrato = 10, float elasticity = 1) =>
        Add(new PunchTween(app, target, place, setPlace, new(strength, 0), seconds, vibrato, elasticity));

    /// Shakes it about its present place. Vibrato: jumps a second. Randomness: degrees by which they miss the opposite side.
    public Tween Shake(SceneObject target, Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fades = true) =>
        Add(new ShakeTween(app, target, place, setPlace, new(strength, 0), seconds, vibrato, randomness, fades, ++seed));

    /// Calls something later, unless it is stopped or its target destroyed.
    public Tween Wait(object target, float seconds, Action then) => Add(new Pause(app, target, seconds)).Then(then);

    public Sequence Sequence(object? target = null) => (Sequence)Add(new Sequence(app, target));

    /// Ends all that changes this target, sequences as a whole. Only with complete do they jump to their end and call what waits for it.
    public void StopAll(object target, bool complete = false)
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].Running && running[i].Within == null && running[i].Changes(target)) running[i].Stop(complete);
    }

    public bool IsChanging(object target)
    {
        foreach (var tween in running)
            if (tween.Running && tween.Within == null && tween.Changes(target)) return true;
        return false;
    }

    /// What a tween starts now begins with the next frame.
    internal void Frame()
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].Within == null) running[i].Frame();
        int kept = 0;
        for (int i = 0; i < running.Count; i++)
            if (running[i].Running && running[i].Within == null) running[kept++] = running[i];
        running.RemoveRange(kept, running.Count - kept);
    }

    Tween Change(object target, Reader read, Writer write, Vector4 end, float seconds) =>
        Add(new ValueTween(app, target, read, write, end, seconds));

    Tween Add(Tween tween)
    {
        running.Add(tween);
        return tween;
    }

    static Vector4 ToVector(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);
}
