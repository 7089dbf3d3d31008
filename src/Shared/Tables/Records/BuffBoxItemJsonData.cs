using Shared;

namespace TQ.DataAsset.RawData;

[Book("BUFF_BOX_ITEM")]
public sealed class BuffBoxItemJsonData
{
    public int id;
    [Refers("BUFF")] public string buffIds = "";
    public string activateResource = "", instantEffectType = "", continousEffectType = "", locName = "";
}
