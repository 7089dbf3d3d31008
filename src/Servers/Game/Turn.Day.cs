namespace Servers;

public sealed partial class Turn
{
    /// At the first login of a day (UTC): what is counted by day starts over, and the player gets something for coming.
    public bool BeginDay()
    {
        SendLetters();
        int last = player.lastDay;
        // A clock that once ran far ahead is no reason to wait for it.
        if (Day <= last && Day >= last - 1) return false;
        Forget(IsOver);
        player.lastDay = Day;
        bool isNewWeek = PlayerData.WeekOf(Day) != PlayerData.WeekOf(last);

        player.armedAds.Clear();
        if (isNewWeek)
            foreach (var ranking in player.rankings)
            {
                ranking.receivedTeamRankReward = 0;
                server.PassEmptyClasses(ranking);
            }
        BeginEvents();
        Refill();
        RenewProducts(last);
        Count("LOGIN");
        RewardLogin(last);
        return true;
    }

    /// Offers and limits of products, given the day of the last login: 0 for new players, who have none yet.
    partial void RenewProducts(int lastDay);

    /// Those that wait for whoever comes now.
    partial void SendLetters();

    /// Each time that an event begins it counts from nothing.
    void BeginEvents()
    {
        foreach (var one in server.Rules.Events)
        {
            if (one.At(Time) is not { } span || !span.Holds(Time) || player.events.GetValueOrDefault(one.id, -1) == span.Number) continue;
            player.events[one.id] = span.Number;
            string[] missions = one.missionIds.Split('|');
            foreach (var mission in Tables.All<MissionJsonData>().Where(mission => missions.Contains(mission.missionId))) player.counters.Remove(mission.actionRecordId);
            Forget(mission => missions.Contains(mission.missionId));
        }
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
