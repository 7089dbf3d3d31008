namespace TQ.Player;

/// A mission as screens show it: the step that the player works on, or the last one.
public class TQPlayerMissionBase
{
    public MissionData info = null!;
    public string label = "", progressLabel = "";

    /// Of the step, and of the one before it: 0 before the first.
    public long requiredValue, requiredValuePre;
    public long currentValue;

    /// Of the step: 1 is done, and there may be more.
    public float progress;
    public int rewardReceivedStep, completedStep;

    /// The reward of the step can be collected.
    public bool isRewardable;

    /// All rewards were.
    public bool isFinished;

    public virtual MissionStepData stepInfo
    {
        get;
        set
        {
            field = value;
            label = value.locDesc.GetML(value.locDescParams);
            requiredValue = value.requiredValue;
            requiredValuePre = value.step == 1 ? 0 : MissionStepDataManager.Instance.FindObject(value.missionId, value.step - 1).requiredValue;
        }
    } = null!;
}
