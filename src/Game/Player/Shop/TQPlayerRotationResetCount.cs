namespace TQ.Player;

/// How often today's offers were exchanged for others, and how often they may be.
public sealed class TQPlayerRotationResetCount
{
    public int currentCount, limitCount;
    public TQPlayer? owner;

    public void Set(TQPlayer owner, EntityRotationResetCount? record)
    {
        if (record == null) return;
        this.owner = owner;
        Update(record);
    }

    public void Update(EntityRotationResetCount? record)
    {
        if (record != null) (currentCount, limitCount) = (record.currentCount, record.limitCount);
    }

    /// Of the next exchange. The last price stays.
    public TQCost GetCostCurrent()
    {
        int[] costIds = TQRootV2.Instance.constManager.GetIntArray("DAILY_ROTATION_SHOP_RESET_COST_IDS", '|');
        int costId = currentCount < limitCount && currentCount < costIds.Length ? costIds[currentCount] : costIds[^1];
        return CostDataManager.Instance.FindObject(costId, 1).GetCost();
    }
}
