/// A task as its list sorts it: first what can be collected, then what is nearly done, secrets, and last what is over.
public sealed class UIPlayerMissionData : IComparable<UIPlayerMissionData>
{
    const long Rewardable = 1_000_000, Open = 1_000_000_000, Hidden = 1_000_000_000_000, Finished = 1_000_000_000_000_000;

    public readonly TQPlayerMission mission;
    public readonly long compareValue;

    public UIPlayerMissionData(TQPlayerMission mission)
    {
        this.mission = mission;
        float left = (1 - mission.progress) * 100;
        compareValue = (mission.isFinished ? Finished : mission.isRewardable ? Rewardable : mission.info.isHidden ? Hidden : Open)
            + (float.IsFinite(left) ? (long)left * 1000 : 0) + mission.info.order;
    }

    /// Nobody may read yet what it is.
    public bool isSecret => mission is { info.isHidden: true, isRewardable: false, isFinished: false };

    public string label => isSecret ? "PERMANENT_ACHIEVEMENT_HIDDEN".GetML() : mission.label;

    public int CompareTo(UIPlayerMissionData? other) => compareValue.CompareTo(other?.compareValue ?? long.MaxValue);

    public void DrawProgress(UIProgressBar bar)
    {
        bar.progress = isSecret ? 0 : mission.progress;
        bar.text = isSecret ? "PERMANENT_ACHIEVEMENT_HIDDEN_PROGRESS_BAR".GetML() : mission.progressLabel;
    }
}
