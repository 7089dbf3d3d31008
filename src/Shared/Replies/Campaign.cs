using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

public sealed class ResponseCurrentCampaign : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityCampaign? currentCampaign;
    }
}

public sealed class ResponseCampaignStart : ResponseGame
{
    public Body body = new();

    /// How often something that is paid for may be used in this battle.
    public sealed class AvailableCampaignPaidAction
    {
        public int id, availableCount;
    }

    public sealed class Body
    {
        public EntityStamina? stamina;
        public string token = "";
        public int seed;
        public List<AvailableCampaignPaidAction>? availableCampaignPaidActions;
    }
}

public sealed class ResponseCampaignEnd : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityCampaign? currentCampaign;
    }
}

public sealed class ResponseCampaignEndMultiply : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase;
}

/// Whether something that is paid for, or follows an advertisement, may be used.
public sealed class ResponseCampaignPaidFlag : ResponseGame;

public sealed class ResponseInGameADResponse : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public int count, leftCount;
    }
}

public sealed class ResponseSupplyAD : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public int count, supplyType, supplyValue, leftCount;
    }
}

public sealed class ResponseCampaignTutorial : ResponseGame;

public sealed class ResponseChallengeStart : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public string token = "";
        public int seed;
    }
}

public sealed class ResponseChallengeEnd : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityChallenge? playerChallenge;
    }
}

public sealed class ResponseChallengeSurvivor : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityChallenge? playerChallenge;
    }
}
