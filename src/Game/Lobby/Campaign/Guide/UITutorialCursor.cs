/// A hand that shows new players what to press, or where to pull something.
public sealed class UITutorialCursor : Component
{
    public enum Mode { UNDEFINED = 0, CLICK = 1, DRAG = 2 }
    public enum FocusStyle { NONE = 0, RECT = 1, CIRCLE = 2 }

    /// Units: what a frame is wider than its button, how far from the corner the hand points, and how far it reaches from there.
    const float FrameWidth = 16, HandInset = 34, HandSize = 112;

    /// Of a button that its tip may cover, and units at most: its words stay free, and so do those of the button above.
    const float Covered = 0.25f, MostCovered = 34;

    /// Round what is pointed at. It moves by itself.
    public ClipPlayer emptyTileFocus;
    public Sprite? focusStyleSpriteRect, focusStyleSpriteCircle;
    public SceneObject handNormal, handPress;

    /// Round a button that is pointed at, in place of emptyTileFocus.
    public SceneObject? buttonFocus;

    /// Seconds of each half of a click, and of the three parts of a pull.
    public float clickNormalDurationSec = 1.2f, clickPressDurationSec = 0.3f;
    public float dragNormalDurationSec = 0.1f, dragPressDurationSec = 1.3f, dragEndDurationSec = 0.1f;

    /// Part of the way left that the hand covers in a frame.
    public float clickFocusMoveRatio = 0.28f;

    /// Beside it the tip stands.
    public SceneObject tipPositionTarget;

    /// With the tip's text; without one there is no tip.
    public Event<string> onShow = new();
    public Event onHide = new();

    Mode _mode;

    /// Seconds since the gesture began.
    float _frameCounter;
    Vector3 clickTargetWorldPosition, dragStart, dragEnd;

    /// Units of the button that is pointed at. None: a place.
    Vector2 button;
    Vector2 tipSize;

    public Box rectTransform => Object.MakeBox();

    /// Below, what it says would hide him whom it pulls up, or what lies under a button.
    public bool LeadsUp => _mode == Mode.DRAG ? dragEnd.Y > dragStart.Y : button != default;

    protected override void Frame()
    {
        _frameCounter += App.Clock.Delta;
        if (_mode == Mode.CLICK) Click();
        else if (_mode == Mode.DRAG) Drag();
    }

    public void Show(string? tip)
    {
        if (!Object.Active) Object.Active = true;
        onShow.Raise(tip ?? "");
    }

    public void Hide()
    {
        if (Object.Active) Object.Active = false;
        onHide.Raise();
    }

    /// A button is framed and keeps its words free: the hand lies at its lower right corner.
    public void ActionClick(Vector3 worldPosition, FocusStyle focusStyle, Vector2 buttonSize = default)
    {
        Turn(Mode.CLICK);
        clickTargetWorldPosition = worldPosition;
        Enclose(buttonSize);
        emptyTileFocus.Object.Active = focusStyle != FocusStyle.NONE && buttonSize == default;
        emptyTileFocus.Speed = focusStyle == FocusStyle.NONE ? 0 : 1;
        if (focusStyle != FocusStyle.NONE && emptyTileFocus.Object.Find<Picture>() is { } frame)
            frame.Sprite = focusStyle == FocusStyle.RECT ? focusStyleSpriteRect : focusStyleSpriteCircle;
    }

    public void ActionDrag(Vector3 start, Vector3 end)
    {
        if (Turn(Mode.DRAG)) emptyTileFocus.Object.Active = false;
        Enclose(default);
        (dragStart, dragEnd) = (start, end);
    }

    void Enclose(Vector2 size)
    {
        if (size != default) handNormal.Position = handPress.Position = Corner(size);
        if (size == button) return;
        var tip = tipPositionTarget.MakeBox();
        if (button == default) tipSize = tip.SizeDelta;
        button = size;
        buttonFocus?.Active = size != default;
        tip.SizeDelta = size == default ? tipSize : size + new Vector2(FrameWidth, FrameWidth - 2 * MathF.Min(size.Y * Covered, MostCovered));
        buttonFocus?.MakeBox().SizeDelta = size + new Vector2(FrameWidth);
        if (size == default) handNormal.Position = handPress.Position = Vector3.Zero;
    }

    /// Where the hand lies on a button, from its middle. All of it stays on the screen.
    Vector3 Corner(Vector2 size)
    {
        var at = new Vector2(size.X / 2 - HandInset, HandInset - size.Y / 2);
        if (Canvas.Of(Object)?.Object is not { Box: { } screen } canvas) return new(at, 0);
        var target = new Vector2(clickTargetWorldPosition.X - canvas.WorldPosition.X, clickTargetWorldPosition.Y - canvas.WorldPosition.Y);
        var low = screen.Corner - target;
        return new(MathF.Min(at.X, low.X + screen.Size.X - HandSize), MathF.Max(at.Y, low.Y + HandSize), 0);
    }

    /// A gesture that goes on keeps its beat.
    bool Turn(Mode mode)
    {
        if (_mode == mode) return false;
        (_mode, _frameCounter) = (mode, 0);
        return true;
    }

    void Click()
    {
        Wrap(clickNormalDurationSec + clickPressDurationSec);
        Press(_frameCounter > clickNormalDurationSec);
        Object.WorldPosition = Slerp(Object.WorldPosition, clickTargetWorldPosition, clickFocusMoveRatio);
    }

    void Drag()
    {
        Wrap(dragNormalDurationSec + dragPressDurationSec + dragEndDurationSec);
        float pulled = _frameCounter - dragNormalDurationSec;
        Press(pulled > 0 && pulled <= dragPressDurationSec);
        Object.WorldPosition = pulled <= 0 ? dragStart
            : pulled <= dragPressDurationSec ? Vector3.Lerp(dragStart, dragEnd, Math.Clamp(pulled / dragPressDurationSec, 0, 1)) : dragEnd;
    }

    void Wrap(float cycle)
    {
        if (cycle > 0 && _frameCounter > cycle) _frameCounter -= MathF.Ceiling(_frameCounter / cycle - 1) * cycle;
    }

    void Press(bool pressed)
    {
        if (handPress.Active != pressed) handPress.Active = pressed;
        if (handNormal.Active == pressed) handNormal.Active = !pressed;
    }

    /// In an arc round the origin, while its distance from there changes evenly.
    static Vector3 Slerp(Vector3 from, Vector3 to, float part)
    {
        float near = from.Length(), far = to.Length();
        if (near < 0.001f || far < 0.001f) return Vector3.Lerp(from, to, part);
        float cos = Math.Clamp(Vector3.Dot(from, to) / (near * far), -1, 1), angle = MathF.Acos(cos), sin = MathF.Sin(angle);
        if (sin < 0.001f) return Vector3.Lerp(from, to, part);
        var way = (MathF.Sin((1 - part) * angle) * from / near + MathF.Sin(part * angle) * to / far) / sin;
        return way * (near + (far - near) * part);
    }
}
