using Shared;

namespace TQ.DataAsset.RawData;

[Book("BUFF_BOX_ITEM")]
public sealed class BuffBoxItemJsonData
{
    public int id;
    [Refers("BUFF")] public string buffIds = "";
    [Sprite] public string activateResource = "";
    public string instantEffectType = "", continousEffectType = "", locName = "";
}
