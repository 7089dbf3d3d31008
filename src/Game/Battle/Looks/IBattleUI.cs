/// The interface of the scene, as far as battles talk to it. A battle without a window has none, and misses nothing. Whoever
/// shows only a part of it implements only that.
public interface IBattleUI
{
    static IBattleUI? Instance => App.Current.Only<IBattleUI>();

    /// The battle that it shows.
    Battle? linkedBattle => null;

    BattleMode battleMode => BattleMode.CAMPAIGN;

    /// The battle stands: it is shown from now on.
    void Initialization(Battle battle, BattleMode mode) { }

    /// What awaits the player in it.
    void ShowPreview() { }

    /// True when it took the key.
    bool OnBackKey() => false;

    /// The direction of the stick, at most 1 long. Zero while nobody steers.
    Vector2 GetJoysticVector() => default;

    void ShowToastMessage(ToastMessageType type, string text) { }

    /// From preparing to defending.
    void ChangeBattleUI() { }

    void DisposeUI() { }
    void BlockInput() { }
    void PauseReasonLayerOnOff(bool shown) { }

    /// Gold and energy, with and without what depends on them.
    void UpdateUserProperty() { }
    void UpdateOnlyProperty() { }

    void DrawPortraitStateDead(int playerId, int targetId, int targetTemplateId) { }
    void DamageEffectUI(int playerId) { }
    void TargetEffectUI(int playerId) { }
    void PlayHeartBeatSound(bool onoff) { }

    /// The player's own.
    void DoorBroke() { }

    void ShowScratchParticle() { }
    void HideScratchParticle() { }
    void OnFlickingAlertEffect() { }
    void SetLifeGauge(int maxLife, int nowLife) { }
    void UpdateKillCountUI() { }
    void StealGold(long amount) { }

    /// What rose over a tower flies on from there to its counter.
    void Collect(GameEffectType type, Vector3 place) { }

    /// A skill was gained during the battle.
    void InsertSkill(InGameSkill skill) { }

    void StartSupplyBox() { }
    void RemoveSupplyBox() { }

    /// -1 closes it.
    void ShowOrbDetail(int orbObjectId) { }
    void RefreshObtainOrbUI() { }

    void AddSelectedMissionReward(ChallengeMissionRewardData reward, TowerBuff? buff, SkillCardLevelData? card) { }
}

/// What hears touches on something of the battle.
public interface IBattleTouchTrigger
{
    bool Hears { set; }
}

/// How the interface sees what a side collected.
public interface IUIPlayerOrbView
{
    /// How many slots to draw.
    int GetMaxOrbSlotCount();

    /// In the order in which they were collected.
    List<OrbData> GetOrbList();
}
