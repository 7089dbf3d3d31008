namespace Engine;

/// An object of the world that can be pressed: its shape, in world units.
public interface IHit
{
    bool Contains(Vector2 worldPoint);
}

/// Something that the wheel moves.
interface IWheel
{
    /// False when it has no use for it: the next one above is asked.
    bool Turn(float notches);
}

/// Mouse or finger. The topmost object under it takes it from all that lie below; then the nearest one that hears an event,
/// from that object upwards, gets it. So a button hears clicks, while the list around it hears drags that begin on the button.
public sealed partial class Pointer(App app)
{
    /// Way from where a press starts to be a drag, in canvas units.
    public const float DragStart = 10;

    readonly List<IHit> worldHits = [];
    readonly List<SceneObject> probe = [];
    List<SceneObject> under = [], hovered = [], wasHovered = [];
    Touch? press;
    SceneObject? pressed, clicks, drags;
    readonly Touch hover = new();
    Vector2 pixel;
    bool inside, dragging, looked;

    /// A press began in this frame, wherever it was.
    public bool PressedNow { get; private set; }

    /// Between press and release.
    public bool IsDown { get; private set; }

    /// Notches of the wheel in this frame that nothing under the pointer had a use for.
    public float Turned { get; private set; }

    /// A button, switch or row did what a click asks for. Its tone says what kind of thing that was: whoever gives clicks a sound listens.
    public event Action<string>? Answered;

    /// In canvas units, y up, from the lower left corner of the canvas.
    public Vector2 Position => Standard.ToUnits(pixel);

    /// In window pixels, y up.
    public Vector2 Pixel => pixel;

    /// Everything under the pointer, the topmost first.
    public IReadOnlyList<SceneObject> Under => under;

    /// The topmost object under the pointer, or one above it, is this one.
    public bool IsOver(SceneObject one) => hovered.Contains(one);

    internal int Listeners => App.CountOf(Answered);

    /// A press on the middle of an object would be its own.
    internal bool Reaches(SceneObject one)
    {
        if (one.Box is not { } box || Canvas.PlaceOf(one) is not { } place) return false;
        return Hearing(TopAt(Area.Of(box).In(place).Centre), Hook.Clicked | Hook.Pressed) == one;
    }

    /// What can be seen at a place belongs to an object, which hears.
    internal bool IsOnTop(SceneObject one, Vector2 pixel)
    {
        bool found = false;
        for (var at = TopAt(pixel); at != null; at = at.Parent)
        {
            found |= at == one;
            if (found && at.Own<Group>() is { Enabled: true, Hears: false }) return false;
        }
        return found;
    }

    /// Raises Answered.
    public void Answer(string tone = "") => Answered?.Invoke(tone);

    internal void Frame()
    {
        PressedNow = looked = false;
        Turned = 0;
        foreach (var view in app.Painter.Sorted) (view as Canvas)?.Follow();
        int count = inputs.Count;
        for (int i = 0; i < count; i++)
        {
            app.Hand.Begin(inputs[i].What == What.Press);
            try { Take(inputs[i]); }
            finally { app.Hand.End(); }
        }
        inputs.RemoveRange(0, count);
        if (inside && !looked) Look();
        DropDead();
    }

    /// Adds the objects of the world that a camera shows at a place, those in front first: whoever stands lower is nearer.
    internal void HitWorld(IWorldView view, Vector2 at, List<SceneObject> found)
    {
        if (!Matrix3x2.Invert(view.ToWindow, out var back)) return;
        var point = Vector2.Transform(at, back);
        worldHits.Clear();
        app.Collect(worldHits);
        int first = found.Count;
        foreach (var hit in worldHits)
        {
            if (!hit.Contains(point)) continue;
            var one = ((Component)hit).Object;
            int place = found.Count;
            while (place > first && found[place - 1].WorldPosition.Y > one.WorldPosition.Y) place--;
            found.Insert(place, one);
        }
    }

    void MoveTo(Vector2 to)
    {
        bool moved = to != pixel || !inside;
        (pixel, inside) = (to, true);
        if (!moved) return;
        Look();
        if (press == null) return;
        DropDead();
        if (press == null) return;
        var before = press.Position;
        Update(press);
        if (!dragging && Vector2.Distance(press.Position, press.Start) >= DragStart) StartDrag();
        else press.Moved = press.Position - before;
        if (dragging && drags != null) Send(drags, Hook.Dragged, TouchPhase.Dragged, press);
    }

    void StartDrag()
    {
        dragging = true;
        press!.Moved = press.Position - press.Start;
        if (drags == null) return;
        if (pressed != drags && pressed != null)
        {
            // Another object takes the press over, so it is none for this one any more.
            Send(pressed, Hook.Released, TouchPhase.Released, press);
            pressed = null;
        }
        if (clicks != drags) clicks = null;
        Send(drags, Hook.DragStarted, TouchPhase.DragStarted, press);
    }

    void StartPress()
    {
        if (press != null) EndPress();
        PressedNow = IsDown = inside = true;
        Look();
        var touch = press = new Touch { Start = Position };
        Update(touch);
        dragging = false;
        var top = under.Count > 0 ? under[0] : null;
        pressed = Hearing(top, Hook.Pressed | Hook.Released);
        clicks = Hearing(top, Hook.Clicked);
        drags = Hearing(top, Hook.DragStarted | Hook.Dragged | Hook.DragEnded);
        app.Keys.PressedOn(top);
        drags?.Own<Scroll>()?.Stop(); // a finger on anything in it holds a gliding list
        if (pressed != null) Send(pressed, Hook.Pressed, TouchPhase.Pressed, touch);
    }

    void EndPress()
    {
        IsDown = false;
        DropDead();
        if (press is not { } touch) return;
        Look();
        Update(touch);
        touch.Moved = Vector2.Zero;
        var (released, clicked, dropped) = (pressed, clicks, dragging ? drags : null);
        Drop();
        if (released != null) Send(released, Hook.Released, TouchPhase.Released, touch);
        var top = under.Count > 0 ? under[0] : null;
        if (clicked.Exists && clicked!.ActiveInTree && Hearing(top, Hook.Clicked) == clicked) Send(clicked, Hook.Clicked, TouchPhase.Clicked, touch);
        if (dropped != null) Send(dropped, Hook.DragEnded, TouchPhase.DragEnded, touch);
    }

    void Drop() => (press, pressed, clicks, drags, dragging) = (null, null, null, null, false);

    /// A press on something that died or was switched off is over for it.
    void DropDead()
    {
        if (press == null) return;
        if (pressed is { ActiveInTree: false }) pressed = null;
        if (clicks is { ActiveInTree: false }) clicks = null;
        if (drags is { ActiveInTree: false }) drags = null;
    }

    void Leave()
    {
        inside = false;
        under.Clear();
        Hover(null);
    }

    void TurnWheel(float notches)
    {
        Look();
        for (var at = under.Count > 0 ? under[0] : null; at != null; at = at.Parent)
            if (at.Own<IWheel>() is { } wheel && wheel.Turn(notches)) return;
        Turned += notches;
    }

    /// Finds what is under the pointer now, and tells those that it came to or left.
    void Look()
    {
        looked = true;
        Layout.Settle(app); // what is new or has just moved can be pressed at once
        under.Clear();
        var views = app.Painter.Sorted;
        for (int i = views.Count - 1; i >= 0; i--) views[i].Hit(pixel, under);
        Hover(under.Count > 0 ? under[0] : null);
    }

    void Hover(SceneObject? top)
    {
        (hovered, wasHovered) = (wasHovered, hovered);
        hovered.Clear();
        for (var at = top; at != null; at = at.Parent)
        {
            hovered.Add(at);
            if (at.Own<Group>() is { Enabled: true, Hears: false }) hovered.Clear();
        }
        if (hovered.Count == wasHovered.Count && (hovered.Count == 0 || hovered[0] == wasHovered[0])) return;
        Update(hover);
        foreach (var one in wasHovered)
            if (one.Exists && !hovered.Contains(one)) Send(one, Hook.Exited, TouchPhase.Exited, hover);
        for (int i = hovered.Count - 1; i >= 0; i--)
            if (!wasHovered.Contains(hovered[i])) Send(hovered[i], Hook.Entered, TouchPhase.Entered, hover);
    }

    /// Everything that can be seen there, on all views, the topmost first.
    internal List<SceneObject> AllAt(Vector2 place)
    {
        var all = new List<SceneObject>();
        var views = app.Painter.Sorted;
        for (int i = views.Count - 1; i >= 0; i--) views[i].Hit(place, all);
        return all;
    }

    SceneObject? TopAt(Vector2 place)
    {
        probe.Clear();
        var views = app.Painter.Sorted;
        for (int i = views.Count - 1; i >= 0 && probe.Count == 0; i--) views[i].Hit(place, probe);
        return probe.Count > 0 ? probe[0] : null;
    }

    void Update(Touch touch) => (touch.Position, touch.Pixel, touch.Under) = (Position, pixel, under);

    /// The nearest object that hears, from one upwards. Those in a group that does not hear are passed by.
    static SceneObject? Hearing(SceneObject? from, Hook hooks)
    {
        SceneObject? found = null;
        for (var at = from; at != null; at = at.Parent)
        {
            if (found == null && Hears(at, hooks)) found = at;
            if (at.Own<Group>() is { Enabled: true, Hears: false }) found = null;
        }
        return found;
    }

    internal static bool Hears(SceneObject one, Hook hooks)
    {
        foreach (var component in one.ComponentList)
            if ((component.Kind.Hooks & hooks) != 0 && component.IsLive) return true;
        return false;
    }

    static void Send(SceneObject to, Hook hook, TouchPhase phase, Touch touch)
    {
        var all = to.ComponentList;
        for (int i = 0; i < all.Count; i++)
            if ((all[i].Kind.Hooks & hook) != 0 && all[i].IsLive) all[i].Hear(phase, touch);
    }
}
