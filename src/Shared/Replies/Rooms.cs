using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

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

public sealed class ResponseStartMultiPlay : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityMultiStamina? multiStamina;
    }
}

public sealed class ResponseEndMultiPlay : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityPlayerMultiplayRanking? multiplayRanking;
    }
}

public sealed class ResponseShowADInMultiPlay : ResponseGame
{
    public Body body = new();

    public sealed class Body;
}

public sealed class ResponseMultiPlayEndMultiply : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase;
}

public sealed class ResponseMultiPlayEnter : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<EntityMultiplayMissReward>? missRewards;
    }
}

public sealed class ResponseMultiPlayMissRewardComplete : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase;
}

public sealed class ResponseMultiPlayRankingReceive : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityPlayerMultiplayRanking? multiplayRanking;
    }
}

public sealed class ResponseMultiPlayRanking : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityMultiplayRankingTeam? topTeam;
        public List<EntityMultiplayRanking>? rankingList;
    }
}
