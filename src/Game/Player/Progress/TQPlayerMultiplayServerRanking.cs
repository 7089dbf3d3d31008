using Morvale.Net;
using Morvale.Utils;
using TQ.ServerApis.Responses.Game;

namespace TQ.Player;

/// How all players stand in one shared ward. Asked for when somebody looks, and kept for a while.
public sealed class TQPlayerMultiplayServerRanking(int multiPlayId) : MVLoadCompletePoolClient
{
    public readonly int multiPlayId = multiPlayId;

    /// Server seconds at which the last load began.
    double rankingReloadedTime = -1;
    EntityMultiplayRankingTeam? topTeam;
    Dictionary<int, EntityMultiplayRanking>? rankingList;
    MVLoadCompletePool? loadPool;

    public static float loadingIntervalSec => TQRootV2.Instance.constManager.GetFloat("MULTIPLAY_RANKING_RELOAD_INTERVALSEC", 60);

    /// None before the first load, and where nobody played yet.
    public EntityMultiplayRankingTeam? GetTopTeam() => topTeam;

    public int GetPlayerCount(int rank) => rankingList?.GetValueOrDefault(rank)?.playerCount ?? 0;

    /// Calls back at once while the list is young enough. Where the server doesn't answer, the next load calls back for this one too.
    public void LoadRanking(Action<TQPlayerMultiplayServerRanking>? onComplete)
    {
        loadPool ??= new(this);
        double now = MVServerTimeManager.Instance.ServerTimeSec;
        if (Math.Abs(now - rankingReloadedTime) > loadingIntervalSec) // a clock may be set back, too
        {
            rankingReloadedTime = now;
            loadPool.Reset();
        }
        loadPool.Enqueue(() => onComplete?.Invoke(this));
    }

    void MVLoadCompletePoolClient.LoadStart(Action onComplete) => TQRootV2.Instance.serverApiManager.game.MultiplayRankingList(multiPlayId, reply =>
    {
        Take(reply);
        onComplete();
    });

    void Take(ResponseMultiPlayRanking reply)
    {
        topTeam = reply.body.topTeam;
        rankingList = reply.body.rankingList == null ? null : [];
        foreach (var entry in reply.body.rankingList ?? []) rankingList![entry.rank] = entry;
    }
}
