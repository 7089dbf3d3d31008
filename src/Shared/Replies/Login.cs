using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

/// Language: a TQServerLanguageType.
[Call("auth/login/guest")]
public sealed record RequestLoginGuest(string accountId = "", int language = 0, bool byReconnect = false) : Request<ResponseLogin>;

[Call("auth/login/firebase")]
public sealed record RequestLoginFirebase(string idToken = "", int language = 0, bool byReconnect = false) : Request<ResponseLogin>;

/// Everything that a player has.
public sealed class ResponseLogin : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public string serverInfo = "", publicId = "", nickname = "";
        public bool isDayChanged;
        public EntityCurrency? currency;
        public EntityStamina? stamina;
        public EntityMultiStamina? multiStamina;
        public List<EntityPlayerMultiplayRanking>? multiPlayRankings;
        public EntityChallengeStamina? challengeStamina;
        public List<EntityCharacter>? characters;
        public List<EntitySkillCard>? skillCards;
        public EntitySkillCardDeck? skillCardDeck;
        public List<EntitySkillCardDeckPreset>? skillCardDeckPresets;
        public List<EntityPassiveStat>? passiveStats;
        public EntityCampaign? currentCampaign;
        public List<EntityShopProduct>? shopProducts;
        public List<EntityPassInfo>? passInfos;
        public List<EntityMail>? mails;
        public List<EntityMission>? alwaysMissions;

        /// What the player got for coming back.
        public List<EntityItemActionResult>? itemDetails;
        public EntityLoginInfo? loginInfo;
        public List<EntityAnnouncement>? announcements;
        public List<EntityEmblem>? emblems;
        public List<EntityGear>? gears;
        public EntityRotationResetCount? rotationResetCount;
        public List<EntityInventory>? inventory;
        public List<EntityChallenge>? challenges;
        public List<EntityGameEvent>? gameEvents;
    }
}
