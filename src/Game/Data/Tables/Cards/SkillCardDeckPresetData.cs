using TQ.DataAsset.RawData;

/// A deck of its own, and what opens the next.
public sealed class SkillCardDeckPresetData : IAbstractData<SkillCardDeckPresetJsonData, int>
{
    public int slot, nextReqMaxCampaignId, nextCostId;

    TQCost? _nextCost;

    /// What opening this deck costs.
    public TQCost RequireCost => slot < 2 ? TQCost.Empty : Previous.GetNextCost();

    /// The last night that must be won before this deck opens.
    public int RequireCampaignId => slot < 2 ? 0 : Previous.nextReqMaxCampaignId;

    SkillCardDeckPresetData Previous => SkillCardDeckPresetDataManager.Instance.FindObject(slot - 1);

    public void Initialization(SkillCardDeckPresetJsonData source) =>
        (slot, nextReqMaxCampaignId, nextCostId) = (source.slot, source.nextReqMaxCampaignId, source.nextCostId);

    public int GetDataID() => slot;

    public TQCost GetNextCost() => _nextCost ??= CostDataManager.Instance.FindObject(nextCostId, 1).GetCost();
}

public sealed class SkillCardDeckPresetDataManager : AbstractDataManager<SkillCardDeckPresetDataManager, SkillCardDeckPresetJsonData, SkillCardDeckPresetData, int>
{
    public int MaxSlotCount => objectDic.Keys.DefaultIfEmpty().Max();
}

public sealed class SkillCardDeckPresetDataAsset : MVDataAsset<SkillCardDeckPresetJsonData>;
