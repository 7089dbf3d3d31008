/*
 * Holds the levels of the permanent stats, one row for each stat and level, with the value and the
 * cost of the next level. The manager also works out the highest level of a stat and remembers it.
 * That memory depends on the loaded rows, so both ways of loading empty it once the base class is
 * done.
 */
using TQ.DataAsset.RawData;

/// A level of what the lab improves for good.
public sealed class PlayerPassiveStatData : IAbstractSubData<PlayerPassiveStatJsonData, int, int>
{
    public enum StatType { UNDEFINED = 0, HP = 1, ATK = 2, ATK_SPD = 3, REWARD_UP = 4 }

    public int statId, level, nextCostId, orderNo;
    public StatType statType;
    public float statValue;
    public string locValueName = "", locValueUnit = "";

    TQCost? _nextCost;

    public int maxLevel => PlayerPassiveStatDataManager.Instance.GetMaxLevel(statId);

    public void Initialization(PlayerPassiveStatJsonData source)
    {
        (statId, level, orderNo) = (source.statId, source.level, source.orderNo);
        statType = (StatType)source.statType;
        statValue = source.statValue;
        nextCostId = source.nextCostId;
        locValueName = source.locValueName;
        locValueUnit = Raw.IsNone(source.locValueUnit) ? "" : source.locValueUnit;
    }

    public int GetDataID() => statId;
    public int GetSubID() => level;

    /// <summary>
    /// Looked up at the first call and then kept, so the cost table must be loaded by then. Only
    /// slot 1 of the cost is used.
    /// </summary>
    public TQCost GetNextCost() => _nextCost ??= CostDataManager.Instance.FindObject(nextCostId, 1).GetCost();
}

public sealed class PlayerPassiveStatDataManager : AbstractSubDataManager<PlayerPassiveStatDataManager, PlayerPassiveStatJsonData, PlayerPassiveStatData, int, int>
{
    readonly Dictionary<int, int> _maxLevels = [];

    public override void Initialization(byte[] sources, byte[] aesKey)
    {
        base.Initialization(sources, aesKey);
        _maxLevels.Clear();
    }

    /// <summary>
    /// An iterator: nothing loads until it is run, and the clearing happens only if it is run to
    /// its end.
    /// </summary>
    public override Steps Initialization(PlayerPassiveStatJsonData[] sources)
    {
        yield return Wait.For(base.Initialization(sources));
        // Cleared after the wait, so that a maximum worked out from the old rows during loading
        // does not survive.
        _maxLevels.Clear();
    }

    /// 1 for a stat without rows.
    public int GetMaxLevel(int statId)
    {
        if (_maxLevels.TryGetValue(statId, out int level)) return level;
        level = FindObjects(statId)?.Keys.Max() ?? 1;
        // The fallback is remembered as well. A stat with levels 0 to 5 gives 5, one with only
        // level 0 gives 1.
        return _maxLevels[statId] = Math.Max(1, level);
    }
}

public sealed class PlayerPassiveStatDataAsset : MVDataAsset<PlayerPassiveStatJsonData>;
