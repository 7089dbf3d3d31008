namespace Engine;

public enum TouchPhase { Pressed, Released, Clicked, Entered, Exited, DragStarted, Dragged, DragEnded }

/// One press of the pointer, from its start to its end.
public sealed class Touch
{
    /// In canvas units, y up, from the lower left corner of the canvas.
    public Vector2 Position { get; internal set; }

    /// Way since the last event.
    public Vector2 Moved { get; internal set; }

    public Vector2 Start { get; internal set; }

    /// In window pixels, y up from the lower left corner: for world cameras.
    public Vector2 Pixel { get; internal set; }

    /// What lies under the pointer, the topmost first.
    public IReadOnlyList<SceneObject> Under { get; internal set; } = [];

    /// Where it is in an interface object's own units.
    public Vector2 In(SceneObject one) =>
        Canvas.PlaceOf(one) is { } place && Matrix3x2.Invert(place, out var back) ? Vector2.Transform(Pixel, back) : Position;
}
