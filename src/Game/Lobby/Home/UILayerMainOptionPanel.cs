using Morvale.Utils;

/// Closes when something else is touched.
public sealed class UILayerMainOptionPanel : Component
{
    public Event onHide = new();

    long shownAt;

    protected override void Shown() => shownAt = App.Clock.Frames;

    /// The tap that opens it may have begun in the same frame.
    protected override void Frame()
    {
        if (App.Clock.Frames != shownAt && MVTransformUtil.IsTouchedOutside(Object)) Hide();
    }

    public void Hide()
    {
        Object.Active = false;
        onHide.Raise();
    }
}
