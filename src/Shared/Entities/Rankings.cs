namespace TQ.ServerApis.Responses.Entities;

public sealed class EntityPlayerMultiplayRanking : TQPlayerSystemItemEntity<int>
{
    public int multiPlayId, teamScoreMax, currentTeamRank, receivedTeamRankReward, receivedTeamRankFirstReward, privateScoreMax;

    public override int _key_ => multiPlayId;
}

public sealed class EntityMultiplayRanking
{
    public int rank, playerCount;
}

public sealed class EntityMultiplayRankingTeam
{
    public int multiPlayId;
    public short score;
    public List<EntityMultiplayRankingTeamPlayer>? teamPlayers;
}

/// Ids and levels are joined with "|".
public sealed class EntityMultiplayRankingTeamPlayer
{
    public int networkId, charId, charLv;
    public string cardIds = "", cardLvs = "", orbIds = "";
    public int emblemId, score, multiPlayId;
    public EntityPlayerProfile? playerProfile;
}

/// What others may know of a player.
public sealed class EntityPlayerProfile
{
    public string nickname = "", publicId = "";
}

/// The reward of a room whose end was never reported.
public sealed class EntityMultiplayMissReward
{
    public string roomId = "";
    public int missRewardId;
    public long createdTime;
}
