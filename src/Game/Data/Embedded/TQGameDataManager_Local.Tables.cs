using TQ.DataAsset.RawData;

/// The tables in the order in which they are filled.
public sealed partial class TQGameDataManager_Local
{
    public AIPlayerDataAsset? aIPlayerDataAsset;
    public TowerDataAsset? towerDataAsset;
    public BuffDataAsset? buffDataAsset;
    public CharacterDataAsset? characterDataAsset;
    public EnemyLevelDataAsset? enemyLevelDataAsset;
    public SupplyBoxDataAsset? supplyBoxDataAsset;
    public RandomBoxDataAsset? randomBoxDataAsset;
    public CharacterChangeDataAsset? characterChangeDataAsset;
    public ShopProductDataAsset? shopProductDataAsset;
    public CharacterNicknameDataAsset? characterNicknameDataAsset;
    public BattleAlertDataAsset? battleAlertDataAsset;
    public TowerAddonDataAsset? towerAddonDataAsset;
    public BuffServerDataAsset? buffServerDataAsset;
    public OrbDataAsset? multiplayOrbDataAsset;
    public OrbGroupDataAsset? orbGroupDataAsset;
    public BuffBoxItemDataAsset? buffBoxItemDataAsset;
    public BuffBoxDataAsset? buffBoxDataAsset;
    public EnemyPatternDataAsset? enemyPatternDataAsset;

    internal IEnumerable<Steps> Tables()
    {
        yield return LoadAssetData(Take(ref aIPlayerDataAsset), SetAIPlayerData, true);
        yield return LoadAssetData(Take(ref towerDataAsset), SetTowerData, true);
        yield return LoadAssetData(Take(ref buffDataAsset), SetBuffData, true);
        yield return LoadAssetData(Take(ref characterDataAsset), SetCharacterData, true);
        yield return LoadAssetData(Take(ref enemyLevelDataAsset), SetEnemyLevelData, true);
        yield return LoadAssetData(Take(ref supplyBoxDataAsset), SetSupplyBoxData, true);
        yield return LoadAssetData(Take(ref randomBoxDataAsset), SetRandomBoxData, true);
        yield return LoadAssetData(Take(ref characterChangeDataAsset), SetCharacterChangeData, true);
        yield return LoadAssetData(Take(ref shopProductDataAsset), SetShopProductData, true);
        yield return LoadAssetData(Take(ref characterNicknameDataAsset), SetCharacterNicknameData, true);
        yield return LoadAssetData(Take(ref battleAlertDataAsset), SetBattleAlertData, true);
        yield return LoadAssetData(Take(ref towerAddonDataAsset), SetTowerAddonData, true);
        yield return LoadAssetData(Take(ref buffServerDataAsset), SetBuffServerData, true);
        yield return LoadAssetData(Take(ref multiplayOrbDataAsset), SetMultiplayOrbData, true);
        yield return LoadAssetData(Take(ref orbGroupDataAsset), SetOrbGroupData, true);
        yield return LoadAssetData(Take(ref buffBoxItemDataAsset), SetBuffBoxItemData, true);
        yield return LoadAssetData(Take(ref buffBoxDataAsset), SetBuffBoxData, true);
        yield return LoadAssetData(Take(ref enemyPatternDataAsset), SetEnemyPatternData, true);
    }

    Steps SetAIPlayerData(AIPlayerJsonData[] rawDatas) => Set(AIPlayerDataManager.Instance, rawDatas);
    Steps SetTowerData(TowerJsonData[] rawDatas) => Set(TowerDataManager.Instance, rawDatas);
    Steps SetBuffData(BuffJsonData[] rawDatas) => Set(BuffDataManager.Instance, rawDatas);
    Steps SetCharacterData(CharacterJsonData[] rawDatas) => Set(CharacterDataManager.Instance, rawDatas);
    Steps SetEnemyLevelData(EnemyLevelJsonData[] rawDatas) => Set(EnemyLevelDataManager.Instance, rawDatas);
    Steps SetSupplyBoxData(SupplyBoxJsonData[] rawDatas) => Set(SupplyBoxDataManager.Instance, rawDatas);
    Steps SetRandomBoxData(RandomBoxJsonData[] rawDatas) => Set(RandomBoxDataManager.Instance, rawDatas);
    Steps SetCharacterChangeData(CharacterChangeJsonData[] rawDatas) => Set(CharacterChangeDataManager.Instance, rawDatas);
    Steps SetShopProductData(ShopProductJsonData[] rawDatas) => Set(ShopProductDataManager.Instance, rawDatas);
    Steps SetCharacterNicknameData(CharacterNicknameJsonData[] rawDatas) => Set(CharacterNicknameDataManager.Instance, rawDatas);
    Steps SetBattleAlertData(BattleAlertJsonData[] rawDatas) => Set(BattleAlertDataManager.Instance, rawDatas);
    Steps SetTowerAddonData(TowerAddonJsonData[] rawDatas) => Set(TowerAddonDataManager.Instance, rawDatas);
    Steps SetBuffServerData(BuffServerJsonData[] rawDatas) => Set(BuffServerDataManager.Instance, rawDatas);
    Steps SetMultiplayOrbData(OrbJsonData[] rawDatas) => Set(OrbDataManager.Instance, rawDatas);
    Steps SetOrbGroupData(OrbGroupJsonData[] rawDatas) => Set(OrbGroupDataManager.Instance, rawDatas);
    Steps SetBuffBoxItemData(BuffBoxItemJsonData[] rawDatas) => Set(BuffBoxItemDataManager.Instance, rawDatas);
    Steps SetBuffBoxData(BuffBoxJsonData[] rawDatas) => Set(BuffBoxDataManager.Instance, rawDatas);
    Steps SetEnemyPatternData(EnemyPatternJsonData[] rawDatas) => Set(EnemyPatternDataManager.Instance, rawDatas);
}
