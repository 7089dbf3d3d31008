/// Shows authors a place, and players nothing.
public sealed class UISimpleMarker : Component
{
    public enum HideType { HIDDEN = 0, DESTROY = 1 }

    public HideType hideType = HideType.DESTROY;

    protected override void Created()
    {
        if (hideType == HideType.DESTROY) Object.DestroyNow();
        else Object.Own<Picture>()?.Enabled = false;
    }
}
