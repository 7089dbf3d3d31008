/// What stands around the board: who plays, who comes, and what the top bar says.
public sealed partial class EtcUI : UpdateableMonoScript
{
    /// Stands beside the HUD, which is hidden while the player looks for a bed. That of the scene, unless the file names one.
    public BattleUITopView? topView;

    /// Tells that the player only watches.
    public SceneObject? observeModeObject;

    public SceneObject playerIconContainer, bossIconContainer, missionUIContainer, monstersBeside, monstersBelow;
    public EtcUIPlayerIcon playerIconSample;
    public EtcUIBossIcon bossIconSample;
    public EtcUIMissionItem missionItem;
    public BattleUIWaveView waveView;
    public CommonLifeUI? lifeUI;
    public SoundSource heartBeatSound;

    /// Seconds after the last fright until the heart is calm again: whoever was near may lie beaten before the door, and never flee.
    const double Calms = 6;
    double frightened;

    BattleMode _battleMode;

    /// Seconds between two gifts to others, and since the last one.
    float giftCoolTime, giftPassedTime;

    public bool Init { get; private set; }
    public bool isObserveMode { get; private set; }
    public EtcUIMissionItem MissionUI => missionItem;

    static Battle? Battle => IBattleUI.Instance?.linkedBattle;

    /// Once for a scene.
    public void Initialization(BattleMode mode)
    {
        if (Init) return;
        (Init, _battleMode) = (true, mode);
        topView ??= App.Only<BattleUITopView>();
        waveView.Object.Active = false;
        bool isChallenge = mode == BattleMode.MISSION;
        missionUIContainer.Active = isChallenge;
        bossIconContainer.Active = !isChallenge;
        if (isChallenge && Battle is MissionBattle battle) missionItem.Initialization(battle.battleMissionSystem);
        bool sharesLife = mode.HasFlag(BattleMode.ENEMY_RUN_DEFENCE);
        lifeUI?.Object.Active = sharesLife;
        if (sharesLife)
        {
            int life = Battle?.Neutral?.NeutralTotalHP ?? 0;
            lifeUI?.Setup(mode);
            lifeUI?.SetLifeGauge(life, life);
        }
        topView?.Draw(mode);
    }

    public void Show()
    {
        DrawSides();
        if (bossIconList == null) DrawMonsters();
        giftCoolTime = giftPassedTime = TQRootV2.Instance.constManager.GetFloat("MULTI_GIFT_COOLTIME_SEC", 0);
        SetObserveMode(false);
        DrawProperty();
        OnUpdate(1);
        heartBeatSound.clip = SoundManager.Instance?.GetAudioSource(InGameSFX.HEART_BEAT_LOOP);
        heartBeatSound.Stop();
    }

    protected override void Shown() => SeatMonsters();

    public override void OnUpdate(float time)
    {
        topView?.DrawTime();
        foreach (var icon in playerIconList) icon.OnUpdate(time);
        if (giftPassedTime < giftCoolTime) giftPassedTime = Math.Min(giftPassedTime + time, giftCoolTime);
        if (_battleMode == BattleMode.MISSION) missionItem.OnUpdate(time);
        if (heartBeatSound.IsPlaying && App.Clock.Now > frightened + Calms) heartBeatSound.Stop();
    }

    public void Dispose()
    {
        foreach (var icon in playerIconList) icon.Dispose();
    }

    public void SetLifeGauge(int maxLife, int nowLife)
    {
        lifeUI?.Object.Active = true;
        lifeUI?.SetLifeGauge(maxLife, nowLife);
    }

    public void SetObserveMode(bool onoff)
    {
        if (isObserveMode == onoff) return;
        isObserveMode = onoff;
        foreach (var icon in playerIconList)
            if (onoff) icon.ObserveModeOn(); else icon.ObserveModeOff();
        observeModeObject?.Active = onoff;
    }

    public void DrawTotalKillCount() => topView?.DrawTotalKillCount();
    public void DrawProperty() => topView?.DrawProperty();
    public void ShakeGold() => topView?.ShakeGold();
    public void ShakeEnergy() => topView?.ShakeEnergy();
    public void StealGold(long amount) => topView?.StealGold(amount);
    public void StealTablet(long amount) => topView?.StealTablet(amount);
    public bool OnBackKey() => topView?.OnBackKey() ?? false;

    public void DrawWave(int wave)
    {
        waveView.Object.Active = true;
        waveView.Play(wave, () => waveView.Object.Active = false);
    }

    public void PlayHeartBeatSound(bool play)
    {
        heartBeatSound.mute = SoundManager.Instance?.MuteSFX == true;
        if (play) frightened = App.Clock.Now;
        if (!play) heartBeatSound.Stop();
        else if (!heartBeatSound.IsPlaying) heartBeatSound.Play();
    }

    public void ResetGiftPassedTime() => giftPassedTime = 0;
    public float GetGiftRemainTime() => giftCoolTime - giftPassedTime;

    public void OnClickZoomBtn() => Battle?.ZoomBattle(0);
}
