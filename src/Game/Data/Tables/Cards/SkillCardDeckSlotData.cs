/*
 * Lists the places of a deck by slot number. Each row carries the campaign and the cost for the
 * place after it, so what opens slot 3 stands in the row of slot 2.
 */
using TQ.DataAsset.RawData;

/// A place for a card in the deck, and what opens the next.
public sealed class SkillCardDeckSlotData : IAbstractData<SkillCardDeckSlotJsonData, int>
{
    public int slot, nextReqMaxCampaignId, nextCostId;

    TQCost? _nextCost;

    public void Initialization(SkillCardDeckSlotJsonData source) =>
        (slot, nextReqMaxCampaignId, nextCostId) = (source.slot, source.nextReqMaxCampaignId, source.nextCostId);

    public int GetDataID() => slot;

    public TQCost GetNextCost() => _nextCost ??= CostDataManager.Instance.FindObject(nextCostId, 1).GetCost();
}

public sealed class SkillCardDeckSlotDataManager : AbstractDataManager<SkillCardDeckSlotDataManager, SkillCardDeckSlotJsonData, SkillCardDeckSlotData, int>
{
    /// <summary>
    /// The highest slot number, not the number of rows. DefaultIfEmpty makes it 0 for an empty
    /// table, where Max alone would throw.
    /// </summary>
    public int MaxSlotCount => objectDic.Keys.DefaultIfEmpty().Max();
}

public sealed class SkillCardDeckSlotDataAsset : MVDataAsset<SkillCardDeckSlotJsonData>;
