using TQ.DataAsset.RawData;

/// The tables in the order in which they are filled.
public sealed partial class TQGameDataManager_Local
{
    public CampaignDataAsset? CampaignDataAsset;
    public RandomBoxDataAsset? randomBoxDataAsset;
    public ShopProductDataAsset? shopProductDataAsset;
    public CharacterSkillDataAsset? characterSkillDataAsset;
    public MultiPlayCampaignDataAsset? multiPlayCampaignDataAsset;
    public EnemyActiveSkillDataAsset? enemyActiveSkillDataAsset;
    public SkillCardDataAsset? skillCardDataAsset;
    public SkillCardLevelDataAsset? skillCardLevelDataAsset;
    public ActiveSkillDataAsset? activeSkillDataAsset;
    public SpecialSkillDataAsset? specialSkillDataAsset;
    public SkillCardDeckSlotDataAsset? skillCardDeckSlotDataAsset;
    public SkillCardTierDataAsset? skillCardTierDataAsset;
    public SkillCardBoxDataAsset? skillCardBoxDataAsset;
    public SkillCardPackDataAsset? skillCardPackDataAsset;
    public SkillCardBoxTierDataAsset? skillCardBoxTierDataAsset;
    public CampaignPartDataAsset? campaignPartDataAsset;
    public SkillCardDeckPresetDataAsset? skillCardPresetSlotDataAsset;
    public ChallengeDataAsset? challengeDataAsset;
    public ChallengeMissionDataAsset? challengeMissionDataAsset;
    public ChallengeMissionRewardDataAsset? challengeMissionRewardDataAsset;
    public ChallengeModeDataAsset? challengeModeDataAsset;
    public OrbGroupDataAsset? orbGroupDataAsset;

    internal IEnumerable<Steps> Tables()
    {
        yield return LoadAssetData(Take(ref CampaignDataAsset), SetCampaignData, true);
        yield return LoadAssetData(Take(ref randomBoxDataAsset), SetRandomBoxData, true);
        yield return LoadAssetData(Take(ref shopProductDataAsset), SetShopProductData, true);
        yield return LoadAssetData(Take(ref characterSkillDataAsset), SetCharacterSkillData, true);
        yield return LoadAssetData(Take(ref multiPlayCampaignDataAsset), SetMultiPlayCampaignData, true);
        yield return LoadAssetData(Take(ref enemyActiveSkillDataAsset), SetEnemyActiveSkillData, true);
        yield return LoadAssetData(Take(ref skillCardDataAsset), SetSkillCardData, true);
        yield return LoadAssetData(Take(ref skillCardLevelDataAsset), SetSkillCardLevelData, true);
        yield return LoadAssetData(Take(ref activeSkillDataAsset), SetActiveSkillData, true);
        yield return LoadAssetData(Take(ref specialSkillDataAsset), SetSpecialSkillData, true);
        yield return LoadAssetData(Take(ref skillCardDeckSlotDataAsset), SetSkillCardDeckSlotData, true);
        yield return LoadAssetData(Take(ref skillCardTierDataAsset), SetSkillCardTierData, true);
        yield return LoadAssetData(Take(ref skillCardBoxDataAsset), SetSkillCardBoxData, true);
        yield return LoadAssetData(Take(ref skillCardPackDataAsset), SetSkillCardPackData, true);
        yield return LoadAssetData(Take(ref skillCardBoxTierDataAsset), SetSkillCardBoxTierData, true);
        yield return LoadAssetData(Take(ref campaignPartDataAsset), SetCampaignPartData, true);
        yield return LoadAssetData(Take(ref skillCardPresetSlotDataAsset), SetSkillCardDeckPresetData, true);
        yield return LoadAssetData(Take(ref challengeDataAsset), SetChallengeData, true);
        yield return LoadAssetData(Take(ref challengeMissionDataAsset), SetChallengeMissionData, true);
        yield return LoadAssetData(Take(ref challengeMissionRewardDataAsset), SetChallengeMissionRewardData, true);
        yield return LoadAssetData(Take(ref challengeModeDataAsset), SetChallengeModeData, true);
        yield return LoadAssetData(Take(ref orbGroupDataAsset), SetOrbGroupData, true);
    }

    Steps SetCampaignData(CampaignJsonData[] rawDatas) => Set(CampaignDataManager.Instance, rawDatas);
    Steps SetRandomBoxData(RandomBoxJsonData[] rawDatas) => Set(RandomBoxDataManager.Instance, rawDatas);
    Steps SetShopProductData(ShopProductJsonData[] rawDatas) => Set(ShopProductDataManager.Instance, rawDatas);
    Steps SetCharacterSkillData(CharacterSkillJsonData[] rawDatas) => Set(CharacterSkillDataManager.Instance, rawDatas);
    Steps SetMultiPlayCampaignData(MultiPlayCampaignJsonData[] rawDatas) => Set(MultiPlayCampaignDataManager.Instance, rawDatas);
    Steps SetEnemyActiveSkillData(EnemyActiveSkillJsonData[] rawDatas) => Set(EnemyActiveSkillDataManager.Instance, rawDatas);
    Steps SetSkillCardData(SkillCardJsonData[] rawDatas) => Set(SkillCardDataManager.Instance, rawDatas);
    Steps SetSkillCardLevelData(SkillCardLevelJsonData[] rawDatas) => Set(SkillCardLevelDataManager.Instance, rawDatas);
    Steps SetActiveSkillData(ActiveSkillJsonData[] rawDatas) => Set(ActiveSkillDataManager.Instance, rawDatas);
    Steps SetSpecialSkillData(SpecialSkillJsonData[] rawDatas) => Set(SpecialSkillDataManager.Instance, rawDatas);
    Steps SetSkillCardDeckSlotData(SkillCardDeckSlotJsonData[] rawDatas) => Set(SkillCardDeckSlotDataManager.Instance, rawDatas);
    Steps SetSkillCardTierData(SkillCardTierJsonData[] rawDatas) => Set(SkillCardTierDataManager.Instance, rawDatas);
    Steps SetSkillCardBoxData(SkillCardBoxJsonData[] rawDatas) => Set(SkillCardBoxDataManager.Instance, rawDatas);
    Steps SetSkillCardPackData(SkillCardPackJsonData[] rawDatas) => Set(SkillCardPackDataManager.Instance, rawDatas);
    Steps SetSkillCardBoxTierData(SkillCardBoxTierJsonData[] rawDatas) => Set(SkillCardBoxTierDataManager.Instance, rawDatas);
    Steps SetCampaignPartData(CampaignPartJsonData[] rawDatas) => Set(CampaignPartDataManager.Instance, rawDatas);
    Steps SetSkillCardDeckPresetData(SkillCardDeckPresetJsonData[] rawDatas) => Set(SkillCardDeckPresetDataManager.Instance, rawDatas);
    Steps SetChallengeData(ChallengeJsonData[] rawDatas) => Set(ChallengeDataManager.Instance, rawDatas);
    Steps SetChallengeMissionData(ChallengeMissionJsonData[] rawDatas) => Set(ChallengeMissionDataManager.Instance, rawDatas);
    Steps SetChallengeMissionRewardData(ChallengeMissionRewardJsonData[] rawDatas) => Set(ChallengeMissionRewardDataManager.Instance, rawDatas);
    Steps SetChallengeModeData(ChallengeModeJsonData[] rawDatas) => Set(ChallengeModeDataManager.Instance, rawDatas);
    Steps SetOrbGroupData(OrbGroupJsonData[] rawDatas) => Set(OrbGroupDataManager.Instance, rawDatas);
}
