/*
 * Checks how the player's mission records and the mission rows combine into the current step, its
 * progress and its reward. `MissionRows.Fill` lays down the rows, and `Tell` sends one record and
 * returns the mission built on it. The same rows serve all tests, so a changed step value or
 * reward shifts the expected numbers in several of them.
 */
using TQ.DataAsset.RawData;

namespace Game.Tests.Player;

public sealed class MissionTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly App app;
    readonly TQPlayerMissions missions = new();

    public MissionTests()
    {
        app = scratch.Start();
        scratch.Speak(app, (TQLanguageType.EN, "KILL,Beat {P:0} monsters\nKILLS,{P:0} kills"));
        MissionRows.Fill();
    }

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }

    /// <summary>
    /// Goes through Update, so missions told earlier stay, and then through the same lookup that
    /// screens use.
    /// </summary>
    TQPlayerMission Tell(string id, int received, int completed, long progress)
    {
        missions.Update([new() { missionId = id, rewardReceivedStep = received, completedStep = completed, progress = progress }]);
        return missions.GetMission(id);
    }

    /// A newer house gives tasks that this game does not have.
    [Fact]
    public void TasksThatNobodyKnowsArePassedBy()
    {
        // The unknown id comes first, to show that it doesn't stop the known one behind it.
        missions.Update([new() { missionId = "TOMORROWS" }, new() { missionId = "PLAIN", completedStep = 1, progress = 10 }]);
        Assert.Equal("PLAIN", Assert.Single(missions.GetAllItems()).Key);
    }

    /// Steps at 10, 30 and 60. The second one gives nothing.
    [Theory]
    [InlineData(0, 0, 5, 1, false, false, false)]
    [InlineData(0, 1, 10, 1, true, false, true)]
    [InlineData(1, 2, 30, 2, false, false, false)] // nothing to collect
    [InlineData(2, 3, 60, 3, true, false, true)]
    [InlineData(2, 3, 59, 3, false, false, true)] // started over since
    [InlineData(3, 3, 90, 3, false, true, false)]
    [InlineData(-1, 0, 0, 1, false, false, false)]
    public void ThePlayerWorksOnTheStepAfterTheLastReward(int received, int completed, long progress, int step, bool isRewardable, bool isFinished, bool isAnyLeft)
    {
        // The step is the last received one plus one, kept within 1 and 3: -1 gives 1, and 3 stays
        // 3. It is rewardable if it is completed, the progress reaches its value and its reward
        // holds something. With 59 of 60 the last but one condition fails.
        var mission = Tell("PLAIN", received, completed, progress);
        Assert.Equal((step, isRewardable, isFinished), (mission.stepInfo.step, mission.isRewardable, mission.isFinished));
        Assert.Equal(isRewardable, missions.HasRewardable());
        Assert.Equal(isRewardable, missions.HasRewardableByResetPeriod(ActionRecordResetPeriod.Daily));
        // The rows are all daily, so no other period may report a reward.
        Assert.False(missions.HasRewardableByResetPeriod(ActionRecordResetPeriod.Permanent));
        // Looks at completed steps without asking for the progress, so it is still true at 59.
        Assert.Equal(isAnyLeft, missions.HasRewardableAllRange());
    }

    /// <summary>
    /// With two rewards received the mission is at step 3. PLAIN counts from zero, 45 / 60 = 0.75,
    /// while STEPS counts from the step before, (45 - 30) / (60 - 30) = 0.5.
    /// </summary>
    [Theory]
    [InlineData("PLAIN", 45, 0.75f, "45/60")]
    [InlineData("STEPS", 45, 0.5f, "15/30")] // what lies before the step doesn't count
    [InlineData("KILLS", 45, 0.75f, "45/60 kills")]
    public void ProgressIsShownAsTheMissionWantsIt(string id, long value, float progress, string label)
    {
        var mission = Tell(id, 2, 2, value);
        Assert.Equal((progress, label, "Beat 60 monsters"), (mission.progress, mission.progressLabel, mission.label));
        // Without a record the mission falls back to step 1 and an empty label.
        mission.playerData = null;
        Assert.Equal((1, 0, 0f, ""), (mission.stepInfo.step, mission.currentValue, mission.progress, mission.progressLabel));
    }

    /// A bar must not be drawn at a width that is no number.
    [Theory]
    [InlineData(0, 1)]
    [InlineData(-1, 0)]
    public void AStepThatAsksForNothingIsDone(long value, float progress) => Assert.Equal(progress, Tell("GIFT", 0, 0, value).progress);

    [Fact]
    public void MissionsStayUntilAllAreToldAnew()
    {
        missions.Set([new() { missionId = "STEPS", progress = 7 }, new() { missionId = "PLAIN" }]);
        // Null keeps what is there, while the empty list further down clears it.
        missions.Set(null);
        missions.Update([new() { missionId = "KILLS" }]);
        // The order is that in which the missions were told, not that of the rows.
        Assert.Equal(["STEPS", "PLAIN", "KILLS"], missions.GetAllItems().Keys);
        Assert.Equal(7, missions.GetMission("STEPS").currentValue);
        // GIFT has a row but no record, so it is answered with its first step. Only an id without
        // a row throws.
        Assert.Equal(("", 1), (missions.GetMission("GIFT").progressLabel, missions.GetMission("GIFT").stepInfo.step));

        Assert.Throws<UnknownRowException>(() => missions.GetMission("UNKNOWN"));
        missions.Set([]);
        Assert.Empty(missions.GetAllItems());
    }
}

/// Missions with steps at 10, 30 and 60.
static class MissionRows
{
    public static void Fill()
    {
        const int daily = (int)ActionRecordResetPeriod.Daily;
        MissionDataManager.Instance.Fill<MissionDataManager, MissionJsonData>(
            new() { missionId = "PLAIN", resetPeriod = daily }, new() { missionId = "STEPS", resetPeriod = daily, progressLabelType = 1 },
            new() { missionId = "KILLS", resetPeriod = daily, locDisplayUnit = "KILLS" }, new() { missionId = "GIFT", resetPeriod = daily });
        // An item of type NONE counts as nothing. Reward 1 leads to it, which makes step 2 the one
        // without anything to collect.
        ItemDataManager.Instance.Fill<ItemDataManager, ItemJsonData>(new ItemJsonData { id = 1, itemType = (int)ITEM_TYPE.NONE }, new ItemJsonData { id = 2, itemType = (int)ITEM_TYPE.CASH_FREE });
        RewardDataManager.Instance.Fill<RewardDataManager, RewardJsonData>(new RewardJsonData { id = 1, slotNo = 1, itemId = 1 }, new RewardJsonData { id = 2, slotNo = 1, itemId = 2 });
        // The step of GIFT asks for 0, where dividing progress by requirement would give no
        // number.
        MissionStepDataManager.Instance.Fill<MissionStepDataManager, MissionStepJsonData>(
            [.. new[] { "PLAIN", "STEPS", "KILLS" }.SelectMany(id => new[] { Step(id, 1, 10, 2), Step(id, 2, 30, 1), Step(id, 3, 60, 2) }), Step("GIFT", 1, 0, 2)]);

        // The required value is also the text parameter, hence "Beat 60 monsters" at step 3.
        static MissionStepJsonData Step(string id, int step, long value, int reward) =>
            new() { missionId = id, step = step, requiredValue = value, rewardId = reward, locDesc = "KILL", locDescParams = $"{value}" };
    }
}
