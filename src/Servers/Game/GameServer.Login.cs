namespace Servers;

public sealed partial class GameServer
{
    /// The server's name, by which clients find their relay.
    public string ServerInfo { get; init; } = "morvale.asia";

    /// Who vouches for players that sign in. None: there are only guests.
    public IIdentity? Identity { get; init; }

    /// Reads what a first login needs, so that the player needn't wait for it. Nothing is stored.
    internal void WarmUp() => Store.Together(() =>
    {
        var now = Clock.GetUtcNow();
        var turn = new Turn(this, ServerJson.Read<PlayerData>(ServerJson.Write(NewPlayer("", now))), default, now);
        turn.BeginDay();
        return ServerJson.Write<object>(turn.Finish(Tell(turn, true, 0)));
    });

    void AddLogin()
    {
        Add<RequestLoginGuest, ResponseLogin>(static (turn, asked) => Login(turn, asked.language));
        Add<RequestLoginFirebase, ResponseLogin>(static (turn, asked) => Login(turn, asked.language));
    }

    /// Once it is known who he is.
    static ResponseLogin Login(Turn turn, int language)
    {
        bool isDayChanged = turn.BeginDay();
        turn.SettleStamina();
        turn.Account.lastLoginTime = turn.Time;
        turn.Accounts.Save(turn.Account);
        return Tell(turn, isDayChanged, language);
    }

    /// All that the player has.
    static ResponseLogin Tell(Turn turn, bool isDayChanged, int language)
    {
        var player = turn.Player;
        var missions = turn.Tables.All<MissionJsonData>();
        return new()
        {
            body = new()
            {
                serverInfo = turn.Server.ServerInfo, publicId = player.publicId, nickname = player.nickname, isDayChanged = isDayChanged,
                currency = player.currency, stamina = player.stamina, multiStamina = player.multiStamina, challengeStamina = player.challengeStamina,
                multiPlayRankings = player.rankings, characters = player.characters, skillCards = player.skillCards, skillCardDeck = player.deck,
                skillCardDeckPresets = player.presets, passiveStats = turn.Server.Stats(player), currentCampaign = player.campaign,
                shopProducts = player.products, passInfos = player.passes, mails = player.mails.FindAll(mail => !mail.hasExpireTime || mail.expireTime > turn.Time),
                alwaysMissions = [.. missions.Where(mission => mission.missionType != Turn.Event).Select(turn.Mission)],
                itemDetails = turn.Rewarded(new RewardedBodyBase()).itemDetails, loginInfo = player.loginInfo,
                announcements = turn.Server.Rules.Announcements(turn.Time, language),
                emblems = player.emblems, gears = player.gears, rotationResetCount = player.rotation, inventory = player.inventory,
                challenges = player.challenges, gameEvents = [.. turn.Server.Rules.Events.Where(one => one.Holds(turn.Time)).Select(one => Tell(turn, one))]
            }
        };
    }

    static EntityGameEvent Tell(Turn turn, GameEvent one)
    {
        var span = one.At(turn.Time)!.Value;
        return new()
        {
            id = one.id, startDate = span.Start, endDate = span.End, eventType = Enum.Parse<EntityGameEvent.GameEventType>(one.type),
            eventData = ServerJson.Write(turn.Missions(one))
        };
    }
}
