using Morvale.UI;

/// A task of the list.
public sealed class UIPlayerMissionItem : MVListItem
{
    public Text txtLabel;
    public UIProgressBar guage;
    public UIRewardView rewardView;
    public Text btnReceiveLabel;
    public TQBadgeView badgeView;
    public Picture btnReceiveImage;

    /// Slate over the button, while there is nothing to collect.
    public SceneObject? resting;
    public Colour btnReceiveImageActive = Colour.White, btnReceiveImageDeactive = new(0.5f, 0.5f, 0.5f), btnReceiveImageCompleted = new(0.5f, 0.5f, 0.5f);

    public override void DrawItem(bool selected)
    {
        if (_data is not UIPlayerMissionData { mission: var mission } data) return;
        txtLabel.Value = data.label;
        data.DrawProgress(guage);
        (rewardView.displayLabelOption ??= new()).isDimd = mission.isFinished;
        rewardView.Draw(mission.stepInfo.rewardId);
        bool isOver = !mission.isRewardable && mission.progress >= 1;
        btnReceiveImage.Colour = mission.isRewardable ? btnReceiveImageActive : isOver ? btnReceiveImageCompleted : btnReceiveImageDeactive;
        resting?.Active = !mission.isRewardable;
        btnReceiveLabel.Value = (isOver ? "MAIL_RECEIVE_COMPLETE" : "COM35").GetML();
        badgeView.Object.Active = true;
        badgeView.SetValue(TQBadgeType.MISSION_REWARDABLE, mission.info.missionId);
        badgeView.active = true;
    }

    public override void ClearItem()
    {
        txtLabel.Value = guage.text = "";
        guage.progress = 0;
        rewardView.Clear();
        btnReceiveLabel.Value = "COM35".GetML();
        badgeView.active = false;
    }

    public void OnReceive() => TriggerClickItem();
}

/// The task above all others, which counts them.
public sealed class UIPlayerMissionHeader : Component
{
    public Text txtLabel;
    public Text? txtLabelShadow;
    public UIProgressBar progress;
    public UIRewardView rewardView;
    public Button btnReceive;
    public Event<UIPlayerMissionData?> onReceive = new();

    UIPlayerMissionData? data;

    public Box rectTransform => Object.Box!;

    public void Draw(UIPlayerMissionData data)
    {
        this.data = data;
        Write(data.label);
        data.DrawProgress(progress);
        rewardView.Draw(data.mission.stepInfo.rewardId);
        btnReceive.Object.Active = data.mission.isRewardable;
    }

    public void Clear()
    {
        data = null;
        Write("");
        progress.progress = 0;
        rewardView.Clear();
        btnReceive.Object.Active = false;
    }

    public void OnReceive() => onReceive.Raise(data);

    void Write(string text)
    {
        txtLabel.Value = text;
        txtLabelShadow?.Value = text;
    }
}
