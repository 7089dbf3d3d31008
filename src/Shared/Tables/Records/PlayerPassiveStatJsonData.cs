/*
 * Carries one level of a passive stat; a nextCostId below 1 names no COST row.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("PLAYER_PASSIVE_STAT")]
public sealed class PlayerPassiveStatJsonData
{
    public int statId, level, statType;
    public float statValue;
    [Refers("COST")] public int nextCostId;
    public string locValueName = "", locValueUnit = "";
    public int orderNo;
}
