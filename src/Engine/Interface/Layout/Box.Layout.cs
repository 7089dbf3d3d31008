namespace Engine;

/// What the layout knows of a box.
public sealed partial class Box
{
    /// From the parent's upper left corner, right and down.
    internal float Left, Top;

    /// What it asked for in the arrangement that is being made.
    internal Vector2 Ask;

    /// Takes part in its parent's flow, as of the arrangement that is being made.
    internal bool Counts, IsFrozen;

    /// Its inside must be arranged again.
    internal bool IsStale
    {
        get => stale || form != Object.App.Form;
        set
        {
            stale = value;
            if (!value) form = Object.App.Form;
        }
    }

    internal bool IsPending, WasEmpty;

    Vector2 size;
    bool stale = true;
    float grown;

    /// Those of the application for which it was arranged and measured.
    int form = -1, measuredFor = -1;
    Room last = Room.None, before = Room.None;

    /// Without settling anything.
    internal Vector2 Now => size;

    internal bool IsForgotten => last.Width < 0 && before.Width < 0;

    internal bool Remembers(float width, float height, out Vector2 needs)
    {
        if (measuredFor != Object.App.Form) Forget();
        if (before.Width == width && before.Height == height) (last, before) = (before, last);
        needs = last.Needs;
        return last.Width == width && last.Height == height;
    }

    internal Vector2 Remember(float width, float height, Vector2 needs)
    {
        (before, last) = (last, new(width, height, needs));
        return needs;
    }

    internal void Forget()
    {
        last = before = Room.None;
        measuredFor = Object.App.Form;
    }

    /// To be arranged at the end of the frame, though its size may stay.
    internal void Pend()
    {
        IsStale = true;
        if (IsPending || Object.IsTemplate) return;
        IsPending = true;
        Object.App.Unsettled.Add(this);
    }

    /// True when the size changed or something inside did.
    internal bool Take(float left, float top, Vector2 full)
    {
        (Left, Top) = (left, top);
        bool changed = IsStale || full != size;
        (size, IsStale) = (full, false);
        Rest();
        return changed;
    }

    /// Once for each size that it gets: motions go on from there.
    internal void Grow(float to)
    {
        if (to == grown) return;
        grown = to;
        Object.Scale = new Vector3(Object.Scale.X < 0 ? -1 : 1, 1, 1) * to;
    }

    /// Nothing to show: no plate stays behind.
    internal void Vanish() => (size, IsStale) = (default, true);

    /// Places the pivot from the parent's, y up.
    internal void Rest()
    {
        if (Object.Parent?.Box is not { } above) return;
        Object.Rest = new(
            Left + size.X * pivot.X - above.size.X * above.pivot.X,
            above.size.Y * (1 - above.pivot.Y) - Top - size.Y * (1 - pivot.Y));
    }

    readonly record struct Room(float Width, float Height, Vector2 Needs)
    {
        internal static readonly Room None = new(-1, -1, default);
    }
}
