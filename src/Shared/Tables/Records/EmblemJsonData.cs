using Shared;

namespace TQ.DataAsset.RawData;

[Book("EMBLEM")]
public sealed class EmblemJsonData
{
    public int id;
    public string name = "";
    [Refers("BUFF")] public string buffIds = "";
    public string locName = "";
    public int recommendPoint;
    public string locBuffExp = "";
}
