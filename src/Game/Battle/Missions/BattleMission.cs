/// One task of a challenge.
public sealed class BattleMission(ChallengeMissionData missionData)
{
    public ChallengeMissionData data { get; private set; } = missionData;

    /// From which the player chooses.
    public List<ChallengeMissionRewardData> rewardData { get; } = (missionData.missionRewards ?? []).ConvertAll(ChallengeMissionRewardDataManager.Instance.FindObject);

    long missionDoneCount;

    /// Seconds; below 0 before it begins.
    public float missionPassedTime { get; private set; } = -missionData.missionWaitTime;

    public bool isClaimed { get; private set; }

    /// -1: none was chosen.
    public int claimedIndex { get; private set; } = -1;

    float lastSpawnTime;
    readonly float spawnInterval = TQRootV2.Instance.constManager.GetFloat("CHALLENGE_ENEMY_ONCE_SPAWN_INTERVAL_SEC", 0);

    public int SpawnCount { get; private set; }

    public bool IsCompleted() => missionDoneCount >= data.missionGoalValue;
    public long GetMissionProgressCurrent() => missionDoneCount;
    public long GetMissionProgressGoal() => data.missionGoalValue;
    public string GetMissionProgressText() => throw Todo.Battle(nameof(GetMissionProgressText));
    public void UpdateMission(int targetId, long count) => throw Todo.Battle(nameof(UpdateMission));

    public void Update(float time)
    {
        missionPassedTime += time;
        if (data.missionType == ChallengeMissionType.TIME) missionDoneCount = (long)missionPassedTime;
    }

    public void ClaimReward(int claimIndex) => (isClaimed, claimedIndex) = (true, claimIndex);
    public void ResetSpawnTime() => lastSpawnTime = 0;
    public float GetNextSpawnTime() => lastSpawnTime + data.spawnCoolTime;
    public int GetMaxSpawnCount(Battle battle, int min, int max) => throw Todo.Battle(nameof(GetMaxSpawnCount));
    public List<SpawnUnitData>? MakeSpawnData(Battle battle) => throw Todo.Battle(nameof(MakeSpawnData));
    public void Dispose() => data = null!;
}
