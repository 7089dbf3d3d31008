namespace TQ.Player;

public sealed class TQPlayerPassiveStat : TQPlayerSystemItem<EntityPassiveStat, int>
{
    /// At its level.
    public PlayerPassiveStatData info { get; private set; } = null!;

    public int level => info.level;
    public int maxLevel => info.maxLevel;

    public override void Set(EntityPassiveStat record)
    {
        var row = PlayerPassiveStatDataManager.Instance.FindObject(record.statId, record.level);
        base.Set(record);
        info = row;
    }

    /// The last level has no next one to pay for.
    internal bool IsUpgradable => level < maxLevel && TQCostTypeExt.HasCost(owner, info.GetNextCost());
}
