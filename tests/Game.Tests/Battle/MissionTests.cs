/*
 * Runs challenges made of one or more missions and checks what counts as progress, what is paid
 * and how the whole ends. Start fills the shared data managers, opens the map and returns the
 * battle with the first mission active. The tests then act on the battle directly, and
 * battleMissionSystem moves nowMissionIndex on when a goal is met. Whether the challenge was won
 * is read from isClearInt or from the saved campaignResult, because battleProcess can read Victory
 * after a defeat too.
 */
namespace Game.Tests;

/// Challenges: monsters, progress, payment and end.
public class MissionTests
{
    const int Group = 7;

    /// <summary>
    /// Takes the missions in the order given and overwrites their id, waveId, rewards and spawn
    /// cool time, so values set for these by a test are lost. Enemies are filled in only where the
    /// list is empty. The one reward, row 5, gives the buff BenchRows.Stronger.
    /// </summary>
    internal static MissionBattle Start(BattleBench bench, params ChallengeMissionData[] missions)
    {
        Clear(ChallengeDataManager.Instance.Initialization([]));
        Clear(ChallengeMissionDataManager.Instance.Initialization([]));
        BenchRows.Fill<ChallengeMissionRewardDataManager, TQ.DataAsset.RawData.ChallengeMissionRewardJsonData, ChallengeMissionRewardData, int>(ChallengeMissionRewardDataManager.Instance,
            [new() { Id = 5, missionRewardType = MissionRewardType.BUFF, missionRewardValue = BenchRows.Stronger }]);
        ChallengeDataManager.Instance.RegisterObject(new() { id = 1, level = 1, challengeMissionId = Group, mainBossId = BenchRows.Monster });
        for (int i = 0; i < missions.Length; i++)
        {
            var mission = missions[i];
            mission.id = Group;
            mission.waveId = i;
            mission.missionRewards = [5];
            // So long a cool time rules out a second regular spawn within a test. Monsters that
            // come later must have another cause.
            mission.spawnCoolTime = 1000;
            if (mission.spawnEnemyIds.Count == 0) mission.spawnEnemyIds = [BenchRows.Monster];
            ChallengeMissionDataManager.Instance.RegisterObject(mission);
        }
        var handler = bench.Open<MissionBattleHandler, MissionBattle>(BattleBench.Wards.Replace("M,,,,AS", "A,,,,,S"));
        handler.Initialization(1, 1, BenchRows.Patient, 1, [BenchRows.Patient]);
        return (MissionBattle)handler.Battle;
    }

    /// <summary>
    /// Initialization does its work only while it is stepped, so it has to be run to the end.
    /// </summary>
    static void Clear(IEnumerator<Wait> fill)
    {
        while (fill.MoveNext()) { }
    }

    /// <summary>
    /// Four are wanted at once, but the field holds three. With three of five beaten only two more
    /// may come, 3 + 2 = 5, and they come within 0.3 seconds in spite of the cool time of 1000.
    /// Removing a unit counts as beating it.
    /// </summary>
    [Fact]
    public void NoMoreMonstersComeThanMustBeBeaten()
    {
        using var bench = new BattleBench();
        bench.Constants["CHALLENGE_PREPARATION_TIME"] = "2";
        bench.Constants["MULTIPLAY_ENEMY_ON_FIELD_MAX_COUNT"] = "3";
        var battle = Start(bench, new ChallengeMissionData { missionType = ChallengeMissionType.KILL, missionTarget = -1, missionGoalValue = 5, spawnEnemyMinCount = 4, spawnEnemyMaxCount = 4, missionTime = -1 });
        Assert.Equal([1, 2, 3], battle.Players.Keys);
        bench.Run(1.9);
        // The monsters are chosen during the preparation of 2 seconds and wait here until it is
        // over.
        Assert.Equal(3, battle.Enemy!.spawnUnitDatas.Count);
        bench.Run(0.5);
        var mission = battle.battleMissionSystem.NowMission!;
        Assert.Equal((3, 3), (battle.Enemy.unitManager.battleObjects.Count, mission.SpawnCount));

        foreach (int id in battle.Enemy.unitManager.battleObjects.Keys.ToArray()) battle.RemoveUnitObject(id);
        Assert.Equal("3 / 5", mission.GetMissionProgressText());
        bench.Run(0.3);
        Assert.Equal((2, 5), (battle.Enemy.unitManager.battleObjects.Count, mission.SpawnCount));
        foreach (int id in battle.Enemy.unitManager.battleObjects.Keys.ToArray()) battle.RemoveUnitObject(id);
        Assert.Equal((CampaignResult.Victory, BattleProcess.VictoryDirecting), (battle.isClearInt, battle.battleProcess));
        // The battle is already won, so the FAIL passed in must not reach the saved result.
        battle.SaveBattleResult(PopupBattleResultParam.ResultType.FAIL);
        Assert.Equal((PopupBattleResultParam.ResultType.WIN_KILL, 0), (Result().resultType, Result().clearedWaveId));
    }

    /// <summary>
    /// The first mission asks for 60 gold and shows what the player holds, 100. Moving on takes the
    /// price, which leaves 40.
    /// </summary>
    [Fact]
    public void WhatWasSavedUpIsPaidAndTheNextMissionMayRunOutOfTime()
    {
        using var bench = new BattleBench();
        var battle = Start(bench,
            new() { missionType = ChallengeMissionType.RESOURCE, missionTarget = 1, missionGoalValue = 60, missionTime = 100 },
            new() { missionType = ChallengeMissionType.BUILD, missionTarget = BenchRows.Turret, missionGoalValue = 2, missionTime = 3 });
        var (system, player) = (battle.battleMissionSystem, battle.MainPlayer!);
        var saving = system.NowMission!;
        bench.Run(0.2);
        Assert.Equal("100 / 60", saving.GetMissionProgressText());
        system.NextProcess();
        Assert.Equal((40, 1), (player.playerGold, system.nowMissionIndex));

        // Claimed twice on purpose: the second claim must add neither a count nor a buff. Attack
        // therefore rises from 1 to 1.5 and no further.
        foreach (int chosen in new[] { 0, 0 }) system.RewardClaim(saving, chosen);
        var record = (TQServerApiGame.ChallengeRecord)player.campaignRecord;
        Assert.Equal((1, 5), (record.missionRewardCnt, Assert.Single(record.selectedMissionRewardIds)));
        Assert.Equal(1.5f, player.towerManager.towerBuffHolder.AdjustBuff(BenchRows.Turret, BuffType.ATK, 1, false), 0.001f);

        battle.MakeTowerEvent(player.playerID, BenchRows.Turret, new(2, 2), false);
        Assert.Equal("1 / 2", system.NowMission!.GetMissionProgressText());
        // With a limit of 3 seconds, 3.2 are enough to lose. The wave in the result is 1, the
        // index of the mission that ran out.
        bench.Run(3.2);
        Assert.Equal((CampaignResult.Defeat, BattleProcess.Victory), (battle.isClearInt, battle.battleProcess));
        Assert.Equal((PopupBattleResultParam.ResultType.COMPLETE, CampaignResult.Defeat, 1), (Result().resultType, Result().campaignResult, Result().clearedWaveId));
    }

    /// <summary>
    /// The door is built before the claim, so the buff has to reach a tower that already stands:
    /// 600 * 1.2 = 720. A debuff of 0.25 divides the speed, 1 / 1.25 = 0.8, and leaves the door at
    /// 600.
    /// </summary>
    [Theory, InlineData(MissionRewardType.BUFF, 720, 1), InlineData(MissionRewardType.DEBUFF, 600, 0.8f)]
    public void ARewardReachesTheDoorThatStandsAndSlowsMonsters(MissionRewardType type, long doorHp, float speed)
    {
        using var bench = new BattleBench();
        bool weakens = type == MissionRewardType.DEBUFF;
        BuffDataManager.Instance.RegisterObject(new()
        {
            id = 3, isDebuff = weakens, buffType = BuffAdjustType.PERCENT, buffTarget = TOWER_CATEGORY.ALL, buffTargetId = -1, duplicate = true, buffHP = weakens ? 0 : 0.2f, buffMov = weakens ? 0.25f : 0
        });
        var battle = Start(bench, new() { missionTime = -1 }, new() { missionTime = -1, missionGoalValue = 1 });
        var door = battle.MakeTowerObject(1, BenchRows.Door, new(2, 2), false);
        var mission = battle.battleMissionSystem.NowMission!;
        (mission.rewardData[0].missionRewardType, mission.rewardData[0].missionRewardValue) = (type, 3);
        battle.battleMissionSystem.RewardClaim(mission, 0);
        Assert.Equal(doorHp, door.MaxHP);
        Assert.Equal(speed, battle.Enemy!.unitManager.unitBuffHolder.AdjustBuff(1, BuffType.MOV, 1, true), 0.001f);
    }

    /// A monster may take another form, and a card may pay for the upgrade.
    [Fact]
    public void WhatWasAskedForCountsHoweverItHappens()
    {
        using var bench = new BattleBench();
        var battle = Start(bench, new() { missionType = ChallengeMissionType.KILL, missionTarget = BenchRows.Monster, missionGoalValue = 1, spawnEnemyMinCount = 1, spawnEnemyMaxCount = 1, missionTime = -1 },
            new() { missionType = ChallengeMissionType.UPGRADE, missionTarget = BenchRows.BetterTurret, missionGoalValue = 1, missionTime = -1 }, new() { missionTime = -1, missionGoalValue = 1 });
        bench.Run(0.2);
        var monster = Assert.Single(battle.Enemy!.unitManager.battleObjects.Values);
        // The monster turns into a shooter before it is removed. It must still count for the
        // mission that asked for what it was when it came.
        monster.ChangeUnit(BenchRows.Shooter);
        battle.RemoveUnitObject(monster.GetObjectID());
        Assert.Equal(1, battle.battleMissionSystem.nowMissionIndex);

        var turret = battle.MakeTowerObject(1, BenchRows.Turret, new(2, 2), false);
        bench.Run(0.1);
        // This first attempt does not move the mission. Once the card makes upgrades of the attack
        // category free, the same call does.
        battle.UpgradeTowerImmediatlyEvent(turret.GetObjectID(), turret.templateID, false);
        Assert.Equal(1, battle.battleMissionSystem.nowMissionIndex);
        battle.MainPlayer!.cardSystem!.freeUpgradeCategoryList.Add(TOWER_CATEGORY.ATTACK);
        battle.UpgradeTowerImmediatlyEvent(turret.GetObjectID(), turret.templateID, false);
        Assert.Equal(2, battle.battleMissionSystem.nowMissionIndex);
    }

    /// <summary>
    /// After 0.9 + 2.6 = 3.5 seconds, less the wait of 1, the mission has run 2.5: two whole
    /// seconds were told and one is left. Another 0.7 brings 3.2 and with it the third call and the
    /// victory.
    /// </summary>
    [Fact]
    public void TimeIsCountedAfterItsWait()
    {
        using var bench = new BattleBench();
        var battle = Start(bench, new ChallengeMissionData { missionType = ChallengeMissionType.TIME, missionGoalValue = 3, missionWaitTime = 1, missionTime = -1 });
        int told = 0;
        battle.battleMissionSystem.onUpdate = () => told++;
        bench.Run(0.9);
        Assert.Empty(battle.Enemy!.unitManager.battleObjects);
        bench.Run(2.6);
        Assert.Equal((2, "00:01"), (told, battle.battleMissionSystem.NowMission!.GetMissionProgressText()));
        bench.Run(0.7);
        Assert.Equal((3, CampaignResult.Victory), (told, battle.isClearInt));
    }

    /// <summary>
    /// Death ends a challenge through the victory scene, although it is lost. The loop waits for
    /// that scene for at most 90 frames.
    /// </summary>
    [Fact]
    public void WhoDiesHasLostTheChallenge()
    {
        using var bench = new BattleBench();
        var battle = Start(bench, new ChallengeMissionData { missionType = ChallengeMissionType.TIME, missionGoalValue = 100, missionTime = -1 });
        bench.Run(0.1);
        battle.MainPlayer!.mainPlayerObject!.ReduceHP(-1, 1000);
        for (int i = 0; i < 90 && battle.battleProcess != BattleProcess.VictoryDirecting; i++) bench.Run(BattleBench.Frame);
        Assert.Equal((BattleProcess.VictoryDirecting, false), (battle.battleProcess, battle.IsWon)); // no sun rises on it
        bench.Run(5);
        Assert.Equal((BattleProcess.Victory, CampaignResult.Defeat), (battle.battleProcess, Result().campaignResult));
    }

    /// <summary>
    /// Unlike the death of the patient, this loss ends in the process Defeat. The generator belongs
    /// to the neutral player, and taking it away is enough.
    /// </summary>
    [Fact]
    public void WhoLosesTheGeneratorHasLostTheChallengeToo()
    {
        using var bench = new BattleBench();
        var battle = Start(bench, new ChallengeMissionData { missionType = ChallengeMissionType.TIME, missionGoalValue = 100, missionTime = -1 });
        var generator = battle.MakeTowerObject(battle.neutralPlayerID, BenchRows.Generator, new(2, 2), false);
        bench.Run(0.1);
        battle.RemoveTowerObject(generator.GetObjectID());
        bench.Run(5);
        Assert.Equal((BattleProcess.Defeat, CampaignResult.Defeat), (battle.battleProcess, Result().campaignResult));
    }

    static PopupBattleResultParamMission Result() => (PopupBattleResultParamMission)IBattleAccount.Current.battleResultParam!;
}
