using Shared;

namespace TQ.DataAsset.RawData;

[Book("BUFF_SERVER")]
public sealed class BuffServerJsonData
{
    public int serverBuffId, slot;
    public string conditionType = "", effectType = "", effectTypeValue = "";
    public float effectValue;
}
