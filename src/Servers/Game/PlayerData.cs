namespace Servers;

/// All that is stored of a player, as the client is told of it, and what the client need not know.
public sealed partial class PlayerData
{
    public string accountId = "", publicId = "", nickname = "";
    public long createdTime, nicknameLockTime;

    public EntityCurrency currency = new();
    public EntityStamina stamina = new();
    public EntityMultiStamina multiStamina = new();
    public EntityChallengeStamina challengeStamina = new();
    public EntityCampaign campaign = new();
    public EntityLoginInfo loginInfo = new();
    public EntityRotationResetCount rotation = new();
    public EntitySkillCardDeck deck = new();

    public List<EntityCharacter> characters = [];
    public List<EntitySkillCard> skillCards = [];
    public List<EntitySkillCardDeckPreset> presets = [];
    public List<EntityPassiveStat> passiveStats = [];
    public List<EntityInventory> inventory = [];
    public List<EntityPassInfo> passes = [];
    public List<EntityEmblem> emblems = [];
    public List<EntityGear> gears = [];
    public List<EntityChallenge> challenges = [];
    public List<EntityPlayerMultiplayRanking> rankings = [];
    public List<EntityMail> mails = [];
    public List<EntityShopProduct> products = [];

    /// By mission, without what their counters say: the steps whose reward was received.
    public Dictionary<string, int> receivedSteps = [];

    /// By mission, the day of the last of them.
    public Dictionary<string, int> receivedDays = [];

    /// What the player did, and how often. Missions and products ask for it.
    public Dictionary<string, Counter> counters = [];

    /// Advertisements that were announced and not used yet.
    public HashSet<string> armedAds = [];

    /// Battles that were begun and not reported, and those whose report may come again.
    public List<BattleData> battles = [];

    /// Mail came that the client did not fetch.
    public bool hasUnseenMail;

    /// Missions that went on while another told of a common night. The next reply tells them.
    public List<string> untoldMissions = [];

    /// Of the last login, in days since 1970.
    public int lastDay;

    /// Numbers for mails, emblems and whatever else needs one.
    public long lastId;

    /// Events that the player came to, and which of their times his missions count for.
    public Dictionary<string, long> events = [];

    /// How often something was done, or the highest value that was reached.
    public sealed class Counter
    {
        public long total, today, thisWeek;

        /// Of the last change: in days, and in milliseconds since 1970.
        public int day;
        public long time;

        public long Today(int now) => now == day ? today : 0;

        public long ThisWeek(int now) => WeekOf(now) == WeekOf(day) ? thisWeek : 0;

        public void Add(long by, int now) => Set(total + by, Today(now) + by, ThisWeek(now) + by, now);

        public void Reach(long value, int now) => Set(Math.Max(total, value), Math.Max(Today(now), value), Math.Max(ThisWeek(now), value), now);

        void Set(long total, long today, long thisWeek, int day) => (this.total, this.today, this.thisWeek, this.day) = (total, today, thisWeek, day);
    }

    /// Weeks begin on Monday. The first day of 1970 was a Thursday.
    public static int WeekOf(int day) => (day + 3) / 7;
}

/// A battle from its start until nobody can ask for it any more.
public sealed partial class BattleData
{
    public string token = "";

    /// "campaign", "challenge" or "room".
    public string kind = "";
    public int id, level, characterId, seed;
    public long startTime;

    /// Of a clock that nobody sets, and which begins anew with the machine. 0: not known.
    public long startTick;
    public bool isReported, isMultiplied;

    /// What the report said.
    public int result;

    /// By kind of help: how often it may still be used.
    public Dictionary<int, int> usesLeft = [];
}
