/// What a tooltip is asked to say, and beside what.
public abstract class TQTooltipOption
{
    public SceneObject eventTarget = null!;

    /// Seconds of real time. 0 or less: it stays.
    public float hideDelaySec;

    public abstract TQTooltipManager.Style style { get; }
}

/// A small panel beside what was touched. A touch outside hides it.
public abstract class TQTooltip : Component
{
    /// It stays where its file puts it.
    public bool fixedPosition;

    public abstract void Show(TQTooltipOption option);

    public virtual void Hide() => Object.Active = false;

    protected override void Frame()
    {
        if (!App.Pointer.PressedNow || Canvas.PlaceOf(Object) is not { } place || !Matrix3x2.Invert(place, out var back)) return;
        var box = Object.Box!;
        var at = Vector2.Transform(App.Pointer.Pixel, back) - box.Corner;
        if (at.X < 0 || at.Y < 0 || at.X >= box.Size.X || at.Y >= box.Size.Y) Hide();
    }
}

/// One that understands a kind of option.
public abstract class TQTooltip<O> : TQTooltip where O : TQTooltipOption
{
    protected O? option { get; private set; }

    public sealed override void Show(TQTooltipOption option)
    {
        this.option = option as O;
        Show();
    }

    protected abstract void Show();

    public override void Hide()
    {
        base.Hide();
        option = null;
    }
}
