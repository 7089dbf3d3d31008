/// What the battle tells, handed on to whoever shows it.
public sealed partial class BattleUIManager
{
    /// Units below the upper edge at which messages lie.
    static readonly Vector3 MessagePlace = new(0, -240, 0);

    /// How much lower both lie while a lesson is up there.
    static readonly Vector3 LessonPlace = new(0, -130, 0), UnderLesson = new(0, -60, 0);

    /// And messages while patients and monsters have two rows.
    static readonly Vector3 UnderRows = new(0, -160, 0);

    public static void ShowToastMessage(ToastMessageType type, string text)
    {
        bool teaches = Instance?.tutorialLayer?.isActivated == true;
        if (type == ToastMessageType.COUNT_DOWN) ToastMessageManager.Instansce.ToastMessage(type, text, ToastMessageItemAlign.Center, teaches ? LessonPlace : default);
        else ToastMessageManager.Instansce.ToastMessage(type, text, ToastMessageItemAlign.Top, MessagePlace + (Instance?.etcUI.HasTwoRows == true ? UnderRows : teaches ? UnderLesson : default));
    }

    /// What the battle said before there was anything to see. The announcement would lie over it.
    readonly List<(ToastMessageType Type, string Text)> early = [];

    void IBattleUI.ShowToastMessage(ToastMessageType type, string text)
    {
        if (isInitialized) ShowToastMessage(type, text);
        else early.Add((type, text));
    }

    void SayEarly()
    {
        foreach (var (type, text) in early) ShowToastMessage(type, text);
        early.Clear();
    }

    public void ShowToastBattleGetResource(string message, long gold, long energy) =>
        ShowToastMessage(ToastMessageType.BATTLE_GET_RESOURCE, BattleToastMessageBattleGetResource.EncodeLabel(message, gold, energy));

    public void ShowToastRequireTower(TowerData tower) =>
        ShowToastMessage(ToastMessageType.BATTLE_REQUIRE_TOWER, BattleToastMessageRequireTower.EncodeLabel(tower));

    public void Collect(GameEffectType type, Vector3 place) => etcUI.topView?.Collect(type, place);

    public void DamageEffectUI(int playerId) => etcUI.ShakePortrait(playerId);

    public void TargetEffectUI(int playerId)
    {
        if (etcUI.Init) etcUI.PortraitColorChange(playerId);
    }

    public void PlayHeartBeatSound(bool onoff)
    {
        if (etcUI.Init) etcUI.PlayHeartBeatSound(onoff);
    }

    public void DrawPortraitStateAlive(int playerId) => etcUI.DrawAllyPortraitAlive(playerId);

    public void DrawPortraitStateDead(int playerId, int targetId, int targetTemplateId)
    {
        if (playerId == linkedBattle?.enemyPlayerID) etcUI.DrawEnemyPortraitDead(targetId, targetTemplateId);
        else etcUI.DrawAllyPortraitDead(playerId);
    }

    /// What the player owns, and with it every open menu.
    public void UpdateUserProperty()
    {
        UpdateOnlyProperty();
        mainProcessUI.OnUpdate();
    }

    public void UpdateOnlyProperty() => etcUI.DrawProperty();
    public void UpdateKillCountUI() => etcUI.UpdateKillCountUI();
    public void StealGold(long amount) => etcUI.StealGold(amount);
    public void ShowEmoji(int playerId, int emojiId) => etcUI.DrawEmoji(playerId, emojiId);
    public void SetLifeGauge(int maxLife, int nowLife) => etcUI.SetLifeGauge(maxLife, nowLife);

    public void SetObserveMode(bool onoff)
    {
        mainProcessUI.SetObserveMode(onoff);
        etcUI.SetObserveMode(onoff);
    }

    public void OnFlickingAlertEffect()
    {
        mainProcessUI.OnFlickingAlertEffect();
        App.Only<TQVibrateManager>()?.Vibrate();
    }

    public void ShowScratchParticle()
    {
        if (scratchEffectLayer is not { Active: false }) return;
        scratchEffectLayer.Active = true;
        if (scratchEffectParticle == null) return;
        scratchEffectParticle.Object.Active = true;
        if (!scratchEffectParticle.Playing) scratchEffectParticle.Play();
    }

    public void HideScratchParticle()
    {
        if (scratchEffectLayer is not { Active: true }) return;
        scratchEffectLayer.Active = false;
        scratchEffectParticle?.Object.Active = false;
    }

    public void PauseReasonLayerOnOff(bool shown)
    {
        pauseReasonLayer?.Active = shown;
        if (shown) reasonText?.Value = "MULTI_RELAY_ERROR_MASTER".GetML(IBattleRoom.Instance.masterNickname);
    }

    /// It is over, and nobody has to be afraid.
    public void BlockInput()
    {
        mainProcessUI.BlockInput();
        PlayHeartBeatSound(false);
    }

    public void InsertSkill(InGameSkill skill) => mainProcessUI.InsertSkill(linkedBattle!);
    public void StartSupplyBox() => supplyBoxUI?.StartSpawn();
    public void RemoveSupplyBox() => supplyBoxUI?.RemoveSupplyBox();
    public void ShowOrbDetail(int orbObjectId) => readyProcessUI.ShowOrbDetail(orbObjectId);
    public void RefreshObtainOrbUI() => readyProcessUI.RefreshObtainOrbUI();

    public void AddSelectedMissionReward(ChallengeMissionRewardData reward, TowerBuff? buff, SkillCardLevelData? card) =>
        etcUI.MissionUI.DrawSelectedMissionReward(reward, buff, card);
}
