using StatType = PlayerPassiveStatData.StatType;

namespace TQ.Player;

/// What the lab improved for good.
public sealed class TQPlayerPassiveStats : TQPlayerSystem<TQPlayerPassiveStat, EntityPassiveStat, int>
{
    /// Those that the server leaves out were never improved.
    public override void Set(TQPlayer owner, IEnumerable<EntityPassiveStat>? records)
    {
        base.Set(owner, records);
        if (records == null) return;
        foreach (int statId in PlayerPassiveStatDataManager.Instance.GetAllObjects().Keys)
            if (Get(statId) == null) Upsert(new() { statId = statId, level = 1 })!.UnmarkNew(false);
        UpdateNewItemCount();
    }

    public float GetStatValue(StatType statType)
    {
        float sum = 0;
        foreach (var stat in _list)
            if (stat.info.statType == statType) sum += stat.info.statValue;
        return sum;
    }

    /// Whether the player can pay for any that costs this.
    public bool HasUpgradableStat(TQCostType costType)
    {
        foreach (var stat in _list)
            if (stat.IsUpgradable && stat.info.GetNextCost().type == costType) return true;
        return false;
    }

    /// CostType: what the player would pay with.
    public bool HasUpgradableStat(int statId, out TQCostType costType)
    {
        bool upgradable = Get(statId) is { IsUpgradable: true };
        costType = upgradable ? Get(statId)!.info.GetNextCost().type : TQCostType.None;
        return upgradable;
    }
}
