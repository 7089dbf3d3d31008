using Morvale.Utils;

/// Closes when something else is touched.
public sealed class UILayerMainOptionPanel : Component
{
    public Event onHide = new();

    protected override void Frame()
    {
        if (!MVTransformUtil.IsTouchedOutside(Object)) return;
        Object.Active = false;
        onHide.Raise();
    }
}
