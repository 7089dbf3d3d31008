namespace Engine;

/// What comes in: from the window, in pixels with y down, or from tests and bots, in canvas units with y up.
/// It takes effect in the next frame, in its order, so no quick tap is lost.
public sealed partial class Pointer
{
    enum What { Move, Leave, Press, Release, Turn }

    readonly record struct Input(What What, Vector2 Pixel = default, SceneObject? On = null);

    readonly List<Input> inputs = [];

    public void HostMoved(float x, float y) => inputs.Add(new(What.Move, new(x, WindowSize.Y - y)));

    /// It left the window, or the window lost it.
    public void HostLeft() => inputs.Add(new(What.Leave));

    public void HostPressed() => inputs.Add(new(What.Press));

    public void HostReleased() => inputs.Add(new(What.Release));

    /// The wheel turned by so many notches, away from the player counts up.
    public void HostTurned(float notches) => inputs.Add(new(What.Turn, new(0, notches)));

    public void Move(Vector2 to) => inputs.Add(new(What.Move, Standard.ToPixels(to)));

    public void Press(Vector2 at)
    {
        Move(at);
        HostPressed();
    }

    public void Release() => inputs.Add(new(What.Release));

    public void Turn(float notches) => HostTurned(notches);

    /// Presses and releases the middle of an object. What lies over it is pressed instead, as with a player.
    public void Click(SceneObject one)
    {
        if (!one.Exists || !one.ActiveInTree) throw new InvalidOperationException($"'{one.Path}' is off and cannot be clicked.");
        inputs.Add(new(What.Move, On: one));
        HostPressed();
        Release();
    }

    /// By keys, until HostReleased.
    internal void PressOn(SceneObject one)
    {
        inputs.Add(new(What.Move, On: one));
        inputs.Add(new(What.Press, On: one));
    }

    Vector2 WindowSize => app.Host.Graphics is { } graphics ? new(graphics.Width, graphics.Height) : Fitting.Standard;

    Fitting Standard => Fitting.Of(WindowSize);

    void Take(in Input input)
    {
        switch (input.What)
        {
            case What.Move: MoveTo(input.On is { Exists: true } one ? MiddleOf(one) : input.Pixel); break;
            case What.Leave: Leave(); break;
            case What.Press:
                if (input.On == null) app.Focus.Leave();
                StartPress();
                break;
            case What.Release: EndPress(); break;
            case What.Turn: TurnWheel(input.Pixel.Y); break;
        }
    }

    Vector2 MiddleOf(SceneObject one)
    {
        Layout.Settle(app);
        if (Canvas.PlaceOf(one) is { } place) return Vector2.Transform(one.Box is { } box ? box.Corner + box.Size / 2 : Vector2.Zero, place);
        foreach (var view in app.Painter.Sorted)
            if (view is IWorldView world) return Vector2.Transform(one.World.Translation, world.ToWindow);
        return one.World.Translation;
    }
}
