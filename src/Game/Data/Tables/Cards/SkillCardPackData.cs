using TQ.DataAsset.RawData;

/// The cards from which a box draws. Of the weights only their proportions count.
public sealed class SkillCardPackData : IAbstractSubData<SkillCardPackJsonData, int, int>
{
    public int id, slot, cardItemId, prob;

    public ItemData cardItem => ItemDataManager.Instance.FindObject(cardItemId);

    public void Initialization(SkillCardPackJsonData source) => (id, slot, cardItemId, prob) = (source.id, source.slot, source.cardItemId, source.prob);

    public int GetDataID() => id;
    public int GetSubID() => slot;
}

public sealed class SkillCardPackDataManager : AbstractSubDataManager<SkillCardPackDataManager, SkillCardPackJsonData, SkillCardPackData, int, int>
{
    /// The pack's cards of a tier, the likeliest first. None for a pack that does not exist.
    public List<SkillCardData>? GetTierDatas(int packId, int tier) => FindObjects(packId) is not { } slots ? null :
    [
        .. slots.Values.OrderByDescending(slot => slot.prob).Select(slot => SkillCardDataManager.Instance.FindObject(slot.cardItem.itemTypeValue))
            .Where(card => card.tier == tier)
    ];
}

public sealed class SkillCardPackDataAsset : MVDataAsset<SkillCardPackJsonData>;
