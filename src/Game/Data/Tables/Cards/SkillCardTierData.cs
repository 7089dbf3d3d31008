using TQ.DataAsset.RawData;

/// What cards of a tier need for their next level.
public sealed class SkillCardTierData : IAbstractSubData<SkillCardTierJsonData, int, int>
{
    public int tier, lv, nextCostId;

    /// Copies of the card for the next level, and for all levels up to it. 0 or less: this is the last.
    public int nextReqCardCount, totalNextReqCardCount;

    /// 0 or less: none.
    public int upgradeRewardId;

    TQCost? _nextCost;

    public void Initialization(SkillCardTierJsonData source)
    {
        tier = source.tier;
        lv = source.lv;
        nextCostId = source.nextCostId;
        upgradeRewardId = source.upgradeRewardId;
        (nextReqCardCount, totalNextReqCardCount) = (source.nextReqCardCount, source.totalNextReqCardCount);
    }

    public int GetDataID() => tier;
    public int GetSubID() => lv;

    public TQCost GetNextCost() => _nextCost ??= CostDataManager.Instance.FindObject(nextCostId, 1).GetCost();
}

public sealed class SkillCardTierDataManager : AbstractSubDataManager<SkillCardTierDataManager, SkillCardTierJsonData, SkillCardTierData, int, int>;

public sealed class SkillCardTierDataAsset : MVDataAsset<SkillCardTierJsonData>;
