/*
 * Reads the table of boost boxes and finds the item of a box that grants a wanted set of buffs. A
 * box keeps only the ids of its items; GetBoxItemData looks each up in BuffBoxItemDataManager, so
 * that table must be loaded by then.
 */
using TQ.DataAsset.RawData;

/// Boosts of which a battle gives one, by choice or by chance.
public sealed class BuffBoxData : IAbstractData<BuffBoxJsonData, int>
{
    public int id, costGold, costEnergy;
    public BoxType boxType;
    public int[] buffBoxItemIds = [];
    public string locTitle = "";

    public void Initialization(BuffBoxJsonData source)
    {
        (id, costGold, costEnergy) = (source.id, source.costGold, source.costEnergy);
        boxType = Raw.Enum<BoxType>(source.boxType);
        buffBoxItemIds = source.buffBoxItemIds == "" ? [] : Raw.Ints(source.buffBoxItemIds);
        locTitle = Raw.IsNone(source.locTitle) ? "" : source.locTitle;
    }

    public int GetDataID() => id;

    /// The item that grants all of them, or -1.
    public int GetBoxItemData(IReadOnlyCollection<int> buffIds)
    {
        // Every item would match an empty set, and the first would be returned.
        if (buffIds.Count == 0) return -1;
        foreach (int item in buffBoxItemIds)
        {
            int[] granted = BuffBoxItemDataManager.Instance.FindObject(item).buffIds;
            // More than was asked is fine: for buffs 1 and 2, an item with 1, 2 and 3 fits.
            if (buffIds.All(granted.Contains)) return item;
        }
        return -1;
    }
}

public sealed class BuffBoxDataManager : AbstractDataManager<BuffBoxDataManager, BuffBoxJsonData, BuffBoxData, int>;

public sealed class BuffBoxDataAsset : MVDataAsset<BuffBoxJsonData>;
