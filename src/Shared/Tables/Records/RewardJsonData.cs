/*
 * Carries one REWARD row: an ITEM row and how many of it.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("REWARD")]
public sealed class RewardJsonData
{
    public int id, slotNo, itemTag;
    [Refers("ITEM")] public int itemId;
    public int itemCount;
}
