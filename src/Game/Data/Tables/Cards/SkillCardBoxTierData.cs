using TQ.DataAsset.RawData;

/// How many cards of a tier a box may hold: in how many slots, and how many there.
public sealed class SkillCardBoxTierData : IAbstractSubData<SkillCardBoxTierJsonData, int, int>
{
    public int id, tier, slotMin, slotMax, slotCountMin, slotCountMax, prob;

    public void Initialization(SkillCardBoxTierJsonData source)
    {
        (id, tier, prob) = (source.id, source.tier, source.prob);
        slotMin = source.slotMin;
        slotMax = source.slotMax;
        slotCountMin = source.slotCountMin;
        slotCountMax = source.slotCountMax;
    }

    public int GetDataID() => id;
    public int GetSubID() => tier;
}

public sealed class SkillCardBoxTierDataManager : AbstractSubDataManager<SkillCardBoxTierDataManager, SkillCardBoxTierJsonData, SkillCardBoxTierData, int, int>;

public sealed class SkillCardBoxTierDataAsset : MVDataAsset<SkillCardBoxTierJsonData>;
