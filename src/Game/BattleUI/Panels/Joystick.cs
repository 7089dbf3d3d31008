/// A knob to drag; keys and gamepads move it too. The touch may begin anywhere on its object.
public sealed class Joystick : Component
{
    /// Units by which the knob leaves its middle.
    public float reach = 70;

    /// Part of the reach within which the stick is at rest.
    public float dead = 0.12f;

    public SceneObject knob;

    /// Its picture, which is in the way while keys steer.
    public Group? looks;

    const float FadeTime = 0.2f;

    Vector2 way;
    bool held;
    float shown = 1;

    public float Horizontal => way.X;
    public float Vertical => way.Y;

    /// A finger holds it.
    public bool IsOn => held;

    protected override void Hidden() => (held, way, knob.Position) = (false, default, default);

    protected override void Pressed(Touch touch)
    {
        held = true;
        Show(1);
        Follow();
    }

    protected override void Released(Touch touch) => held = false;

    protected override void Frame()
    {
        if (held) Follow();
        else
        {
            way = App.Only<ZP.Game.Common.PopupManager>() is { popupItems.Count: > 0 } ? default : App.Focus.Steer();
            if (way != default) Show(0);
        }
        knob.Position = new(way * reach, 0);
    }

    void Show(float alpha)
    {
        if (looks == null || shown == alpha) return;
        shown = alpha;
        App.Tweens.StopAll(looks);
        App.Tweens.Fade(looks, alpha, FadeTime);
    }

    void Follow()
    {
        if (Canvas.PlaceOf(Object) is not { } place || !Matrix3x2.Invert(place, out var back)) return;
        var moved = Vector2.Transform(App.Pointer.Pixel, back) / reach;
        float length = moved.Length();
        way = length < dead ? default : length > 1 ? moved / length : moved;
    }
}
