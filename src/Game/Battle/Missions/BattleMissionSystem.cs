/// The tasks of a challenge, one after the other.
public sealed class BattleMissionSystem(Battle battle)
{
    Battle? battle = battle;

    public List<BattleMission> missionList { get; } = [];

    /// Every monster that may come, each once.
    public List<int> totalEnemyIds { get; } = [];

    readonly Dictionary<ChallengeMissionType, List<BattleMission>> missionTypeDictionary = [];

    public int nowMissionIndex { get; private set; }

    /// For the interface: a mission is done, or went on.
    public Action<BattleMission>? onComplete;
    public Action? onUpdate;

    public BattleMission? NowMission => IsEndMission ? null : missionList[nowMissionIndex];
    public bool IsEndMission => nowMissionIndex == missionList.Count;

    public void SetMissionGroupID(int groupId) => throw Todo.Battle(nameof(SetMissionGroupID));
    public void OnUpdate(float time) => throw Todo.Battle($"{nameof(BattleMissionSystem)}.{nameof(OnUpdate)}");
    public void RecordMission(ChallengeMissionType missionType, int targetId, long missionCount) => throw Todo.Battle(nameof(RecordMission));
    public void NextProcess() => throw Todo.Battle(nameof(NextProcess));
    public void RewardClaim(BattleMission mission, int index) => throw Todo.Battle(nameof(RewardClaim));

    /// None while a mission waits.
    public List<SpawnUnitData>? GetSpawnUnitData() => NowMission is { missionPassedTime: >= 0 } mission ? mission.MakeSpawnData(battle!) : null;

    public float GetNextSpawnTime() => NowMission?.GetNextSpawnTime() ?? float.MaxValue;

    public List<int>? GetEnemyUnitBuffs() => NowMission?.data.missionEnemyBuffIds;

    /// The wave in which it ended.
    public int GetClearedWave() => (NowMission ?? missionList[^1]).data.waveId;

    public void Dispose()
    {
        (battle, onComplete) = (null, null);
        missionTypeDictionary.Clear();
        foreach (var mission in missionList) mission.Dispose();
        missionList.Clear();
    }
}
