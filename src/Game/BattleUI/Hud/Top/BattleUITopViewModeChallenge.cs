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

    /// Zero without a limit.
    public override void DrawTime()
    {
        if (battle?.battleMissionSystem is not { } missions) return;
        if (missions.NowMission is not { data.missionTime: not -1 } mission) ShowTime(0);
        else ShowTime(Math.Max(0, (int)MathF.Ceiling(mission.data.missionTime - Math.Max(0, mission.missionPassedTime))));
    }

    public override bool OnBackKey()
    {
        OnPauseBattle();
        return true;
    }

    /// Who leaves keeps what was done so far.
    public override void OnPauseBattle() => Pause(PopupBattleResultParam.ResultType.COMPLETE);
}
