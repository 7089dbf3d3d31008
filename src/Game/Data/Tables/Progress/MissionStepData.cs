/*
 * Holds the steps of missions, each with the value it requires and its reward, found by missionId
 * and then by step.
 */
using TQ.DataAsset.RawData;

public sealed class MissionStepData : IAbstractSubData<MissionStepJsonData, string, int>
{
    public string missionId = "", locDesc = "";
    public int step, rewardId;
    public long requiredValue;
    public string[] locDescParams = [];

    /// <summary>
    /// Below 0 until hasReward is first read. HasReward then stores 0 if the reward holds an item
    /// of type NONE, otherwise 1, and later reads skip the tables.
    /// </summary>
    int isCheckedHasReward = -1;

    public bool hasReward => RewardDataManager.Instance.HasReward(rewardId, ref isCheckedHasReward);

    public void Initialization(MissionStepJsonData source)
    {
        (missionId, step) = (source.missionId, source.step);
        requiredValue = source.requiredValue;
        rewardId = source.rewardId;
        locDesc = source.locDesc;
        locDescParams = Raw.Texts(source.locDescParams);
    }

    public string GetDataID() => missionId;
    public int GetSubID() => step;
}

/// <summary>
/// GetMaxStep counts rows and does not look at their numbers: steps 1, 2 and 3 give 3, and a
/// mission without rows gives 0.
/// </summary>
public sealed class MissionStepDataManager : AbstractSubDataManager<MissionStepDataManager, MissionStepJsonData, MissionStepData, string, int>
{
    /// The number of the mission's steps.
    public int GetMaxStep(string missionId) => FindObjects(missionId)?.Count ?? 0;
}

public sealed class MissionStepDataAsset : MVDataAsset<MissionStepJsonData>;
