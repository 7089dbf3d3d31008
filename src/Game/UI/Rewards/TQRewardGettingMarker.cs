/// Where items of a type fly to when the player gets them.
public sealed class TQRewardGettingMarker : Component
{
    public ITEM_TYPE itemType = ITEM_TYPE.NONE;

    /// -1: any of the type.
    public int itemTypeValue = -1;

    public Picture? markerClip;

    /// For whoever reads the file.
    public string note = "";

    protected override void Created() => markerClip?.Enabled = false;
}
