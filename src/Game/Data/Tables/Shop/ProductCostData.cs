/*
 * Turns raw rows into shop products that are paid with something of the game, and shows them
 * through ITQProduct like those sold for money. Initialization copies a row once; the names,
 * amount and comment are resolved anew each time a property is read. The price is only a row
 * number, costId, until GetCost looks it up.
 */
using TQ.DataAsset.RawData;
using TQ.Purchase;

/// A product that is paid with something of the game.
public sealed class ProductCostData : IAbstractData<ProductCostJsonData, int>, ITQProduct
{
    public int id, rewardId, costId;
    public string locName = "", locNameShort = "";
    /// Texts themselves, not their keys.
    public string locAmount = "", locComment = "";

    TQCost? _cost;

    public PaymentType PaymentType => PaymentType.Cost;
    public int ProductId => id;
    public int RewardId => rewardId;
    public string ProductName => locName.GetML();
    public string ProductNameShort => locNameShort.GetML();
    public string ProductAmount => locAmount.GetReplaceML();
    public string ProductComment => locComment.GetReplaceML();

    public void Initialization(ProductCostJsonData source)
    {
        (id, rewardId, costId) = (source.id, source.rewardId, source.costId);
        locName = source.locName;
        locNameShort = source.locNameShort;
        locAmount = source.locAmount;
        // The none mark becomes an empty text here, so ProductComment has no mark to filter out.
        locComment = Raw.IsNone(source.locComment) ? "" : source.locComment;
    }

    public int GetDataID() => id;

    /// <summary>
    /// Looked up at the first call and then kept, so loading this table does not need the cost
    /// table yet.
    /// </summary>
    public TQCost GetCost() => _cost ??= CostDataManager.Instance.FindObject(costId, 1).GetCost();
}

public sealed class ProductCostDataManager : AbstractDataManager<ProductCostDataManager, ProductCostJsonData, ProductCostData, int>;

public sealed class ProductCostDataAsset : MVDataAsset<ProductCostJsonData>;
