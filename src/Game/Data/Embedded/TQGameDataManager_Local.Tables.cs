/*
 * Lists the tables to fill, and ties each to the asset that feeds it and the manager that keeps
 * it. Tables() takes a table's asset, from its field or else from the embedded book, and hands it
 * to LoadAssetData with the setter for its records. LoadAssetData passes the rows to that setter,
 * and Set gives them to the manager, whose Initialization replaces the table's rows.
 * LoadDataProcess walks through Tables() and waits for each of the steps in turn. A table
 * therefore needs three things here: a field, a line in Tables() and a setter.
 */
using TQ.DataAsset.RawData;

/// The tables in the order in which they are filled.
public sealed partial class TQGameDataManager_Local
{
    /// <summary>
    /// Take empties these by ref, so they have to be fields. One that is null is built from the
    /// embedded book that the new asset's key names; if that book is missing or damaged, Take gives
    /// null and the table is passed over.
    /// </summary>
    public RewardDataAsset? rewardDataAsset;
    public ItemDataAsset? itemDataAsset;
    public RandomBoxDataAsset? randomBoxDataAsset;
    public ShopDataAsset? shopDataAsset;
    public ShopProductDataAsset? shopProductDataAsset;
    public ProductInappDataAsset? productInappDataAsset;
    public ProductCostDataAsset? productCostDataAsset;
    public MissionDataAsset? missionDataAsset;
    public MissionStepDataAsset? missionStepDataAsset;
    public LoginRewardDataAsset? loginRewardDataAsset;
    public EmblemDataAsset? emblemDataAsset;
    public TutorialDataAsset? tutorialDataAsset;
    public InventoryDataAsset? inventoryDataAsset;
    public PlayerPassiveStatDataAsset? playerPassiveStatDataAsset;
    public CostDataAsset? costDataAsset;
    public ShopRedirectDataAsset? shopRedirectDataAsset;
    public WalletNftDataAsset? walletNftDataAsset;
    public MultiEmojiDataAsset? multiEmojiDataAsset;
    public MultiplayRankDataAsset? multiplayRankDataAsset;
    public OrbGroupDataAsset? orbGroupDataAsset;

    /// <summary>
    /// Lazy on purpose: a book is read and decrypted only when the caller asks for the next table,
    /// which lets LoadDataProcess draw a frame in between. Gathering the steps into a list first
    /// would read the books in one go.
    /// </summary>
    internal IEnumerable<Steps> Tables()
    {
        // With true, the fill runs on its own and the next table does not wait for its end. A
        // table of 25000 rows pauses after rows 10001 and 20001, so later ones may start before it
        // is full.
        yield return LoadAssetData(Take(ref rewardDataAsset), SetRewardData, true);
        yield return LoadAssetData(Take(ref itemDataAsset), SetItemData, true);
        yield return LoadAssetData(Take(ref randomBoxDataAsset), SetRandomBoxData, true);
        yield return LoadAssetData(Take(ref shopDataAsset), SetShopData, true);
        yield return LoadAssetData(Take(ref shopProductDataAsset), SetShopProductData, true);
        yield return LoadAssetData(Take(ref productInappDataAsset), SetProductInappData, true);
        yield return LoadAssetData(Take(ref productCostDataAsset), SetProductCostData, true);
        yield return LoadAssetData(Take(ref missionDataAsset), SetMissionData, true);
        yield return LoadAssetData(Take(ref missionStepDataAsset), SetMissionStepData, true);
        yield return LoadAssetData(Take(ref loginRewardDataAsset), SetLoginRewardData, true);
        yield return LoadAssetData(Take(ref emblemDataAsset), SetEmblemData, true);
        yield return LoadAssetData(Take(ref tutorialDataAsset), SetTutorialData, true);
        yield return LoadAssetData(Take(ref inventoryDataAsset), SetInventoryData, true);
        yield return LoadAssetData(Take(ref playerPassiveStatDataAsset), SetPlayerPassiveStatData, true);
        yield return LoadAssetData(Take(ref costDataAsset), SetCostData, true);
        yield return LoadAssetData(Take(ref shopRedirectDataAsset), SetShopRedirectData, true);
        yield return LoadAssetData(Take(ref walletNftDataAsset), SetWalletNftData, true);
        yield return LoadAssetData(Take(ref multiEmojiDataAsset), SetMultiEmojiData, true);
        yield return LoadAssetData(Take(ref multiplayRankDataAsset), SetMultiplayRankData, true);
        yield return LoadAssetData(Take(ref orbGroupDataAsset), SetOrbGroupData, true);
    }

    /// <summary>
    /// Instance is reached only once LoadAssetData has rows to pass. The record type binds a setter
    /// to its asset and its manager: SetItemData on the line for rewards would not compile.
    /// </summary>
    Steps SetRewardData(RewardJsonData[] rawDatas) => Set(RewardDataManager.Instance, rawDatas);
    Steps SetItemData(ItemJsonData[] rawDatas) => Set(ItemDataManager.Instance, rawDatas);
    Steps SetRandomBoxData(RandomBoxJsonData[] rawDatas) => Set(RandomBoxDataManager.Instance, rawDatas);
    Steps SetShopData(ShopJsonData[] rawDatas) => Set(ShopDataManager.Instance, rawDatas);
    Steps SetShopProductData(ShopProductJsonData[] rawDatas) => Set(ShopProductDataManager.Instance, rawDatas);
    Steps SetProductInappData(ProductInappJsonData[] rawDatas) => Set(ProductInappDataManager.Instance, rawDatas);
    Steps SetProductCostData(ProductCostJsonData[] rawDatas) => Set(ProductCostDataManager.Instance, rawDatas);
    Steps SetMissionData(MissionJsonData[] rawDatas) => Set(MissionDataManager.Instance, rawDatas);
    Steps SetMissionStepData(MissionStepJsonData[] rawDatas) => Set(MissionStepDataManager.Instance, rawDatas);
    Steps SetLoginRewardData(LoginRewardJsonData[] rawDatas) => Set(LoginRewardDataManager.Instance, rawDatas);
    Steps SetEmblemData(EmblemJsonData[] rawDatas) => Set(EmblemDataManager.Instance, rawDatas);
    Steps SetTutorialData(TutorialJsonData[] rawDatas) => Set(TutorialDataManager.Instance, rawDatas);
    Steps SetInventoryData(InventoryJsonData[] rawDatas) => Set(InventoryDataManager.Instance, rawDatas);
    Steps SetPlayerPassiveStatData(PlayerPassiveStatJsonData[] rawDatas) => Set(PlayerPassiveStatDataManager.Instance, rawDatas);
    Steps SetCostData(CostJsonData[] rawDatas) => Set(CostDataManager.Instance, rawDatas);
    Steps SetShopRedirectData(ShopRedirectJsonData[] rawDatas) => Set(ShopRedirectDataManager.Instance, rawDatas);
    Steps SetWalletNftData(WalletNftJsonData[] rawDatas) => Set(WalletNftDataManager.Instance, rawDatas);
    Steps SetMultiEmojiData(MultiEmojiJsonData[] rawDatas) => Set(MultiEmojiDataManager.Instance, rawDatas);
    Steps SetMultiplayRankData(MultiplayRankJsonData[] rawDatas) => Set(MultiplayRankDataManager.Instance, rawDatas);
    Steps SetOrbGroupData(OrbGroupJsonData[] rawDatas) => Set(OrbGroupDataManager.Instance, rawDatas);
}
