/*
 * Carries one PRODUCT_COST row, which ties a COST row to a REWARD row and its texts.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("PRODUCT_COST")]
public sealed class ProductCostJsonData
{
    public int id;
    [Refers("REWARD")] public int rewardId;
    [Refers("COST")] public int costId;
    public string locName = "", locNameShort = "", locAmount = "", locComment = "";
}
