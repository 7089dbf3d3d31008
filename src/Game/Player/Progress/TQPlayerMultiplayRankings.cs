/*
 * Keeps the player's own records in the base class, and beside them one
 * TQPlayerMultiplayServerRanking per ward, which loads its list itself when asked.
 */
namespace TQ.Player;

/// How the player stands in the shared wards, and how all do.
public sealed class TQPlayerMultiplayRankings : TQPlayerSystem<TQPlayerMultiplayRanking, EntityPlayerMultiplayRanking, int>
{
    readonly Dictionary<int, TQPlayerMultiplayServerRanking> serverRankingDatas = [];

    public override void Set(TQPlayer owner, IEnumerable<EntityPlayerMultiplayRanking>? records)
    {
        base.Set(owner, records);
        ResetServerRanking();
    }

    /// Forgets all lists that were loaded.
    public void ResetServerRanking()
    {
        serverRankingDatas.Clear();
        // These are new objects, so whoever holds an old one keeps its old list until they call
        // GetServerRanking again.
        foreach (int multiPlayId in MultiplayRankDataManager.Instance.GetAllObjects().Keys) serverRankingDatas.Add(multiPlayId, new(multiPlayId));
    }

    public TQPlayerMultiplayServerRanking GetServerRanking(int multiPlayId)
    {
        // An id outside the table gets its entry on first use.
        if (!serverRankingDatas.TryGetValue(multiPlayId, out var ranking)) serverRankingDatas.Add(multiPlayId, ranking = new(multiPlayId));
        return ranking;
    }
}
