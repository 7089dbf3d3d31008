/*
 * Reads the items that rewards, card packs and inventories refer to by id. An item's type together
 * with its itemTypeValue tells what it stands for, and the manager can search by that pair as well
 * as by id.
 */
using TQ.DataAsset.RawData;

/// Something that a reward can hold.
public sealed class ItemData : IAbstractData<ItemJsonData, int>
{
    /// <summary>
    /// The meaning of itemTypeValue depends on the type. For the card items of a pack it is the
    /// card's id in SkillCardDataManager.
    /// </summary>
    public int id, itemTypeValue;
    public string name = "", iconResource = "", iconResourceLarge = "", locName = "", locExplain = "";
    public ITEM_TYPE itemType;
    public string[] locExplainParam = [];
    public bool isHidden;
    /// Of the text beside amounts.
    public string? locDisplayUnit;

    public void Initialization(ItemJsonData source)
    {
        (id, name) = (source.id, source.name);
        (itemType, itemTypeValue) = ((ITEM_TYPE)source.itemType, source.itemTypeValue);
        (iconResource, iconResourceLarge) = (source.iconResource, source.iconResourceLarge);
        (locName, locExplain) = (source.locName, source.locExplain);
        locExplainParam = Raw.Texts(source.locExplainParam);
        isHidden = Raw.IsYes(source.isHidden);
        // Null is the only sign for "no unit", whether the cell was empty or said so.
        locDisplayUnit = Raw.IsNoneOrEmpty(source.locDisplayUnit) ? null : source.locDisplayUnit;
    }

    public int GetDataID() => id;

    public string GetName() => locName.GetML();
    public string GetExplain() => locExplain.GetML(locExplainParam);
}

public sealed class ItemDataManager : AbstractDataManager<ItemDataManager, ItemJsonData, ItemData, int>
{
    /// The first one of the kind, or none.
    public ItemData? GetItemData(ITEM_TYPE type, int typeValue)
    {
        // Goes through the whole list until one fits, so the list's order decides when several
        // items share type and value.
        foreach (var item in objectList)
            if (item.itemType == type && item.itemTypeValue == typeValue) return item;
        return null;
    }
}

public sealed class ItemDataAsset : MVDataAsset<ItemJsonData>;
