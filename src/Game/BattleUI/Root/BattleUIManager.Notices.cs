using TQ.Ads;

/// What the battle tells, handed on to whoever shows it.
public sealed partial class BattleUIManager
{
    /// Units below the upper edge at which messages lie, unless something hangs lower there.
    static readonly Vector3 MessagePlace = new(0, -240, 0);

    /// Units: half the width in which messages lie, and what stays free above them.
    const float Column = 300, Air = 8;

    /// Seconds after which a message that nobody could see is old.
    const double Stale = 8;

    /// What the battle says; while something else is to be read, the last of each type.
    readonly List<(ToastMessageType Type, string Text, double Until)> waiting = [];

    bool wasHidden;

    /// The announcement, a popup or an advertisement lies over the battle.
    bool IsHidden => previewUI.IsPlaying || App.Only<PopupManager>() is { popupItems.Count: > 0 } || App.Only<TQAdDummyView>() != null;

    /// At once: it answers the player.
    public static void ShowToastMessage(ToastMessageType type, string text)
    {
        var toasts = ToastMessageManager.Instansce;
        float ceiling = Canvas.Of(toasts.Object) is { } canvas ? CeilingOn(canvas) : float.NegativeInfinity;
        if (type == ToastMessageType.COUNT_DOWN) toasts.ToastMessage(type, text, ToastMessageItemAlign.Center, default, ceiling);
        else toasts.ToastMessage(type, text, ToastMessageItemAlign.Top, MessagePlace, ceiling);
    }

    /// The lowest edge of what hangs from above where messages lie, in units below a canvas's upper edge.
    public static float CeilingOn(Canvas canvas)
    {
        var (lowest, screen) = (float.NegativeInfinity, canvas.Object.Box!);
        if (!Matrix3x2.Invert(canvas.ToWindow, out var back)) return lowest;
        foreach (var panel in canvas.App.All<UpperPanel>())
        {
            var place = Canvas.AreaOf(panel.Object).In(back);
            if (place is { Width: > 0, Centre.Y: > 0, Left: < Column, Right: > -Column }) lowest = MathF.Max(lowest, screen.Size.Y / 2 - place.Bottom + Air);
        }
        return lowest;
    }

    void IBattleUI.ShowToastMessage(ToastMessageType type, string text) => Announce(type, text);

    /// Nobody asked for it: it waits until the battle can be seen, and at least until what changes on the screen with it is there.
    void Announce(ToastMessageType type, string text)
    {
        if (!isInitialized || IsHidden)
        {
            if (type == ToastMessageType.COUNT_DOWN) return;
            waiting.RemoveAll(one => one.Type == type);
        }
        waiting.Add((type, text, App.Clock.Real + Stale));
    }

    void SayWaiting()
    {
        bool isHidden = IsHidden;
        if (isHidden && !wasHidden) ToastMessageManager.Instansce.SendAway();
        wasHidden = isHidden;
        if (isHidden || waiting.Count == 0) return;
        foreach (var (type, text, until) in waiting)
            if (App.Clock.Real < until) ShowToastMessage(type, text);
        waiting.Clear();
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
