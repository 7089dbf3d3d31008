/// The task of a challenge at length. What was saved up for it is paid here.
public sealed class GeneratorUI : BattleUIOnMainProcessUI
{
    const string processFormat = "{0}/{1}";

    /// One for each round, shown once it is done.
    public SceneObject[] missionProgressImages = [];

    public Text title, context, nowMissionProcessText;
    public Picture nowMissionGauge;

    /// Over the button while there is not enough.
    public SceneObject dimdObject;

    public SceneObject btnComplete;

    MissionBattle? missionBattle;
    BattleMission? nowMission;
    long drawn;

    public override void Show()
    {
        base.Show();
        missionBattle = BattleUIManager.Instance!.Battle as MissionBattle;
        nowMission = missionBattle?.battleMissionSystem.NowMission;
        if (nowMission is not { data: var row }) return;
        (title.Value, context.Value, drawn) = ("CALL_WAVE".GetML($"{row.waveNo}"), row.GetMissionExplainText(), -1);
        for (int i = 0; i < missionProgressImages.Length; i++) missionProgressImages[i].Active = i < row.waveId;
        DrawUI();
    }

    public void DrawUI()
    {
        if (nowMission is not { } mission || drawn == mission.GetMissionProgressCurrent()) return;
        drawn = mission.GetMissionProgressCurrent();
        long goal = mission.GetMissionProgressGoal();
        nowMissionGauge.Amount = Math.Clamp((float)drawn / Math.Max(1, goal), 0, 1);
        nowMissionProcessText.Value = string.Format(processFormat, drawn, goal);
        dimdObject.Active = !mission.IsCompleted();
    }

    public override void OnUpdate(float time) => DrawUI();

    public void OnClickComplete()
    {
        if (nowMission is not { } mission) return;
        if (!mission.IsCompleted())
        {
            if (mission.data.missionTarget == 1) UIBattleCostButton.SayGoldIsShort(); else UIBattleCostButton.SayEnergyIsShort();
            return;
        }
        missionBattle!.battleMissionSystem.NextProcess();
        BattleUIManager.Instance?.MainProcessUI.HideAll();
    }
}
