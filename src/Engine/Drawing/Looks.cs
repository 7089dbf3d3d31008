namespace Engine;

/// A component that can be seen.
public abstract class Looks : Component
{
    /// Where the canvas drew it last: what stands still is moved onto whole pixels.
    internal Matrix3x2 DrawnAt;

    /// Adds its quads, in the object's own units: y up, origin at the pivot. Allocates nothing.
    protected internal abstract void Draw(Pen pen);
}

/// One of the pictures that lie over each other in the window: a camera on the world, or a canvas.
public abstract class View : Component
{
    /// Higher ones lie on top.
    public int order;

    /// Draws what it needs into targets of its own, before the window is begun.
    protected internal virtual void Prepare(Pen pen) { }

    protected internal abstract void Paint(Pen pen);

    /// Adds the objects that lie under a place in the window (pixels, y up from its lower left corner), the topmost first.
    protected internal virtual void Hit(Vector2 pixel, List<SceneObject> found)
    {
        if (this is IWorldView world) App.Pointer.HitWorld(world, pixel, found);
    }

    protected override void Shown() => App.Painter.Add(this);

    protected override void Hidden() => App.Painter.Remove(this);
}
