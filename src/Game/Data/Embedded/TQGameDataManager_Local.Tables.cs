using TQ.DataAsset.RawData;

/// The tables in the order in which they are filled.
public sealed partial class TQGameDataManager_Local
{
    public RandomBoxDataAsset? randomBoxDataAsset;
    public ShopProductDataAsset? shopProductDataAsset;
    public OrbGroupDataAsset? orbGroupDataAsset;

    internal IEnumerable<Steps> Tables()
    {
        yield return LoadAssetData(Take(ref randomBoxDataAsset), SetRandomBoxData, true);
        yield return LoadAssetData(Take(ref shopProductDataAsset), SetShopProductData, true);
        yield return LoadAssetData(Take(ref orbGroupDataAsset), SetOrbGroupData, true);
    }

    Steps SetRandomBoxData(RandomBoxJsonData[] rawDatas) => Set(RandomBoxDataManager.Instance, rawDatas);
    Steps SetShopProductData(ShopProductJsonData[] rawDatas) => Set(ShopProductDataManager.Instance, rawDatas);
    Steps SetOrbGroupData(OrbGroupJsonData[] rawDatas) => Set(OrbGroupDataManager.Instance, rawDatas);
}
