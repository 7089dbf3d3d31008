using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

/// Values of EntityPrivacy.Status; -1: as it was.
[Call("account/update/privacy")]
public sealed record RequestPrivacy(int? agreeToTermsAndConditions = null, int? optInOutConsent = null, int? pushConsent = null, int? marketingConsent = null, int? pushNightTimeConsent = null)
    : Request<ResponsePrivacy>, IConsents;

public sealed class ResponsePrivacy : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityPrivacy? privacy;
    }
}

[Call("account/disable", IsBare = true)]
public sealed record RequestSignOff : Request<ResponseSignOff>;

public sealed class ResponseSignOff : ResponseGame;

[Call("account/link/firebase")]
public sealed record RequestLinkFirebase(int loginType, string idToken) : Request<ResponseLinkFirebase>;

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

/// Of the two accounts that the answer to RequestLinkFirebase has just offered.
[Call("account/link/firebase/switch")]
public sealed record RequestLinkFirebaseSwitch(int loginType, string selectedAccountIdWillBeAlive, string notSelectedAccountIdWillBeDisabled) : Request<ResponseLinkFirebaseSwitch>;

public sealed class ResponseLinkFirebaseSwitch : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public string aliveAccountId = "", disabledAccountId = "";
    }
}

[Call("player/changenickname")]
public sealed record RequestChangeNickname(string nickname) : Request<ResponseChangeNickname>;

public sealed class ResponseChangeNickname : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public string nickname = "";
    }
}

[Call(Ads.Login + "/flag")]
public sealed record RequestLoginRewardFlag : Request<ResponseLoginRewardFlag>;

public sealed class ResponseLoginRewardFlag : ResponseGame;

[Call(Ads.Login + "/cost")]
public sealed record RequestLoginRewardCost : Request<ResponseLoginRewardCost>;

public sealed class ResponseLoginRewardCost : ResponseRewarded<ResponseLoginRewardCost.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public EntityLoginInfo? loginInfo;
    }
}
