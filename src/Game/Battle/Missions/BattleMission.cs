/*
 * Keeps the progress, clock, chosen reward and monster batches of one task. BattleMissionSystem
 * drives it: Update moves the clock, UpdateMission counts what happened, and IsCompleted then
 * tells whether to go on. MakeSpawnData orders a batch and notes when it ends, from which
 * GetNextSpawnTime derives the next one. Two clocks are in use: missionPassedTime belongs to the
 * task, while spawn times are those of the battle.
 */
using Morvale.Utils;

/// One task of a challenge.
public sealed class BattleMission(ChallengeMissionData missionData)
{
    /// Above it numbers are shortened.
    const long LongestNumber = 99999;

    public ChallengeMissionData data { get; private set; } = missionData;

    /// -1 as its time means that it has all the time in the world.
    public bool IsTimeOver => data.missionTime != -1 && missionPassedTime >= data.missionTime;

    /// From which the player chooses.
    public List<ChallengeMissionRewardData> rewardData { get; } = (missionData.missionRewards ?? []).ConvertAll(ChallengeMissionRewardDataManager.Instance.FindObject);

    /// <summary>
    /// Its meaning follows the type: whole seconds for TIME, the present stock for RESOURCE, a sum
    /// for the others.
    /// </summary>
    long missionDoneCount;

    /// Seconds; below 0 before it begins.
    public float missionPassedTime { get; private set; } = -missionData.missionWaitTime;

    public bool isClaimed { get; private set; }

    /// -1: none was chosen.
    public int claimedIndex { get; private set; } = -1;

    float lastSpawnTime;
    readonly float spawnInterval = TQRootV2.Instance.constManager.GetFloat("CHALLENGE_ENEMY_ONCE_SPAWN_INTERVAL_SEC", 0);

    /// <summary>
    /// Monsters ordered so far, whether or not they are on the board yet.
    /// </summary>
    public int SpawnCount { get; private set; }

    public bool IsCompleted() => missionDoneCount >= data.missionGoalValue;
    public long GetMissionProgressCurrent() => missionDoneCount;
    public long GetMissionProgressGoal() => data.missionGoalValue;

    public string GetMissionProgressText() => data.missionType switch
    {
        ChallengeMissionType.TIME => MVDateUtil.RemainMinTime((int)(data.missionGoalValue - missionDoneCount), false),
        ChallengeMissionType.RESOURCE => $"{missionDoneCount.GetKMBTString(LongestNumber)} / {data.missionGoalValue}",
        _ => $"{missionDoneCount} / {data.missionGoalValue}"
    };

    /// A resource is what there is now, all else adds up.
    public void UpdateMission(int targetId, long count)
    {
        // A KILL target of -1 takes any monster, while the other types need the exact id. TIME has
        // no case here, as only Update moves it.
        bool isMeant = targetId == data.missionTarget;
        switch (data.missionType)
        {
            case ChallengeMissionType.BUILD or ChallengeMissionType.UPGRADE when isMeant:
            case ChallengeMissionType.KILL when isMeant || data.missionTarget == -1: missionDoneCount += count; break;
            case ChallengeMissionType.RESOURCE when isMeant: missionDoneCount = count; break;
        }
    }

    public void Update(float time)
    {
        missionPassedTime += time;
        // The cast cuts off the fraction, so 12.9 counts as 12, and progress stays at or below 0
        // during the wait.
        if (data.missionType == ChallengeMissionType.TIME) missionDoneCount = (long)missionPassedTime;
    }

    public void ClaimReward(int claimIndex) => (isClaimed, claimedIndex) = (true, claimIndex);
    /// <summary>
    /// Leaves only spawnCoolTime as the next time on the battle's clock. For a task that starts
    /// later than that, the first batch is due as soon as its wait is over.
    /// </summary>
    public void ResetSpawnTime() => lastSpawnTime = 0;
    public float GetNextSpawnTime() => lastSpawnTime + data.spawnCoolTime;

    /// Never more than there is room for.
    public int GetMaxSpawnCount(Battle battle, int min, int max)
    {
        // The range can turn round when few kills are left: with a goal of 10, 8 ordered and a
        // minimum of 3, max becomes 2, and 2 are taken without drawing a number.
        int count = max < min ? max : battle.randomGenerator.GetRandom(min, max + 1);
        return Math.Min(count, battle.Enemy!.MaxFieldCount - battle.Enemy.unitManager.battleObjects.Count);
    }

    /// The next few monsters, all from one place. None while the board is full, or once enough came to be beaten.
    public List<SpawnUnitData>? MakeSpawnData(Battle battle)
    {
        var enemy = battle.Enemy!;
        // Returns before any random number is drawn and leaves lastSpawnTime alone, so a batch
        // that was due stays due.
        if (enemy.unitManager.battleObjects.Count >= enemy.MaxFieldCount) return null;
        var (min, max) = (data.spawnEnemyMinCount, data.spawnEnemyMaxCount);
        if (data.missionType == ChallengeMissionType.KILL)
        {
            if (SpawnCount >= data.missionGoalValue) return null;
            max = Math.Min(data.missionGoalValue - SpawnCount, max);
        }
        int count = GetMaxSpawnCount(battle, min, max), place = battle.randomGenerator.GetRandom(0, enemy.spawnNodes.Count);
        // During preparation the battle's time is below 0; a batch ordered then is set to begin at
        // 0.
        float now = MathF.Max(battle.GetFloatPassedTime(), 0);
        var spawns = new List<SpawnUnitData>();
        for (int i = 0; i < count; i++)
            spawns.Add(new()
            {
                enemyId = data.spawnEnemyIds[battle.randomGenerator.GetRandom(0, data.spawnEnemyIds.Count)], spawnCount = 1,
                spawnTime = now + i * spawnInterval, spawnIndex = place, playSpawnSound = SpawnCount == 0 && i == 0
            });
        // One interval past the last monster: 3 from second 20 at 0.5 apart come at 20, 20.5 and
        // 21, and this becomes 21.5. The cooldown counts from there.
        lastSpawnTime = now + count * spawnInterval;
        SpawnCount += count;
        return spawns;
    }

    public void Dispose() => data = null!;
}
