/*
 * Carries one SUPPLY_BOX row; isFree is text, not a bool.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SUPPLY_BOX")]
public sealed class SupplyBoxJsonData
{
    public int id, passedTimeSec, triggerGold, appearCoolTime;
    public string isFree = "";
}
