namespace Servers;

public sealed partial class Turn
{
    /// Records that changed, of the player or of the tables, for the reply.
    readonly HashSet<object> touched = new(ReferenceEqualityComparer.Instance);

    /// Marks a record as changed, so that the reply holds it: a currency, a stamina, a character, a card, a pass, an emblem, an
    /// inventory entry or a product of the player, or a row of a mission.
    public void Touch(object record) => touched.Add(record);

    /// Fills in all that this turn changed until now, and what it granted.
    public T Rewarded<T>(T body) where T : RewardedBodyBase
    {
        body.effectToPlayer = new()
        {
            currency = Changed(player.currency), stamina = Changed(player.stamina), multiStamina = Changed(player.multiStamina),
            challengeStamina = Changed(player.challengeStamina), inventory = Changed(player.inventory), characters = Changed(player.characters),
            passInfos = Changed(player.passes), skillCards = Changed(player.skillCards), emblems = Changed(player.emblems)
        };
        body.itemDetails = [.. granted];
        return body;
    }

    /// All that the player has now, for an answer that is told again.
    public RewardedBodyBase.EntityEffectToPlayer Holdings()
    {
        SettleStamina();
        return new()
        {
            currency = player.currency, stamina = player.stamina, multiStamina = player.multiStamina, challengeStamina = player.challengeStamina,
            inventory = player.inventory, characters = player.characters, passInfos = player.passes, skillCards = player.skillCards, emblems = player.emblems
        };
    }

    /// Watching an advertisement begins: it may be used once.
    public void ArmAd(string kind) => player.armedAds.Add(kind);

    /// Whoever has the pass need not watch any.
    public void UseAd(string kind)
    {
        if (!player.armedAds.Remove(kind) && !HasPass(PassType.SkipAd)) throw new Refused("NOT_AVAILABLE_ADS");
        Count("AD");
    }

    public void SendMail(EntityMail mail)
    {
        mail.mailId = NewId();
        mail.createdTime = Time;
        player.mails.Add(mail);
        player.hasUnseenMail = true;
    }

    /// One of the letters that the game has words for. 0: without a reward.
    public static EntityMail Letter(string kind, int reward) => new()
    {
        titleTemplate = $"LETTER_{kind}", contentTemplate = $"LETTER_{kind}_TEXT", senderName = "Morvale", hasReward = reward != 0, rewardId = reward
    };

    /// He did not ask, and gets no reply for this turn: the next one makes up for it.
    public void Owe() => player.untoldMissions = [.. player.untoldMissions.Union(touched.OfType<MissionJsonData>().Select(static one => one.missionId))];

    /// The reply with all that goes along with any.
    internal ResponseGame Finish(ResponseGame reply)
    {
        reply.header.result = ResponseGameHeader.Result.Success;
        reply.header.serverTimestamp = Time;
        reply.reservedMaintenance = server.Maintenance.Reserved(Time);
        reply.isMailReceived = player.hasUnseenMail;
        if (player.untoldMissions.Count > 0) touched.UnionWith(Tables.All<MissionJsonData>().Where(one => player.untoldMissions.Contains(one.missionId)));
        player.untoldMissions.Clear();
        var missions = touched.OfType<MissionJsonData>().ToArray();
        if (missions.Any(one => one.missionType != Event)) reply.updatedMissions = [.. missions.Where(one => one.missionType != Event).Select(Mission)];
        if (missions.Any(one => one.missionType == Event))
            reply.updatedGameEventMissions = [.. server.Rules.Events.Where(one => one.Holds(Time)).SelectMany(Missions).Where(state => missions.Any(one => one.missionId == state.missionId))];
        reply.updatedShopProducts = Changed(player.products);
        return reply;
    }

    T? Changed<T>(T record) where T : class => touched.Contains(record) ? record : null;

    List<T>? Changed<T>(List<T> all) where T : class => all.Exists(touched.Contains) ? all.FindAll(touched.Contains) : null;
}
