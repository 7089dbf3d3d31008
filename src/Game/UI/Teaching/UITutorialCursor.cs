/// A hand that shows new players what to press, or where to pull something.
public sealed partial class UITutorialCursor : Component
{
    public enum Mode { UNDEFINED = 0, CLICK = 1, DRAG = 2 }
    public enum FocusStyle { NONE = 0, RECT = 1, CIRCLE = 2 }

    /// Units by which a frame is wider than its button.
    const float FrameWidth = 16;

    /// Round what is pointed at. It moves by itself.
    public ClipPlayer emptyTileFocus;
    public Sprite? focusStyleSpriteRect, focusStyleSpriteCircle;
    public SceneObject handNormal, handPress;

    /// Around both. Its origin is the fingertip.
    public SceneObject hand;

    /// Round a button that is pointed at, in place of emptyTileFocus.
    public SceneObject? buttonFocus;

    /// Seconds of each half of a click, and of the three parts of a pull.
    public float clickNormalDurationSec = 1.2f, clickPressDurationSec = 0.3f;
    public float dragNormalDurationSec = 0.1f, dragPressDurationSec = 1.3f, dragEndDurationSec = 0.1f;

    /// Part of the way left that the hand covers in a frame.
    public float clickFocusMoveRatio = 0.28f;

    /// Lies on what is pointed at: beside it the tip stands.
    public SceneObject tipPositionTarget;

    /// With the tip's text; without one there is no tip.
    public Event<string> onShow = new();
    public Event onHide = new();

    Mode _mode;

    /// Seconds since the gesture began.
    float _frameCounter;
    Vector3 clickTargetWorldPosition, dragStart, dragEnd;

    public Box rectTransform => Object.MakeBox();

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

    /// A button is framed. Of anything else the size is told as that of the thing.
    public void ActionClick(Vector3 worldPosition, FocusStyle focusStyle, Vector2 buttonSize = default, Vector2 thingSize = default)
    {
        Turn(Mode.CLICK);
        clickTargetWorldPosition = worldPosition;
        bool isButton = buttonSize != default;
        Enclose(isButton ? buttonSize : thingSize);
        buttonFocus?.Active = isButton && focusStyle != FocusStyle.NONE;
        if (isButton) buttonFocus?.MakeBox().SizeDelta = buttonSize + hung + new Vector2(FrameWidth);
        emptyTileFocus.Object.Active = focusStyle != FocusStyle.NONE && !isButton;
        emptyTileFocus.Speed = focusStyle == FocusStyle.NONE ? 0 : 1;
        if (focusStyle != FocusStyle.NONE && emptyTileFocus.Object.Find<Picture>() is { } frame)
            frame.Sprite = focusStyle == FocusStyle.RECT ? focusStyleSpriteRect : focusStyleSpriteCircle;
    }

    /// The size is that of the thing at the end.
    public void ActionDrag(Vector3 start, Vector3 end, Vector2 thingSize = default)
    {
        if (Turn(Mode.DRAG)) emptyTileFocus.Object.Active = false;
        buttonFocus?.Active = false;
        (dragStart, dragEnd) = (start, end);
        Enclose(thingSize);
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
