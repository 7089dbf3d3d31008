using TQ.DataAsset.RawData;

/// The cards from which a box draws. Of the weights only their proportions count.
public sealed class SkillCardPackData : IAbstractSubData<SkillCardPackJsonData, int, int>
{
    public int id, slot, cardItemId, prob;

    public void Initialization(SkillCardPackJsonData source) => (id, slot, cardItemId, prob) = (source.id, source.slot, source.cardItemId, source.prob);

    public int GetDataID() => id;
    public int GetSubID() => slot;
}

public sealed class SkillCardPackDataManager : AbstractSubDataManager<SkillCardPackDataManager, SkillCardPackJsonData, SkillCardPackData, int, int>;

public sealed class SkillCardPackDataAsset : MVDataAsset<SkillCardPackJsonData>;
