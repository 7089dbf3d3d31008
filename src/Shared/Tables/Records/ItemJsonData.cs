/*
 * Carries one ITEM row; both icons must name drawings, and isHidden is text, not a bool.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("ITEM")]
public sealed class ItemJsonData
{
    public int id;
    public string name = "";
    public int itemType, itemTypeValue;
    [Sprite] public string iconResource = "", iconResourceLarge = "";
    public string locName = "", locExplain = "", locExplainParam = "", isHidden = "", locDisplayUnit = "";
}
