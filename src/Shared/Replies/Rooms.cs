using System.Text.Json;
using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

/// RoomType: 1 for everybody, 2 for friends.
[Call("multiplay/create")]
public sealed record RequestCreateRoom(int roomType, bool freeMode) : Request<ResponseCreateRoom>;

public sealed class ResponseCreateRoom : ResponseGame
{
    public Body body = new();

    public sealed class RoomData
    {
        public string id = "";
        public int seed;
        public string token = "";
        public int multiPlayId;

        /// Under which the others find it.
        public string publicId = "";
    }

    public sealed class Body
    {
        public RoomData? roomData;
    }
}

/// NetworkId: the player's own in the battle.
[Call("multiplay/start")]
public sealed record RequestStartMultiPlay(string roomId, int multiPlayId, string token, int networkId) : Request<ResponseStartMultiPlay>;

public sealed class ResponseStartMultiPlay : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityMultiStamina? multiStamina;
    }
}

/// Playtime: whole seconds. The records are believed as far as they can be true.
[Call("multiplay/complete")]
public sealed record RequestEndMultiPlay(string roomId, int multiPlayResult, string token, int playtime, JsonElement? multiPlayRecord = null, JsonElement? multiPlayRecord2nd = null)
    : Request<ResponseEndMultiPlay>;

public sealed class ResponseEndMultiPlay : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityPlayerMultiplayRanking? multiplayRanking;
    }
}

[Call(Ads.Ward + "/flag")]
public sealed record RequestShowADInMultiPlay : Request<ResponseShowADInMultiPlay>;

public sealed class ResponseShowADInMultiPlay : ResponseGame
{
    public Body body = new();

    public sealed class Body;
}

[Call(Ads.Ward + "/cost")]
public sealed record RequestMultiPlayEndMultiply(string roomId, int multiPlayResult, string token) : Request<ResponseMultiPlayEndMultiply>;

public sealed class ResponseMultiPlayEndMultiply : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase;
}

[Call("multiplay/enter")]
public sealed record RequestMultiPlayEnter : Request<ResponseMultiPlayEnter>;

public sealed class ResponseMultiPlayEnter : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<EntityMultiplayMissReward>? missRewards;
    }
}

/// Takes the reward of a battle that was never told of.
[Call("multiplay/missreward/complete")]
public sealed record RequestMultiPlayMissRewardComplete(string roomId) : Request<ResponseMultiPlayMissRewardComplete>;

public sealed class ResponseMultiPlayMissRewardComplete : ResponseRewarded<ResponseMultiPlayMissRewardComplete.Body>
{
    public sealed class Body : RewardedBodyBase;
}

[Call("multiplayranking/receive/reward")]
public sealed record RequestMultiPlayRankingReceive(int multiPlayId, int rank) : Request<ResponseMultiPlayRankingReceive>;

/// For having reached the rank at all.
[Call("multiplayranking/receive/firstreward")]
public sealed record RequestMultiPlayRankingReceiveFirst(int multiPlayId, int rank) : Request<ResponseMultiPlayRankingReceive>;

public sealed class ResponseMultiPlayRankingReceive : ResponseRewarded<ResponseMultiPlayRankingReceive.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public EntityPlayerMultiplayRanking? multiplayRanking;
    }
}

[Call("multiplayranking/list")]
public sealed record RequestMultiPlayRanking(int multiPlayId) : Request<ResponseMultiPlayRanking>;

public sealed class ResponseMultiPlayRanking : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityMultiplayRankingTeam? topTeam;
        public List<EntityMultiplayRanking>? rankingList;
    }
}

/// What the player's own side did in a shared night, misspelt as it always was, and a checksum of every side.
public sealed class RoomCount
{
    public int victoryType, characterId, characterLv, characterAliveStatus, bossKillCount;
    public long acquireGoldAmount, acquireEnergyAmount, giftGoldAmount, giftEnergyAmount;
    public int giftCount;
    public long recieveGoldAmount, recieveEnergyAmount, spentGoldAmount, spentEnergyAmount;
    public long totalBuildCount, totalUpgradeCount;
    public int removeCount;
    public long totalBossKillCount;
    public int useMultiPlaySkillCount;
    public long earnBedMaxGold, earnIVMaxGold, earnMaxEnergy;
    public int[] orbIds = [];
    public int emblemId;
    public Side[] checkSums = [];

    public readonly record struct Side(int networkId, long checkSum);
}
