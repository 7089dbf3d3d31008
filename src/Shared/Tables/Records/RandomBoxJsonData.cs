/*
 * Carries one RANDOM_BOX row: an ITEM row with its count and prob.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("RANDOM_BOX")]
public sealed class RandomBoxJsonData
{
    public int id, no;
    [Refers("ITEM")] public int slotItemId;
    public int slotItemCount, prob;
}
