using TQ.DataAsset.RawData;

/// A class that a team reaches on a map of the shared wards.
public sealed class MultiplayRankData : IAbstractSubData<MultiplayRankJsonData, int, int>
{
    public int multiPlayId, rank, firstRewardId, rewardId;
    /// The team's score at which it begins. It ends where the next one does.
    public int teamScore;

    int isCheckedHasReward = -1, isCheckedHasFirstReward = -1;

    public bool hasReward => RewardDataManager.Instance.HasReward(rewardId, ref isCheckedHasReward);
    public bool hasFirstReward => RewardDataManager.Instance.HasReward(firstRewardId, ref isCheckedHasFirstReward);

    public void Initialization(MultiplayRankJsonData source)
    {
        multiPlayId = source.multiPlayId;
        rank = source.rank;
        teamScore = source.teamScore;
        (firstRewardId, rewardId) = (source.firstRewardId, source.rewardId);
    }

    public int GetDataID() => multiPlayId;
    public int GetSubID() => rank;
}

public sealed class MultiplayRankDataManager : AbstractSubDataManager<MultiplayRankDataManager, MultiplayRankJsonData, MultiplayRankData, int, int>;

public sealed class MultiplayRankDataAsset : MVDataAsset<MultiplayRankJsonData>;
