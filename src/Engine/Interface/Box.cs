namespace Engine;

/// Content that has a size of its own, inside the room that it is offered: a text, a picture.
public interface IMeasured
{
    Vector2 Measure(float roomWidth, float roomHeight);
}

/// The rectangle of an interface object. World objects have none.
public sealed class Box(SceneObject owner)
{
    public SceneObject Object => owner;

    /// Part of the width and height at which the object's origin lies, from the lower left.
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// Settles the layout first.
    public Vector2 Size { get; internal set; }

    /// Lower left corner, from the object's own origin.
    public Vector2 Corner => -Pivot * Size;

    /// The content's size changed. The layout follows at the end of the frame.
    public void Mark() { }
}
