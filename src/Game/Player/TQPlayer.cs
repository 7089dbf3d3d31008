using Morvale.IO;
using TQ.Purchase;

namespace TQ.Player;

/// What the game server knows of a player, as far as it told. The application has one from its start; its parts are never replaced.
public sealed partial class TQPlayer
{
    public readonly TQPlayerCurrency currency = new();
    public readonly TQPlayerStamina stamina = new();
    public readonly TQPlayerMultiStamina multiStamina = new();
    public readonly TQPlayerMultiplayRankings multiPlayRankings = new();
    public readonly TQPlayerChallengeStamina challengeStamina = new();
    public readonly TQPlayerCharacters characters = new();
    public readonly TQPlayerSkillCards skillCards = new();
    public readonly TQPlayerSkillCardDeckPresets skillCardDeckPresets = new();
    public readonly TQPlayerPassiveStats passiveStats = new();
    public readonly TQPlayerCampaign currentCampaign = new();
    public readonly TQPlayerShopProducts shopProducts = new();
    public readonly TQPlayerPassInfos passInfos = new();
    public readonly TQPlayerMails mails = new();
    public readonly TQPlayerMissions missions = new();
    public readonly TQPlayerLoginInfo loginInfo = new();
    public readonly TQPlayerAnnouncements announcements = new();
    public readonly TQPlayerEmblems emblems = new();
    public readonly TQPlayerGears gears = new();
    public readonly TQPlayerRotationResetCount rotationResetCount = new();
    public readonly TQPlayerInventory inventory = new();
    public readonly TQPlayerChallenges challenges = new();
    public readonly TQPlayerGameEvents gameEvents = new();
    public readonly TQPlayerWallet wallet = new();
    public readonly TQPlayerMaintenance maintenance = new();
    public readonly TQPlayerMainSceneEvent mainSceneEvent = new();
    public readonly TQPlayerReviewTracker reviewTracker = new();
    public readonly TQPlayerTutorials tutorials = new();

    public TQPlayerCurrency Currency => currency;
    public TQPlayerStamina Stamina => stamina;
    public TQPlayerMultiStamina MultiStamina => multiStamina;
    public TQPlayerMultiplayRankings MultiplayRankings => multiPlayRankings;
    public TQPlayerChallengeStamina ChallengeStamina => challengeStamina;
    public TQPlayerCharacters Characters => characters;
    public TQPlayerSkillCards SkillCards => skillCards;
    public TQPlayerSkillCardDeckPresets SkillCardDeckPresets => skillCardDeckPresets;
    public TQPlayerPassiveStats PassiveStats => passiveStats;
    public TQPlayerCampaign CurrentCampaign => currentCampaign;
    public TQPlayerShopProducts ShopProducts => shopProducts;
    public TQPlayerPassInfos PassInfos => passInfos;
    public TQPlayerMails Mails => mails;
    public TQPlayerMissions Missions => missions;
    public TQPlayerLoginInfo LoginInfo => loginInfo;
    public TQPlayerAnnouncements Announcements => announcements;
    public TQPlayerEmblems Emblems => emblems;
    public TQPlayerGears Gears => gears;
    public TQPlayerRotationResetCount RotationResetCount => rotationResetCount;
    public TQPlayerInventory Inventory => inventory;
    public TQPlayerChallenges Challenges => challenges;
    public TQPlayerGameEvents GameEvents => gameEvents;
    public TQPlayerWallet Wallet => wallet;
    public TQPlayerMaintenance Maintenance => maintenance;
    public TQPlayerMainSceneEvent MainSceneEvent => mainSceneEvent;
    public TQPlayerReviewTracker ReviewTracker => reviewTracker;
    public TQPlayerTutorials Tutorials => tutorials;

    public string publicId = "", nickname = "";

    /// Where rooms meet.
    public SERVER_LOCATION relayServerLoc = SERVER_LOCATION.ASIA;

    public event Action<TQCostType, string?>? onChangedCost;
    public event Action<ITQProduct>? onPurchasedProduct;

    /// The game server that the player is on. It decides where rooms meet.
    public string serverInfo
    {
        get;
        set
        {
            field = value;
            displayServerId = string.IsNullOrEmpty(value) ? "" : "QX_" + value.Replace('.', '_').ToUpperInvariant();
            if (displayServerId == "") return;
            var settings = TQRootV2.Instance.settings;
            relayServerLoc = value == settings.serverInfoGlobal ? SERVER_LOCATION.US : value == settings.serverInfoAsia ? SERVER_LOCATION.ASIA : SERVER_LOCATION.NONE;
        }
    } = "";

    /// The beginning of the key of its name.
    public string displayServerId { get; set; } = "";

    /// One of the allies whom the machine plays.
    public bool isBot { get; set; }

    public string Nickname => nickname;
    public string PublicId => publicId;

    /// Nobody has signed in yet.
    public bool isNull => string.IsNullOrEmpty(publicId) || string.IsNullOrEmpty(nickname);

    /// 1 until the first night is won, 2 until the second.
    public int newbieLevel => currentCampaign.maxCampaignId switch { <= 0 => 1, 1 => 2, _ => 9999 };

    public static TQPlayer CreateBot(string nickname)
    {
        var bot = new TQPlayer { isBot = true };
        bot.Setup(new() { body = new() { publicId = "__bot__", nickname = nickname } });
        return bot;
    }

    /// Friends' houses go by their address: all of them say that they are the same server.
    public string GetDisplayServerDesc()
    {
        string name = displayServerId + "_NAME";
        return "CURRENT_SERVER".GetML(House.Address == "" ? name.GetML() : House.Address);
    }

    public void UpdateNickname(string nickname) => this.nickname = nickname;

    /// A balance that screens show has changed. The value says which one, of those that the inventory counts.
    public void TriggerChangedCost(TQCostType type, string? typeValue = null) => onChangedCost?.Invoke(type, typeValue);

    public void OnPurchasedProduct(ITQProduct product) => onPurchasedProduct?.Invoke(product);
}
