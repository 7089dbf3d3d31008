using Shared;

namespace TQ.DataAsset.RawData;

[Book("ITEM")]
public sealed class ItemJsonData
{
    public int id;
    public string name = "";
    public int itemType, itemTypeValue;
    public string iconResource = "", iconResourceLarge = "", locName = "", locExplain = "", locExplainParam = "", isHidden = "", locDisplayUnit = "";
}
