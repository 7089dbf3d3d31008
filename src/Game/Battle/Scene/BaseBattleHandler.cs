using Morvale.TQ;

/// Turns a loaded stage into a battle, and tells the interface what happens in it. Without an interface it tells nobody.
public abstract class BaseBattleHandler : UpdateableMonoScript
{
    /// The player's side. Allies follow.
    protected const int MainPlayer = 1;

    public Battle linkedBattle;
    public TileMap2DExporter tileMap2DExporter;
    public MapStyleReplacer? mapStyleReplacer;
    public BGMType bgmSoundType = BGMType.Battle_BGM1;

    protected CampaignBasicData CampaignBasicData = null!;
    protected int mainPlayerUnitTemplateId, mainPlayerUnitLevel;
    protected List<int>? aiUnitTemplateIds;

    public static BaseBattleHandler? Instance => App.Current.Only<BaseBattleHandler>();

    public Battle Battle => linkedBattle;

    /// From the battle's set-up to its end.
    public bool isInit { get; protected set; }

    /// The Bath House has a piece of its own.
    BGMType Music => bgmSoundType == BGMType.Battle_BGM1 && CampaignBasicData.GetStyle() == MapStyle.STYLE_400 ? BGMType.Battle_BGM2 : bgmSoundType;

    static IBattleUI? UI => IBattleUI.Instance;

    public virtual void SetCampaignBasicData(CampaignBasicData data) => CampaignBasicData = data;
    public virtual void SetMainPlayerInfo(int unitTemplateId, int unitLevel) => (mainPlayerUnitTemplateId, mainPlayerUnitLevel) = (unitTemplateId, unitLevel);
    public virtual void SetAIUnits(List<int>? unitIds) => aiUnitTemplateIds = unitIds;

    /// Begins the battle, at once or when the stage is ready for it.
    public abstract void SetData();

    /// Whoever loaded the stage calls it, also after the battle has ended by itself.
    public virtual void Dispose(Action? onComplete)
    {
        UI?.DisposeUI();
        BattleEffectManager.Instance?.Dispose();
        linkedBattle.Dispose();
        App.Only<UpdateManager>()?.DeregisterAtPostCommonUpdater(this);
        SoundManager.Instance?.StopAmbient();
        App.Only<TQCameraManager>()?.SetMode(TQCameraManager.Mode.SCENE);
        isInit = false;
    }

    public virtual void BlockInput()
    {
        UI?.BlockInput();
        UI?.RemoveSupplyBox();
    }

    public virtual void DrawPortraitStateDead(int playerId, int targetId, int targetTemplateId) => UI?.DrawPortraitStateDead(playerId, targetId, targetTemplateId);
    public void UpdateProperty() => UI?.UpdateUserProperty();
    public void UpdateOnlyProperty() => UI?.UpdateOnlyProperty();
    public virtual void PlayHeartBeatSound(bool onoff) => UI?.PlayHeartBeatSound(onoff);
    public virtual void ShowPlayerDieEffect() => UI?.ShowScratchParticle();
    public virtual void HidePlayerDieEffect() => UI?.HideScratchParticle();
    public virtual void UpdateNeutralLife(int maxLife, int nowLife) => UI?.SetLifeGauge(maxLife, nowLife);
    public virtual void ShowDamageUIEffect(int playerId) => UI?.DamageEffectUI(playerId);
    public virtual void ShowTargetUIEffect(int playerId) => UI?.TargetEffectUI(playerId);

    /// Only where others wait too.
    public virtual void ShowPauseReason() => UI?.PauseReasonLayerOnOff(true);
    public virtual void HidePauseReason() => UI?.PauseReasonLayerOnOff(false);

    public virtual void UpdateKillCount() => UI?.UpdateKillCountUI();
    public virtual void ShowStealGold(long goldAmount) => UI?.StealGold(goldAmount);

    public virtual void AddSelectedMissionReward(ChallengeMissionRewardData rewardData, TowerBuff? rewardBuff, SkillCardLevelData? cardData) =>
        UI?.AddSelectedMissionReward(rewardData, rewardBuff, cardData);

    public virtual void ShowTouchedOrb(int orbObjectId) => UI?.ShowOrbDetail(orbObjectId);

    public virtual void RefreshOrbUI()
    {
        UI?.ShowOrbDetail(-1);
        UI?.RefreshObtainOrbUI();
    }

    protected void Begin(CampaignMapData map, List<BattlePlayerData>? allies)
    {
        linkedBattle.SetToastEvent((type, text) => UI?.ShowToastMessage(type, text));
        linkedBattle.SetBattle(CampaignBasicData, map, new() { playerId = MainPlayer, unitId = mainPlayerUnitTemplateId, unitLevel = mainPlayerUnitLevel }, allies);
        SoundManager.Instance?.PlayBGM(Music);
        UpdateManager.Instance.RegisterAtPostCommonUpdater(this);
        TriggerManager.Instance?.Initialization();
        isInit = true;
    }
}
