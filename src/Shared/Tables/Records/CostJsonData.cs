using Shared;

namespace TQ.DataAsset.RawData;

[Book("COST")]
public sealed class CostJsonData
{
    public int costId, slot, costType, costTypeValue, amount;
}
