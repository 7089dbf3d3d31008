using Shared;

namespace TQ.DataAsset.RawData;

[Book("BUFF_BOX")]
public sealed class BuffBoxJsonData
{
    public int id;
    public string boxType = "";
    [Refers("BUFF_BOX_ITEM")] public string buffBoxItemIds = "";
    public int costGold, costEnergy;
    public string locTitle = "";
}
