/// How a rank of the ward ranking looks.
[Saved]
public sealed class UIMultiplayRankingV2BadgeStyle
{
    public int rank = 1;
    public string rankLabel = "G";
    public Colour color = Colour.White;
    public Sprite? icon;
}

public interface UIMultiplayRankingV2BadgeProvider
{
    UIMultiplayRankingV2BadgeStyle FindBadgeStyle(int rank);
}

/// One rank of a ward, and how the player stands to it.
public sealed class PopupMultiplayRankingV2Data
{
    public readonly UIMultiplayRankingV2BadgeProvider badgeProvider;
    public readonly MultiplayRankData info;

    /// The team's scores that belong to it. An end of -1: there is no higher rank.
    public readonly int startScore, endScore;

    public TQPlayerMultiplayRanking? playerInfo { get; private set; }
    public bool isMyRank { get; private set; }

    /// Ranks are rewarded in order: the next one that the player holds.
    public bool isRewardable { get; private set; }
    public bool isFirstRewardable { get; private set; }
    public TQPlayerMultiplayServerRanking serverRanking { get; private set; } = null!;

    public int currentTeamRank => playerInfo?.currentTeamRank ?? 0;
    public int receivedTeamRankReward => playerInfo?.receivedTeamRankReward ?? 0;
    public int receivedTeamRankFirstReward => playerInfo?.receivedTeamRankFirstReward ?? 0;
    public int playerCount => serverRanking.GetPlayerCount(info.rank);

    public PopupMultiplayRankingV2Data(UIMultiplayRankingV2BadgeProvider badgeProvider, MultiplayRankData info, MultiplayRankData? next)
    {
        (this.badgeProvider, this.info) = (badgeProvider, info);
        (startScore, endScore) = (info.teamScore, next == null ? -1 : next.teamScore - 1);
        Refresh();
    }

    public UIMultiplayRankingV2BadgeStyle Style => badgeProvider.FindBadgeStyle(info.rank);

    public void Refresh()
    {
        var rankings = TQRootV2.Instance.player.multiPlayRankings;
        playerInfo = rankings.Get(info.multiPlayId);
        serverRanking = rankings.GetServerRanking(info.multiPlayId);
        isMyRank = currentTeamRank == info.rank;
        bool isHeld = currentTeamRank >= info.rank;
        isRewardable = isHeld && info.rank == receivedTeamRankReward + 1;
        isFirstRewardable = isHeld && info.rank == receivedTeamRankFirstReward + 1;
    }
}
