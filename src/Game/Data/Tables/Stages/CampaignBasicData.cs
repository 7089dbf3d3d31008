using ZP.Game.Battle.Logic;

/// What a battle needs to know of its stage, be it a night or a challenge.
public abstract class CampaignBasicData
{
    [Flags]
    public enum Mode { NONE = 0, TUTORIAL = 1, CAMPAIGN = 2, CHAPTER_INTRO = 4, MISSION_CAMPAIGN = 8, COLLECT = 16 }

    public abstract Mode GetMode();
    public abstract MapStyle GetStyle();
    public abstract int GetStageNo();
    public abstract int GetMainBossId();

    /// Which of the map's sets of objects. -1: its own.
    public abstract int GetObjectMapId();

    /// Rows of rewards. -1: none.
    public abstract int GetVictoryRewardId();
    public abstract int GetDefeatRewardId();

    /// Rows of buffs, or none.
    public abstract List<int>? GetEnemyBuffIds();
    public abstract int GetPlayTimeSec();
    public abstract List<SpawnUnitData> GetSpawnData();

    /// The monsters as the stage's screens show them.
    public List<EnemyUIData> GetUIEnemyData() => EnemyUIData.Group(GetSpawnData().Select(entry => (entry.enemyId, entry.spawnCount)));
}
