/*
 * Lists the rewards among which a player chooses after a mission. Initialization copies the raw
 * row and converts its type to an enum, and the manager finds the reward by Id.
 */
using TQ.DataAsset.RawData;

/// What a player may choose after a mission: a row of a buff or of a card.
public sealed class ChallengeMissionRewardData : IAbstractData<ChallengeMissionRewardJsonData, int>
{
    /// <summary>
    /// missionRewardValue means nothing without missionRewardType, which tells the table that the
    /// number belongs to.
    /// </summary>
    public int Id, missionRewardValue;
    public MissionRewardType missionRewardType;
    public string rewardIconResource = "", locRewardExplain = "";

    public void Initialization(ChallengeMissionRewardJsonData source)
    {
        (Id, missionRewardValue) = (source.Id, source.missionRewardValue);
        missionRewardType = Raw.Enum<MissionRewardType>(source.missionRewardType);
        (rewardIconResource, locRewardExplain) = (source.rewardIconResource, source.locRewardExplain);
    }

    public int GetDataID() => Id;
}

public sealed class ChallengeMissionRewardDataManager
    : AbstractDataManager<ChallengeMissionRewardDataManager, ChallengeMissionRewardJsonData, ChallengeMissionRewardData, int>;

public sealed class ChallengeMissionRewardDataAsset : MVDataAsset<ChallengeMissionRewardJsonData>;
