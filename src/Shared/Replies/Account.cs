using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

public sealed class ResponsePrivacy : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityPrivacy? privacy;
    }
}

public sealed class ResponseSignOff : ResponseGame;

/// Links a sign-in. When that belongs to another account, the player chooses between the two.
public sealed class ResponseLinkFirebase : ResponseGame
{
    public Body body = new();

    public sealed class LinkedGameAccount
    {
        public string accountId = "";
        public long recentAccessedTime;
    }

    public sealed class Body
    {
        /// A TQAccountAuthInfo.AuthType.
        public int loginType;
        public bool isLinkSuccessful;
        public LinkedGameAccount? linkedAccount, currentAccount;
    }
}

public sealed class ResponseLinkFirebaseSwitch : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public string aliveAccountId = "", disabledAccountId = "";
    }
}

public sealed class ResponseChangeNickname : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public string nickname = "";
    }
}

public sealed class ResponseLoginRewardFlag : ResponseGame;

public sealed class ResponseLoginRewardCost : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityLoginInfo? loginInfo;
    }
}
