/// Of challenges: the clock is that of the task.
public sealed class BattleUITopViewModeChallenge : BattleUITopViewMode
{
    public Picture title;

    /// By the kind of the challenge.
    public Sprite titleDawn, titleNight;

    public Text txtStage;

    MissionBattle? battle;

    public override void Init()
    {
        base.Init();
        battle = Battle as MissionBattle;
        if (battle == null) return;
        title.Sprite = battle.missionCampaignData.battleCategory != 0 ? titleNight : titleDawn;
        txtStage.Value = $"#{battle.missionCampaignData.GetStageNo()}";
    }

    /// What is left to sleep, where that is the task; else what is left to do it in.
    public override void DrawTime()
    {
        if (battle?.battleMissionSystem is not { } missions) return;
        var mission = missions.NowMission;
        bool isLimited = mission?.data.missionTime is not (null or -1), isSleep = mission?.data.missionType == ChallengeMissionType.TIME;
        ShowClock(isLimited || isSleep);
        if (isLimited) ShowTime(Math.Max(0, (int)MathF.Ceiling(mission!.data.missionTime - Math.Max(0, mission.missionPassedTime))));
        else if (isSleep) ShowTime((int)Math.Max(0, mission!.GetMissionProgressGoal() - mission.GetMissionProgressCurrent()));
    }

    public override bool OnBackKey()
    {
        OnPauseBattle();
        return true;
    }

    /// Who leaves keeps what was done so far.
    public override void OnPauseBattle() => Pause(PopupBattleResultParam.ResultType.COMPLETE);
}
