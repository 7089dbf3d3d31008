using System.Text.Json;
using System.Text.Json.Serialization;
using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

[Call("campaign/selectedcharacter")]
public sealed record RequestSelectedCharacter(int characterId) : Request<ResponseCurrentCampaign>;

public sealed class ResponseCurrentCampaign : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityCampaign? currentCampaign;
    }
}

[Call("campaign/start")]
public sealed record RequestCampaignStart(int campaignId) : Request<ResponseCampaignStart>;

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

/// Playtime: whole seconds. The record is a BattleCount, which is believed as far as it can be true.
[Call("campaign/complete")]
public sealed record RequestCampaignEnd(int campaignId, int campaignResult, string token, int playtime, JsonElement? campaignRecord = null) : Request<ResponseCampaignEnd>;

public sealed class ResponseCampaignEnd : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityCampaign? currentCampaign;
    }
}

[Call(Ads.Night + "/flag")]
public sealed record RequestCampaignEndMultiplyFlag : Request<ResponseCampaignPaidFlag>;

[Call(Ads.Night + "/cost")]
public sealed record RequestCampaignEndMultiply(int campaignId, int campaignResult, string token) : Request<ResponseCampaignEndMultiply>;

public sealed class ResponseCampaignEndMultiply : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase;
}

/// Whether something that is paid for, or follows an advertisement, may be used.
public sealed class ResponseCampaignPaidFlag : ResponseGame;

/// Help during a night, by its number in Ads.Helps.
[Call("{0}/flag")]
public sealed record RequestHelpFlag([property: JsonIgnore] int help) : Request<ResponseCampaignPaidFlag>
{
    public override string Path => string.Format(base.Path, Ads.Helps[help]);
}

[Call("{0}/cost")]
public sealed record RequestHelp([property: JsonIgnore] int help) : Request<ResponseInGameADResponse>
{
    public override string Path => string.Format(base.Path, Ads.Helps[help]);
}

/// Lends a character for the next battle.
[Call(Ads.Trial + "/cost")]
public sealed record RequestTrial(int characterId) : Request<ResponseInGameADResponse>;

public sealed class ResponseInGameADResponse : ResponseRewarded<ResponseInGameADResponse.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public int count, leftCount;
    }
}

/// PlayTime: of the battle, whole seconds.
[Call(Ads.Parcel + "/cost")]
public sealed record RequestParcel(int playTime) : Request<ResponseSupplyAD>;

[Call("campaign/freesupply/cost")]
public sealed record RequestFreeParcel(int playTime) : Request<ResponseSupplyAD>;

public sealed class ResponseSupplyAD : ResponseRewarded<ResponseSupplyAD.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public int count, supplyType, supplyValue, leftCount;
    }
}

public sealed class ResponseCampaignTutorial : ResponseGame;

[Call("challenge/start")]
public sealed record RequestChallengeStart(int challengeId, int level) : Request<ResponseChallengeStart>;

public sealed class ResponseChallengeStart : ResponseRewarded<ResponseChallengeStart.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public string token = "";
        public int seed;
    }
}

/// The record is a BattleCount.
[Call("challenge/complete")]
public sealed record RequestChallengeEnd(int challengeId, int level, int clearedWaveId, int campaignResult, string token, JsonElement? campaignRecord = null) : Request<ResponseChallengeEnd>;

public sealed class ResponseChallengeEnd : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityChallenge? playerChallenge;
    }
}

/// How many players survived each level.
[Call("challenge/detail")]
public sealed record RequestChallengeDetail(int challengeId) : Request<ResponseChallengeSurvivor>;

public sealed class ResponseChallengeSurvivor : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityChallenge? playerChallenge;
    }
}

/// What the player's own side did in a battle. The last two are of shifts on call alone.
public sealed class BattleCount
{
    public int attackLevel, bedLevel, bossKillCount, buildTowerTypeCount, doorLevel;
    public bool isDoorBroken;
    public int pharmacyLevel, removeTowerCount, supplyCount, victoryType, earnAtmMaxGold, earnBedMaxGold, earnIVMaxGold, earnMaxEnergy, startGold, startEnergy;
    public int? missionRewardCnt;

    /// Each with "|" behind it.
    public string? selectedMissionIds;
}
