namespace Servers;

public sealed partial class Turn
{
    const int WelcomeReward = 801;

    /// At the first login of a day (UTC): what is counted by day starts over, and the player gets something for coming.
    public bool BeginDay()
    {
        int last = player.lastDay;
        if (Day <= last) return false;
        player.lastDay = Day;
        bool isNew = last == 0, isNewWeek = PlayerData.WeekOf(Day) != PlayerData.WeekOf(last);

        player.armedAds.Clear();
        Forget(mission => mission.resetPeriod == (int)ActionRecordResetPeriod.Daily || isNewWeek && mission.missionType == Weekly);
        if (isNewWeek) player.rankings.ForEach(ranking => ranking.receivedTeamRankReward = 0);
        BeginEvent();
        Refill();
        RenewProducts(last);
        Count("LOGIN");
        RewardLogin(last);
        if (isNew) SendMail(Letter("WELCOME", WelcomeReward));
        return true;
    }

    /// A month of the calendar, in milliseconds since 1970.
    public (long Number, long Start, long End) EventTime()
    {
        var start = new DateTimeOffset(now.Year, now.Month, 1, 0, 0, 0, TimeSpan.Zero);
        return (now.Year * 100L + now.Month, start.ToUnixTimeMilliseconds(), start.AddMonths(1).ToUnixTimeMilliseconds() - 1);
    }

    /// Offers and limits of products, given the day of the last login: 0 for new players, who have none yet.
    partial void RenewProducts(int lastDay);

    /// A new event counts from nothing.
    void BeginEvent()
    {
        if (player.eventNumber == EventTime().Number) return;
        player.eventNumber = EventTime().Number;
        foreach (var mission in Tables.All<MissionJsonData>().Where(mission => mission.missionType == Event)) player.counters.Remove(mission.actionRecordId);
        Forget(mission => mission.missionType == Event);
    }

    /// Steps whose rewards were received may be reached again.
    void Forget(Func<MissionJsonData, bool> which)
    {
        foreach (var mission in Tables.All<MissionJsonData>().Where(which)) player.receivedSteps.Remove(mission.missionId);
    }

    /// What is free is filled up. More than that stays.
    void Refill()
    {
        int multi = Tables.Constant("MULTI_STAMINA_CHARGE_MAX_AMT", 5) + (HasPass(PassType.MultiPass) ? Tables.Constant("MULTIPASS_MULTI_STAMINA_CHARGE_EXTRA", 0) : 0);
        player.multiStamina.freeStamina = Math.Max(player.multiStamina.freeStamina, multi);
        player.challengeStamina.freeStamina = Math.Max(player.challengeStamina.freeStamina, Tables.Constant("CHALLENGE_STAMINA_CHARGE_MAX_AMT", 5));
    }

    /// The next step of the first week's table, then again and again those of the common one.
    void RewardLogin(int last)
    {
        const int rookie = 1, common = 2;
        var info = player.loginInfo;
        if (info.tableType == 0) info.tableType = rookie;
        if (Row(info.tableType, info.currentRewardStep + 1) != null) info.currentRewardStep++;
        else (info.tableType, info.currentRewardStep) = (common, 1);
        info.currentLoginCount++;
        info.currentLoginCombo = last == Day - 1 ? info.currentLoginCombo + 1 : 1;
        info.maxLoginCombo = Math.Max(info.maxLoginCombo, info.currentLoginCombo);
        info.isAdRewardReceived = false;
        if (Row(info.tableType, info.currentRewardStep) is { } row) Grant(row.rewardId);

        LoginRewardJsonData? Row(int table, int step) => Tables.Find<LoginRewardJsonData>(row => row.tableType == table && row.step == step);
    }
}
