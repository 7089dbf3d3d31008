using ZP.Game.Common;

/// The task of a challenge, in place of the monsters' portraits. A cover wipes across it when the next one comes.
public sealed class EtcUIMissionItem : UpdateableMonoScript
{
    public Text txtWave, txtExplain, txtProgress;
    public Picture progress;
    public SceneObject slider;
    public UIMissionSelectedRewardView selectedRewardView;

    /// Where a task is paid for.
    public SceneObject payObject;

    /// The same once there is enough.
    public ClipPlayer ready;

    /// For each half of the wipe.
    public float effectDurationSec = 0.4f;

    BattleMissionSystem? missionSystem;
    BattleMission? linkedMission;
    bool isTweening;

    /// What was saved up when it was last shown.
    long drawn;

    BattleUIManager? Root => BattleUIManager.Instance;

    public void Initialization(BattleMissionSystem missions)
    {
        (missionSystem, isTweening) = (missions, false);
        (missionSystem.onComplete, missionSystem.onUpdate) = (OnCompleteMission, OnMissionUpdate);
        Park(-1);
        selectedRewardView.Initialization();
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

    /// The battle waits until the player took a reward.
    public void OnCompleteMission(BattleMission mission)
    {
        if (mission.rewardData.Count > 0 && Root?.Battle is MissionBattle battle)
        {
            if (battle.battleProcess < BattleProcess.ReadyProcess) return; // it is already over
            battle.PauseGame();
            Root.MainProcessUI.HideAll();
            PopupManager.Instance.OpenPopup<PopupSelectMissionReward>().Show(battle, mission, NextWave);
            return;
        }
        if (missionSystem!.NowMission is { } next) Object.FindAbove<EtcUI>()?.DrawWave(next.data.waveNo);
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
        txtWave.Value = $"#{mission.data.waveNo}";
        txtExplain.Value = mission.data.GetMissionExplainText();
        progress.Amount = Math.Clamp((float)mission.GetMissionProgressCurrent() / Math.Max(1, mission.GetMissionProgressGoal()), 0, 1);
        txtProgress.Value = mission.GetMissionProgressText();
        drawn = mission.GetMissionProgressCurrent();
        payObject.Active = mission.data.missionType == ChallengeMissionType.RESOURCE;
        if (ready.Object.Active == mission.IsCompleted()) return;
        ready.Object.Active = mission.IsCompleted();
        if (ready.Object.Active) ready.Play("beckon");
    }

    /// What is saved up changes with every purchase, and nobody tells.
    public override void OnUpdate(float time)
    {
        if (linkedMission is { data.missionType: ChallengeMissionType.RESOURCE } saving && drawn != saving.GetMissionProgressCurrent()) OnMissionUpdate();
        if (missionSystem is { IsEndMission: true } || !(Root?.Battle).IsOn()) payObject.Active = false;
        selectedRewardView.OnUpdate(time);
    }

    /// Pays at once where there is enough, else shows how much is missing.
    public void OnClickPay()
    {
        Root!.MainProcessUI.HideAll();
        if (missionSystem?.NowMission?.IsCompleted() == true) missionSystem.NextProcess();
        else Root.MainProcessUI.OpenUI(MainProcessUIType.Generator);
    }

    /// Adds one to those that the player chose.
    public void DrawSelectedMissionReward(ChallengeMissionRewardData data, TowerBuff? rewardBuff, SkillCardLevelData? cardData) =>
        selectedRewardView.Add(data, rewardBuff, cardData);

    /// Known before the banner is ever shown.
    float Width => Object.Box!.Width.Value;

    /// Out of view on one side.
    void Park(int side) => slider.Position = new(side * Width, 0, 0);
}
