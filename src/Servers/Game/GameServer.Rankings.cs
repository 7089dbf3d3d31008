using System.Text.Json;

namespace Servers;

/// What teams reached in each shared ward, and what its classes bring.
public sealed partial class GameServer
{
    /// As large as clients can read it.
    const int HighestScore = short.MaxValue;

    void AddRankings()
    {
        Add<RequestMultiPlayRanking, ResponseMultiPlayRanking>(ListRanking);
        Add<RequestMultiPlayRankingReceive, ResponseMultiPlayRankingReceive>((turn, asked) => ReceiveRank(turn, asked.multiPlayId, asked.rank, isFirst: false));
        Add<RequestMultiPlayRankingReceiveFirst, ResponseMultiPlayRankingReceive>((turn, asked) => ReceiveRank(turn, asked.multiPlayId, asked.rank, isFirst: true));
    }

    ResponseMultiPlayRanking ListRanking(Turn turn, RequestMultiPlayRanking asked)
    {
        var ward = Ward(asked.multiPlayId);
        var ranks = Ranks(ward.id);
        // Some counts are older than others.
        int[] reached = [.. ranks.Select(rank => Store.CountAtLeast(Players(ward.id), rank.teamScore)), 0];
        return new()
        {
            body = new()
            {
                topTeam = Store.Top(Teams(ward.id), 1) is [var best] ? ServerJson.Read<EntityMultiplayRankingTeam>(best.Json) : null,
                rankingList = [.. ranks.Select((rank, i) => new EntityMultiplayRanking { rank = rank.rank, playerCount = Math.Max(0, reached[i] - reached[i + 1]) })]
            }
        };
    }

    /// One after the other.
    ResponseMultiPlayRankingReceive ReceiveRank(Turn turn, int wardId, int rank, bool isFirst)
    {
        var ranking = Ranking(turn.Player, Ward(wardId).id);
        int received = isFirst ? ranking.receivedTeamRankFirstReward : ranking.receivedTeamRankReward;
        if (rank <= received) throw new Refused("ALREADY_RECEIVED");
        if (rank != received + 1 || rank > ranking.currentTeamRank) throw new Refused("REQUIABLE_ONLY_NEXT");
        var row = Ranks(ranking.multiPlayId).First(one => one.rank == rank);
        turn.Grant(isFirst ? row.firstRewardId : row.rewardId);
        if (isFirst) ranking.receivedTeamRankFirstReward = rank;
        else ranking.receivedTeamRankReward = rank;
        return new() { body = turn.Rewarded(new ResponseMultiPlayRankingReceive.Body { multiplayRanking = Ranking(turn.Player, ranking.multiPlayId) }) };
    }

    /// Keeps what the player tells of the team. What now counts, because others tell the same, counts for all of them.
    EntityPlayerMultiplayRanking Report(Turn turn, BattleData battle)
    {
        var ranking = Ranking(turn.Player, battle.id);
        if (Store.Read<Room>(Rooms, battle.roomId) is not { } room || room.members.Find(one => one.accountId == turn.Player.accountId) is not { } own) return ranking;
        int most = MostInRoom(Ward(battle.id), (long)turn.SecondsSince(battle));
        (own.seen, own.hasReported) = ((int)Number(turn, "totalBossKillCount", most), true);
        own.player.score = (int)Number(turn, nameof(RoomCount.bossKillCount), own.seen);
        own.player.orbIds = OrbsOf(turn);
        ranking.privateScoreMax = Math.Max(ranking.privateScoreMax, own.player.score);

        foreach (var member in room.members.Where(one => one.hasReported))
            if (member == own) Credit(turn, room, own);
            else if (Math.Min(member.seen, room.Score(turn.Time)) > member.counted && Store.Read<PlayerData>(PlayerKind, member.accountId) is { } other)
            {
                var his = new Turn(this, other, default, turn.Now);
                Credit(his, room, member);
                his.Owe();
                Store.Write(PlayerKind, other.accountId, other);
            }
        Store.Write(Rooms, room.id, room);
        KeepTeam(room, room.Score(turn.Time));

        // While others are still to tell, the player sees what it will be if they agree.
        return room.members.TrueForAll(one => one.hasReported) ? ranking : Reached(ServerJson.Read<EntityPlayerMultiplayRanking>(ServerJson.Write(ranking)), own.seen);
    }

    void Credit(Turn turn, Room room, Room.Member member)
    {
        int score = Math.Min(member.seen, room.Score(turn.Time));
        if (score <= member.counted) return;
        turn.Count("TEAM_BOSS_KILL_WEEK", score - member.counted);
        member.counted = score;
        var ranking = Reached(Ranking(turn.Player, room.multiPlayId), score);
        Store.Set(Players(room.multiPlayId), member.accountId, ranking.teamScoreMax);
        foreach (var one in Rules.Events.Where(one => one.type == nameof(EntityGameEvent.GameEventType.MultiPlayMaxTotalKillCount) && one.Holds(turn.Time)))
        {
            // Whoever played over its beginning comes to it with the next login.
            if (turn.Player.events.GetValueOrDefault(one.id, -1) != one.At(turn.Time)!.Value.Number) continue;
            turn.Reach("TEAM_BOSS_KILL_MAX", score);
            Store.Set(Board(one, turn.Time), member.accountId, turn.Player.counters["TEAM_BOSS_KILL_MAX"].total);
        }
    }

    /// The best team of a ward is shown to everybody.
    void KeepTeam(Room room, int score)
    {
        if (score == 0 || Store.Top(Teams(room.multiPlayId), 1) is [var best] && best.Value >= score && best.Player != room.id) return;
        var team = new EntityMultiplayRankingTeam { multiPlayId = room.multiPlayId, score = (short)score, teamPlayers = [.. room.members.Select(one => one.player)] };
        Store.Set(Teams(room.multiPlayId), room.id, score, ServerJson.Write(team));
    }

    EntityPlayerMultiplayRanking Reached(EntityPlayerMultiplayRanking ranking, int score)
    {
        ranking.teamScoreMax = Math.Max(ranking.teamScoreMax, score);
        ranking.currentTeamRank = Ranks(ranking.multiPlayId).Where(one => one.teamScore <= ranking.teamScoreMax).Select(one => one.rank).DefaultIfEmpty().Max();
        return ranking;
    }

    /// The player's own one of a ward.
    EntityPlayerMultiplayRanking Ranking(PlayerData player, int ward)
    {
        if (player.rankings.Find(one => one.multiPlayId == ward) is not { } ranking) player.rankings.Add(ranking = new() { multiPlayId = ward });
        PassEmptyClasses(ranking);
        return ranking;
    }

    /// Classes without a reward count as received, or nobody could get the next one.
    internal void PassEmptyClasses(EntityPlayerMultiplayRanking ranking)
    {
        foreach (var rank in Ranks(ranking.multiPlayId))
        {
            if (rank.rank == ranking.receivedTeamRankReward + 1 && IsNothing(rank.rewardId)) ranking.receivedTeamRankReward++;
            if (rank.rank == ranking.receivedTeamRankFirstReward + 1 && IsNothing(rank.firstRewardId)) ranking.receivedTeamRankFirstReward++;
        }
    }

    bool IsNothing(int rewardId) => Tables.All<RewardJsonData>().Where(line => line.id == rewardId)
        .All(line => Tables.Find<ItemJsonData>(item => item.id == line.itemId) is null or { itemType: (int)ITEM_TYPE.NONE });

    string OrbsOf(Turn turn) => Recorded(turn, "orbIds") is { ValueKind: JsonValueKind.Array } orbs
        ? string.Join('|', orbs.EnumerateArray().Where(one => one.ValueKind == JsonValueKind.Number && one.TryGetInt32(out int id) && Tables.Find<OrbJsonData>(orb => orb.id == id) != null).Select(one => one.GetInt32()).Distinct())
        : "";

    MultiplayRankJsonData[] Ranks(int ward) => [.. Tables.All<MultiplayRankJsonData>().Where(one => one.multiPlayId == ward).OrderBy(one => one.rank)];

    static string Players(int ward) => $"ward {ward}";

    static string Teams(int ward) => $"team {ward}";
}
