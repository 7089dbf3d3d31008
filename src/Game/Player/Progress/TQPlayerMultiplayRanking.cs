namespace TQ.Player;

/// The player's best team of one shared ward, and the classes that were paid for it. A higher class is a better one.
public sealed class TQPlayerMultiplayRanking : TQPlayerSystemItem<EntityPlayerMultiplayRanking, int>
{
    /// A class that the player reached still has something to give.
    public bool isRewardable { get; private set; }
    public bool isFirstRewardable { get; private set; }

    public int multiPlayId => _original.multiPlayId;
    public int teamScoreMax => _original.teamScoreMax;
    public int currentTeamRank => _original.currentTeamRank;
    public int receivedTeamRankReward => _original.receivedTeamRankReward;
    public int receivedTeamRankFirstReward => _original.receivedTeamRankFirstReward;

    public override void Set(EntityPlayerMultiplayRanking record)
    {
        base.Set(record);
        (isRewardable, isFirstRewardable) = (false, false);
        if (MultiplayRankDataManager.Instance.FindObjects(record.multiPlayId) is not { } classes) return;
        foreach (var row in classes.Values)
        {
            if (row.rank > record.currentTeamRank) break;
            isRewardable |= record.receivedTeamRankReward < row.rank && row.hasReward;
            isFirstRewardable |= record.receivedTeamRankFirstReward < row.rank && row.hasFirstReward;
        }
    }

    public override string ToString() => $"""
        [{nameof(TQPlayerMultiplayRanking)}]
        multiPlayId: {multiPlayId}
        teamScoreMax: {teamScoreMax}
        currentTeamRank: {currentTeamRank}
        receivedTeamRankReward: {receivedTeamRankReward}
        privateScoreMax: {_original.privateScoreMax}
        """;
}
