using ZP.Game.Common;

/// A short text that rises, stays longer the longer it is, and rises on while it fades. In real time: also a paused game talks.
public abstract class ToastMessageItem : UpdateableMonoScript
{
    public enum ToastAnimation { TextIn = 0, TextOut = 1 }

    /// Units by which it rises in.
    const float In = 30;

    /// And out.
    public float rise = 200;

    /// Seconds of the way in, and of the way out.
    public float fadeInOutSec = 0.25f;

    /// Seconds of the stay.
    public float durationLetterPerSec = 0.05f, durationSecMin = 0.2f, durationSecMax = 1;

    public Group canvasGroup;

    /// Gives way to other messages. Without one it always lies where it was asked for.
    public SceneObject? plate;

    /// Units by which it lies above the place that was asked for.
    public float above;

    /// Any touch ends its stay.
    public bool hideByOutsideTouch = true;

    ToastMessageType msgType;
    ToastAnimation toastAnimation;
    Sequence? sequence;
    Vector3 CenterPosition, OutPosition;

    /// It hangs below others, and must not rise through them.
    internal bool Hangs { get; set; }

    /// The frame in which it was asked for. What was pressed then may be what it answers.
    long born;

    protected string message { get; private set; } = "";

    /// Seconds that it still stays; 0 while it moves.
    public float remainTime { get; private set; }

    public ToastMessageType GetMsgType() => msgType;

    /// Upper and lower edge of the plate, in units below the screen's upper edge.
    (float Upper, float Lower) edges;

    /// Moves the plate down until it covers none of the others, nor what the hand says, and lies below the ceiling. Place and ceiling: in units
    /// below the screen's upper edge. Hangs: the plate's upper edge lies there, not its middle.
    internal void GiveWayTo(IEnumerable<ToastMessageItem> others, float place, bool hangs, float ceiling)
    {
        if (plate == null) return;
        var size = plate.Box!.Size;
        float start = place - above - (hangs ? 0 : size.Y / 2), upper = MathF.Max(start, ceiling + In);
        var taken = others.Where(static one => one.plate != null).Select(static one => one.edges);
        if (App.Only<TQTutorialManager>()?.Said is { Height: > 0 } said && said.Left < size.X / 2 && said.Right > -size.X / 2)
        {
            float middle = Canvas.Of(Object)!.Object.Box!.Size.Y / 2 + In;
            taken = taken.Append((middle - said.Top, middle - said.Bottom));
        }
        foreach (var other in taken.OrderBy(static one => one.Upper))
            if (upper < other.Lower && other.Upper < upper + size.Y) upper = other.Lower;
        edges = (upper, upper + size.Y);
        plate.Position.Y = above + start - upper;
    }

    protected override void Frame()
    {
        if (hideByOutsideTouch && born != App.Clock.Frames && App.Pointer.PressedNow) SkipAnimation();
    }

    public override void OnUpdate(float time)
    {
        if (remainTime <= 0) return;
        remainTime -= time;
        if (remainTime > 0) return;
        remainTime = 0;
        TextOutAnimation();
    }

    public virtual void SetText(ToastMessageType type, string message)
    {
        (msgType, this.message, born) = (type, message, App.Clock.Frames);
        DrawLabel();
        CenterPosition = Object.Position with { Z = 0 } + new Vector3(0, In, 0);
        OutPosition = CenterPosition + new Vector3(0, Hangs ? 0 : rise, 0);
        TextInAnimation();
    }

    protected abstract void DrawLabel();

    public virtual void TextInAnimation()
    {
        toastAnimation = ToastAnimation.TextIn;
        canvasGroup.Alpha = 0;
        Move(CenterPosition, 1, () => remainTime = Math.Clamp(durationLetterPerSec * message.Length, durationSecMin, durationSecMax));
    }

    public virtual void TextOutAnimation()
    {
        toastAnimation = ToastAnimation.TextOut;
        canvasGroup.Alpha = 1;
        Move(OutPosition, 0, ReleaseItem);
    }

    public virtual void ReleaseItem()
    {
        sequence?.Stop();
        ToastMessageManager.Instansce.OnEndAnimate(this);
    }

    /// Leaves at once, unless it is leaving already.
    public virtual void SkipAnimation()
    {
        if (toastAnimation == ToastAnimation.TextOut) return;
        remainTime = 0;
        sequence?.Stop();
        Object.Position = CenterPosition;
        TextOutAnimation();
    }

    void Move(Vector3 end, float alpha, Action then)
    {
        sequence?.Stop();
        sequence = App.Tweens.Sequence(Object).Append(App.Tweens.Move(Object, end, fadeInOutSec)).Join(App.Tweens.Fade(canvasGroup, alpha, fadeInOutSec));
        sequence.InRealTime().Then(then);
    }
}
