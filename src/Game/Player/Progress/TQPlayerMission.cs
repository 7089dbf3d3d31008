namespace TQ.Player;

/// A mission with what the server told of it.
public class TQPlayerMissionBase<TEntity> : TQPlayerMissionBase where TEntity : class, IEntityMission
{
    protected int maxStep;

    public virtual TEntity? playerData
    {
        get;
        set
        {
            field = value;
            if (value == null) Clear();
            else Apply(value);
            UpdateProgress();
        }
    }

    /// Once, before anything is told of it.
    public void Set(MissionData row)
    {
        info = row;
        stepInfo = GetStep(1);
        maxStep = MissionStepDataManager.Instance.GetMaxStep(row.missionId);
    }

    public void UpdateProgress()
    {
        (progress, progressLabel) = (0, "");
        if (playerData == null) return;
        long before = info.progressLabelType == MissionData.ProgressLabelType.Acc ? 0 : requiredValuePre;
        var (done, needed) = (currentValue - before, requiredValue - before);
        progress = needed > 0 ? (float)done / needed : done >= needed ? 1 : 0;
        progressLabel = $"{done}/{needed}";
        if (!string.IsNullOrEmpty(info.locDisplayUnit)) progressLabel = info.locDisplayUnit.GetML(progressLabel);
    }

    /// Whether a step that was completed still has a reward to give, however far the progress is now.
    public bool HasRewardableStep()
    {
        for (int step = Math.Max(1, rewardReceivedStep + 1); step <= completedStep; step++)
            if (GetStep(step).hasReward) return true;
        return false;
    }

    void Apply(TEntity record)
    {
        stepInfo = GetStep(Math.Min(maxStep, Math.Max(1, record.RewardReceivedStep + 1)));
        currentValue = record.Progress;
        rewardReceivedStep = record.RewardReceivedStep;
        completedStep = record.CompletedStep;
        isFinished = rewardReceivedStep == maxStep;
        isRewardable = stepInfo.hasReward && rewardReceivedStep < completedStep && currentValue >= requiredValue;
    }

    void Clear()
    {
        stepInfo = GetStep(1);
        (currentValue, rewardReceivedStep, completedStep) = (0, 0, 0);
        (isFinished, isRewardable) = (false, false);
    }

    MissionStepData GetStep(int step) => MissionStepDataManager.Instance.FindObject(info.missionId, step);
}

/// One that is always there.
public sealed class TQPlayerMission : TQPlayerMissionBase<EntityMission>;

/// One of an event. What it is known by comes with what the server tells.
public sealed class TQPlayerGameEventMission : TQPlayerMissionBase<EntityGameEventMission>
{
    public string GameEventId => playerData!.gameEventId;
    public long GameEventSubId => playerData!.gameEventSubId;
    public string MissionId => playerData!.missionId;
}
