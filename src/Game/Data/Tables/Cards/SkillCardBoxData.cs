/*
 * Reads the table of card boxes: their counts of slots and cards, the id of the card pack and the
 * range of chips. SkillCardBoxDataManager finds a box by its id.
 */
using TQ.DataAsset.RawData;

/// A box of cards.
public sealed class SkillCardBoxData : IAbstractData<SkillCardBoxJsonData, int>
{
    public int id;

    /// Meal tickets, too, and how many.
    public bool hasChip;
    /// <summary>
    /// Filled in even when hasChip is false, so check that first.
    /// </summary>
    public long chipMin, chipMax;

    public int slotCount, cardCount, cardPackId;

    public void Initialization(SkillCardBoxJsonData source)
    {
        id = source.id;
        // Only 1 means yes.
        hasChip = source.hasChip == 1;
        chipMin = source.chipMin;
        chipMax = source.chipMax;
        slotCount = source.slotCount;
        cardCount = source.cardCount;
        cardPackId = source.cardPackId;
    }

    public int GetDataID() => id;
}

public sealed class SkillCardBoxDataManager : AbstractDataManager<SkillCardBoxDataManager, SkillCardBoxJsonData, SkillCardBoxData, int>;

public sealed class SkillCardBoxDataAsset : MVDataAsset<SkillCardBoxJsonData>;
