namespace Engine;

/// Reads and writes up to four numbers of its target: a place, a colour, a single value.
delegate Vector4 Reader(object target);
delegate void Writer(object target, Vector4 value);

/// From the value that it finds when it begins to a given one.
sealed class ValueTween(App app, object target, Reader read, Writer write, Vector4 end, float length) : Tween(app, target, length)
{
    Vector4 start;

    protected override void Begin() => start = read(Target!);

    protected override void Show(double part, int round) =>
        write(Target!, part == 1 ? end : start + (end - start) * (float)Ease.At(part));
}

/// Only waits.
sealed class Pause(App app, object? target, double length) : Tween(app, target, length)
{
    protected override void Show(double part, int round) { }
}

/// Moves its target about the place where it is, and leaves it there. Whatever else moves the target meanwhile adds up with it.
abstract class OffsetTween(App app, object target, Reader read, Writer write, float length) : Tween(app, target, length)
{
    Vector4 rest, shown;

    protected abstract Vector4 Offset(double part);

    protected override void Begin() => rest = shown = read(Target!);

    protected override void Show(double part, int round) => Set(Offset(part));

    private protected override void Dropped()
    {
        if (shown != rest && !HasLostTarget) Set(default);
    }

    void Set(Vector4 offset)
    {
        rest += read(Target!) - shown;
        shown = rest + offset;
        write(Target!, shown);
    }
}

/// Swings out and back, less each time. Elasticity 0 never swings past the place of rest.
sealed class PunchTween(App app, object target, Reader read, Writer write, Vector4 strength, float length, int vibrato, float elasticity)
    : OffsetTween(app, target, read, write, length)
{
    readonly int swings = Math.Max(2, (int)MathF.Round(vibrato * length));

    protected override Vector4 Offset(double part)
    {
        if (part >= 1) return default;
        double swing = Math.Sin(part * swings * Math.PI) * (1 - part);
        return strength * (float)(swing < 0 ? swing * elasticity : swing);
    }
}

/// Jumps between random sides. Randomness, in degrees, is how far a jump may miss the opposite side.
sealed class ShakeTween(App app, object target, Reader read, Writer write, Vector4 strength, float length, int vibrato, float randomness, bool fades, int seed)
    : OffsetTween(app, target, read, write, length)
{
    readonly int jumps = Math.Max(2, (int)MathF.Round(vibrato * length));

    protected override Vector4 Offset(double part)
    {
        double at = part * jumps;
        int jump = (int)at;
        return Vector4.Lerp(Side(jump), Side(jump + 1), (float)Ease.At(at - jump));
    }

    Vector4 Side(int jump)
    {
        if (jump == 0 || jump >= jumps) return default;
        float miss = (Chance.At(seed, jump) * 2 - 1) * randomness;
        var (sin, cos) = MathF.SinCos((seed * 77 + jump * 180 + miss) * (MathF.PI / 180));
        return strength * new Vector4(cos, sin, cos, 0) * (fades ? 1 - (float)jump / jumps : 1);
    }
}
