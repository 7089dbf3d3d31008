/// What stands around the board: who plays, who comes, and the top bar.
public sealed class EtcUI : UpdateableMonoScript
{
    public EtcUIMissionItem missionItem;

    public bool Init { get; private set; }
    public bool isObserveMode { get; private set; }
    public EtcUIMissionItem MissionUI => missionItem;

    public void Initialization(BattleMode mode) => Init = true;
    public void Show() { }
    public bool OnBackKey() => false;
    public void Dispose() { }

    public void SetLifeGauge(int maxLife, int nowLife) { }
    public void SetObserveMode(bool onoff) => isObserveMode = onoff;
    public void ShakePortrait(int playerId) { }
    public void PortraitColorChange(int playerId) { }
    public void DrawAllyPortraitAlive(int playerId) { }
    public void DrawAllyPortraitDead(int playerId) { }
    public void DrawEnemyPortraitDead(int unitId, int unitTemplateId) { }
    public void UpdateKillCountUI() { }
    public void DrawTotalKillCount() { }
    public void DrawProperty() { }
    public void ShakeGold() { }
    public void ShakeEnergy() { }
    public void StealGold(long amount) { }
    public void StealTablet(long amount) { }
    public void DrawEmoji(int playerId, int emojiId) { }
    public void DrawWave(int wave) { }
    public void PlayHeartBeatSound(bool play) { }
    public void OpenPlayerInformation() { }
}

public sealed class EtcUIMissionItem : Component
{
    public void SetFirstMission() { }
    public void DrawSelectedMissionReward(ChallengeMissionRewardData data, TowerBuff? rewardBuff, SkillCardLevelData? cardData) { }
}
