/// The task of a challenge, in place of the monsters' portraits. A cover wipes across it when the next one comes.
public sealed class EtcUIMissionItem : UpdateableMonoScript
{
    public Text txtWave, txtExplain, txtProgress;
    public Picture progress;
    public SceneObject slider;

    /// For each half of the wipe.
    public float effectDurationSec = 0.4f;

    MissionBattle? battle;
    BattleMissionSystem? missionSystem;
    BattleMission? linkedMission;
    bool isTweening;

    public void Initialization(MissionBattle battle)
    {
        (this.battle, missionSystem, isTweening) = (battle, battle.battleMissionSystem, false);
        (missionSystem.onComplete, missionSystem.onUpdate) = (OnCompleteMission, OnMissionUpdate);
        Park(-1);
    }

    public void SetFirstMission()
    {
        linkedMission = missionSystem?.NowMission;
        if (linkedMission != null) Draw(linkedMission);
    }

    public void OnMissionUpdate()
    {
        if (linkedMission != null && !isTweening) Draw(linkedMission);
    }

    public void OnCompleteMission(BattleMission mission)
    {
        if (BattleUIManager.Instance is { } root && missionSystem!.NowMission is { } next) root.EtcUI.DrawWave(next.data.waveId);
        NextWave();
    }

    public void NextWave()
    {
        isTweening = true;
        var tweens = App.Tweens;
        tweens.StopAll(slider);
        Park(-1);
        tweens.MoveX(slider, 0, effectDurationSec).Then(() =>
        {
            SetFirstMission();
            tweens.MoveX(slider, Width, effectDurationSec).Then(() => isTweening = false);
        });
    }

    public void Draw(BattleMission mission)
    {
        txtWave.Value = $"#{mission.data.waveId}";
        txtExplain.Value = mission.data.GetMissionExplainText();
        progress.Amount = Math.Clamp((float)mission.GetMissionProgressCurrent() / Math.Max(1, mission.GetMissionProgressGoal()), 0, 1);
        txtProgress.Value = mission.GetMissionProgressText();
    }

    /// Adds one to those that the player chose.
    public void DrawSelectedMissionReward(ChallengeMissionRewardData data, TowerBuff? rewardBuff, SkillCardLevelData? cardData) { }

    /// Known before the banner is ever shown.
    float Width => Object.Box!.Width.Value;

    /// Out of view on one side.
    void Park(int side) => slider.Position = new(side * Width, 0, 0);
}
