/// The tasks of a challenge, one after the other.
public sealed class BattleMissionSystem(Battle battle)
{
    /// What a mission asks to be saved up: gold, or else energy.
    const int Gold = 1;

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
    /// <summary>
    /// Also true for an empty list, so a battle without missions counts as having finished them.
    /// </summary>
    public bool IsEndMission => nowMissionIndex == missionList.Count;

    public void SetMissionGroupID(int groupId)
    {
        if (ChallengeMissionDataManager.Instance.FindObjects(groupId) is not { } rows) return;
        nowMissionIndex = 0;
        missionList.Clear();
        foreach (var row in rows.Values)
        {
            var mission = new BattleMission(row);
            missionList.Add(mission);
            if (!missionTypeDictionary.TryGetValue(row.missionType, out var same)) missionTypeDictionary.Add(row.missionType, same = []);
            same.Add(mission);
            // Gathered over all missions at once, because MissionBattle hands the list to the
            // enemy side while the map is set up, before later missions begin.
            foreach (int enemy in row.spawnEnemyIds)
                if (!totalEnemyIds.Contains(enemy)) totalEnemyIds.Add(enemy);
        }
    }

    public void OnUpdate(float time)
    {
        // Nothing runs during the battle's preparation: a mission's own wait starts only after it.
        if (NowMission is not { } mission || battle!.GetPassedTime() < 0) return;
        // Handled before the time limit is looked at, so a mission of this type can't run out of
        // time. The interface hears of it only when a whole second has passed.
        if (mission.data.missionType == ChallengeMissionType.TIME)
        {
            long before = mission.GetMissionProgressCurrent();
            mission.Update(time);
            if (mission.GetMissionProgressCurrent() != before) onUpdate?.Invoke();
            NextProcess();
            return;
        }
        // The index has not moved, so MissionBattle sees that missions are left and makes it a
        // defeat.
        if (mission.IsTimeOver)
        {
            battle.MissionCompleteEvent();
            return;
        }
        mission.Update(time);
        // The player says when to pay.
        if (mission.data.missionType == ChallengeMissionType.RESOURCE)
            mission.UpdateMission(mission.data.missionTarget, mission.data.missionTarget == Gold ? battle.MainPlayer!.playerGold : battle.MainPlayer!.playerEnergy);
    }

    public void RecordMission(ChallengeMissionType missionType, int targetId, long missionCount)
    {
        // Only the mission at hand counts. A tower built during a KILL mission does nothing for a
        // BUILD mission that follows.
        if (NowMission is not { } mission || mission.data.missionType != missionType) return;
        mission.UpdateMission(targetId, missionCount);
        // A RESOURCE mission doesn't go on by itself, since going on takes the payment.
        if (missionType != ChallengeMissionType.RESOURCE) NextProcess();
        onUpdate?.Invoke();
    }

    /// Goes on when the mission is done. What was saved up is paid. Whoever comes after the end has lost all the same.
    public void NextProcess()
    {
        // The range relies on the order of the BattleProcess values.
        if (NowMission is not { } done || !done.IsCompleted() || battle!.battleProcess is >= BattleProcess.DefeatDirecting and <= BattleProcess.Victory) return;
        // Takes the goal and not all there is: with 130 saved for a goal of 100, 30 remain.
        if (done.data.missionType == ChallengeMissionType.RESOURCE)
        {
            if (done.data.missionTarget == Gold) battle!.MainPlayer!.UpdateGold(-done.data.missionGoalValue);
            else battle!.MainPlayer!.UpdateEnergy(-done.data.missionGoalValue);
        }
        // Must come before MissionCompleteEvent, which reads IsEndMission to tell a victory from a
        // defeat.
        nowMissionIndex++;
        if (NowMission is not { } next)
        {
            // After the last mission this stands in for onComplete, which is not called.
            battle!.MissionCompleteEvent();
            return;
        }
        // Listeners get the finished mission, while NowMission is already the next.
        onComplete?.Invoke(done);
        next.ResetSpawnTime();
        battle!.NextMissionProcessEvent();
    }

    /// Once for each mission. -1: none of them.
    public void RewardClaim(BattleMission mission, int index)
    {
        if (!mission.IsCompleted() || mission.isClaimed) return;
        // Marked before the index is looked at, so choosing none is final too.
        mission.ClaimReward(index);
        var player = battle!.MainPlayer!;
        var record = (TQServerApiGame.ChallengeRecord)player.campaignRecord;
        // A refusal is written down as -1 but does not raise missionRewardCnt.
        if (index == -1)
        {
            record.selectedMissionRewardIds.Add(-1);
            return;
        }
        var reward = mission.rewardData[index];
        record.missionRewardCnt++;
        record.selectedMissionRewardIds.Add(reward.Id);
        // At most one of the two is filled, depending on the reward's type; the handler gets both.
        TowerBuff? buff = null;
        SkillCardLevelData? card = null;
        switch (reward.missionRewardType)
        {
            case MissionRewardType.BUFF: buff = Give(player.towerManager, reward.missionRewardValue); break;
            case MissionRewardType.DEBUFF: buff = Give(battle.Enemy!.unitManager, reward.missionRewardValue); break;
            case MissionRewardType.CARD_ID:
                // A card with an active skill also shows that skill in the interface, provided the
                // player's holder has it.
                card = player.cardSystem!.InsertCard(player, reward.missionRewardValue, 1);
                if (card.GetActiveSkillData() is { } row && player.playerSkillHolder?.GetSkill(row) is { } skill) IBattleUI.Instance?.InsertSkill(skill);
                break;
        }
        BaseBattleHandler.Instance?.AddSelectedMissionReward(reward, buff, card);
    }

    /// None while a mission waits.
    public List<SpawnUnitData>? GetSpawnUnitData() => NowMission is { missionPassedTime: >= 0 } mission ? mission.MakeSpawnData(battle!) : null;

    /// <summary>
    /// After the last mission the time for more never comes.
    /// </summary>
    public float GetNextSpawnTime() => NowMission?.GetNextSpawnTime() ?? float.MaxValue;

    public List<int>? GetEnemyUnitBuffs() => NowMission?.data.missionEnemyBuffIds;

    /// The wave in which it ended.
    public int GetClearedWave() => NowMission?.data.waveId ?? (missionList is [.., var last] ? last.data.waveId : 0);

    public void Dispose()
    {
        (battle, onComplete) = (null, null);
        missionTypeDictionary.Clear();
        foreach (var mission in missionList) mission.Dispose();
        missionList.Clear();
    }

    /// <summary>
    /// Serves the player's towers and the enemy's units alike. The -1 stands where the id of a
    /// giving object would be.
    /// </summary>
    static TowerBuff Give<T>(BattleObjectManager<T> objects, int buffId) where T : BattleObject
    {
        var row = BuffDataManager.Instance.FindObject(buffId);
        var buff = TowerBuff.MakeTowerBuff(row);
        objects.AddBuff(-1, buff, row.isParcent);
        return buff;
    }
}
