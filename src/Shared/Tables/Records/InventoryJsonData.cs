/*
 * Carries one INVENTORY row, which points by refItemId at ITEM.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("INVENTORY")]
public sealed class InventoryJsonData
{
    public int id;
    [Refers("ITEM")] public int refItemId;
}
