/// The server's reply has changed the balances already. What the screen shows of them falls back first and rises as things land.
public sealed partial class TQRewardGettingLayer
{
    static TQPlayer Player => TQRootV2.Instance.player;

    public static void TreatmentPre(int itemId, long amount)
    {
        if (Find(itemId) is { } item) Player.ShiftShown(item, -amount);
    }

    public static void TreatmentPre(UIItemIcon itemIcon) => TreatmentPre(itemIcon.itemData!.id, itemIcon.amount);

    public static void TreatmentPost(UIItemIcon itemIcon)
    {
        if (!itemIcon.ignoreTreatment && itemIcon.itemData is { } item) Player.ShiftShown(item, itemIcon.amount);
    }
}
