using TQ.DataAsset.RawData;

/// What a day of the calendar gives.
public sealed class LoginRewardData : IAbstractSubData<LoginRewardJsonData, LoginRewardData.TableType, int>
{
    /// The first calendar of every player, and the one that returns.
    public enum TableType { Rookie = 1, Common = 2 }

    public TableType tableType;
    public int step, rewardId, adRewardId;

    public void Initialization(LoginRewardJsonData source)
    {
        (tableType, step) = ((TableType)source.tableType, source.step);
        (rewardId, adRewardId) = (source.rewardId, source.adRewardId);
    }

    public TableType GetDataID() => tableType;
    public int GetSubID() => step;
}

public sealed class LoginRewardDataManager : AbstractSubDataManager<LoginRewardDataManager, LoginRewardJsonData, LoginRewardData, LoginRewardData.TableType, int>;

public sealed class LoginRewardDataAsset : MVDataAsset<LoginRewardJsonData>;
