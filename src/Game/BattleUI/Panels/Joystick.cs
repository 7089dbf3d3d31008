/// A knob to drag; keys and gamepads move it too. The touch may begin anywhere on its object.
public sealed class Joystick : Component
{
    /// Units by which the knob leaves its middle.
    public float reach = 70;

    /// Part of the reach within which the stick is at rest.
    public float dead = 0.12f;

    public SceneObject knob;

    Vector2 way;
    bool held;

    public float Horizontal => way.X;
    public float Vertical => way.Y;

    /// A finger holds it.
    public bool IsOn => held;

    protected override void Hidden() => (held, way, knob.Position) = (false, default, default);

    protected override void Pressed(Touch touch)
    {
        held = true;
        Follow();
    }

    protected override void Released(Touch touch) => held = false;

    protected override void Frame()
    {
        if (held) Follow();
        else way = App.Only<ZP.Game.Common.PopupManager>() is { popupItems.Count: > 0 } ? default : App.Focus.Steer();
        knob.Position = new(way * reach, 0);
    }

    void Follow()
    {
        if (Canvas.PlaceOf(Object) is not { } place || !Matrix3x2.Invert(place, out var back)) return;
        var moved = Vector2.Transform(App.Pointer.Pixel, back) / reach;
        float length = moved.Length();
        way = length < dead ? default : length > 1 ? moved / length : moved;
    }
}
