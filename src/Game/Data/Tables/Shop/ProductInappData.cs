using TQ.DataAsset.RawData;
using TQ.Purchase;

/// A product that the platform's store sells for money.
public sealed class ProductInappData : IAbstractData<ProductInappJsonData, int>, ITQProduct
{
    /// How the reward reaches the player: in the mailbox, or at once.
    public enum SendMethod { MAIL = 1, DIRECT = 2 }

    public int id, rewardId;
    public string priceUsd = "", storePrcdAOS = "", storePrcdIOS = "";
    public SendMethod sendMethod;
    public string locName = "", locNameShort = "";
    /// Texts themselves, not their keys.
    public string locAmount = "", locComment = "";

    /// None until the store has answered.
    public IStoreProduct? storeProduct { get; set; }

    public string prcd => storePrcdAOS;
    public string priceLabel => storeProduct?.LocalizedPrice ?? priceUsd;

    public PaymentType PaymentType => PaymentType.InApp;
    public int ProductId => id;
    public int RewardId => rewardId;
    public string ProductName => locName.GetML();
    public string ProductNameShort => locNameShort.GetML();
    public string ProductAmount => locAmount.GetReplaceML();
    public string ProductComment => locComment.GetReplaceML();

    public void Initialization(ProductInappJsonData source)
    {
        (id, rewardId) = (source.id, source.rewardId);
        priceUsd = source.priceUsd;
        storePrcdAOS = source.storePrcdAOS;
        storePrcdIOS = source.storePrcdIOS;
        sendMethod = (SendMethod)source.sendMethod;
        locName = source.locName;
        locNameShort = source.locNameShort;
        locAmount = source.locAmount;
        locComment = Raw.IsNone(source.locComment) ? "" : source.locComment;
    }

    public int GetDataID() => id;
}

public sealed class ProductInappDataManager : AbstractDataManager<ProductInappDataManager, ProductInappJsonData, ProductInappData, int>
{
    /// All that have the store's product code.
    public ProductInappData[] FindObjectsByPrcd(string prcd) => [.. objectList.Where(product => product.storePrcdAOS == prcd)];
}

public sealed class ProductInappDataAsset : MVDataAsset<ProductInappJsonData>;
