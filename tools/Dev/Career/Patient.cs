using Servers;
using Shared;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Entities;
using TQ.ServerApis.Responses.Game;

namespace Dev;

/// Somebody who plays night after night, and what the real servers give him for it. He collects everything, and spends it on what he plays with.
sealed class Patient : TimeProvider, IDisposable
{
    /// Of the shop: a medicine box for gems.
    const int Box = 2;

    /// From one night to the next, for the results and the menus.
    static readonly TimeSpan menus = TimeSpan.FromSeconds(75), ready = TimeSpan.FromSeconds(40);

    /// What he would like to play with, best first.
    static readonly int[] liked = [18, 10, 9, 20, 24, 2, 4, 11, 22, 1, 17, 19, 3, 12, 21, 5, 13, 8, 7, 15, 14, 16, 6, 23];

    readonly Store store = new();
    readonly GameServer server;
    readonly string id;
    DateTimeOffset now = new(2030, 1, 1, 18, 0, 0, TimeSpan.Zero);

    public Patient(Tables tables, int seed)
    {
        server = new(tables, store, this, new Random(seed));
        id = server.Accounts.Create(now.ToUnixTimeMilliseconds()).id;
        LogIn();
    }

    public override DateTimeOffset GetUtcNow() => now;

    public void Dispose() => store.Dispose();

    public PlayerData Data { get; private set; } = null!;

    /// How often he came back to play, and how long he played in all.
    public int Sessions { get; private set; } = 1;
    public TimeSpan Played { get; private set; }

    public (int Id, int Level) Character => (Data.campaign.selectedCharacterId, Data.characters.Find(one => one.characterId == Data.campaign.selectedCharacterId)!.level);

    /// Cards and their levels.
    public (int Id, int Level)[] Deck =>
        [.. liked.Select(card => Data.skillCards.Find(one => one.cardId == card)).OfType<EntitySkillCard>().Where(card => card.level > 0).Take(Data.deck.slotCount).Select(card => (card.cardId, card.level))];

    public float Lab(int type) => (float)Data.passiveStats.Sum(stat => server.Tables.Find<PlayerPassiveStatJsonData>(row => row.statId == stat.statId && row.level == stat.level && row.statType == type)?.statValue ?? 0);

    /// What he owns: levels of all cards, of the lab, of patients.
    public int Cards => Data.skillCards.Sum(static card => card.level);
    public int LabLevels => Data.passiveStats.Sum(static stat => stat.level - 1);
    public int Patients => Data.characters.Sum(static one => one.level);

    /// Plays a night; how it ends, the battle decides. None when the server refuses.
    public bool Play(int night, Func<int, Outcome> fight)
    {
        // Whoever has no hearts left comes back when there are enough for an evening.
        while (Ask(new RequestCampaignStart(night)) is not ResponseCampaignStart) Wait(TimeSpan.FromHours(3));
        var start = (ResponseCampaignStart)last!;
        var outcome = fight(start.body.seed);
        Spend(ready + TimeSpan.FromSeconds(outcome.Seconds));
        Must(new RequestCampaignEnd(night, outcome.Victory ? 1 : 2, start.body.token, (int)outcome.Seconds, outcome.Record == null ? null : ServerJson.Element(outcome.Record)));
        Grow();
        Spend(menus);
        return outcome.Victory;
    }

    /// Goes on as if he had won.
    public void Skip(int night) => server.Do(id, turn =>
    {
        turn.Player.campaign.maxCampaignId = Math.Max(turn.Player.campaign.maxCampaignId, night);
        return new();
    });

    ResponseGame? last;

    void Wait(TimeSpan time)
    {
        now += time;
        Sessions++;
        LogIn();
    }

    void Spend(TimeSpan time) => (now, Played) = (now + time, Played + time);

    void LogIn()
    {
        Must(new RequestLoginGuest(id, 2));
        Grow();
    }

    /// Receives all that waits for him, and buys whatever he can pay.
    void Grow()
    {
        Ask(new RequestMailReceiveAll());
        Ask(new RequestMissionReceivePermanent());
        Ask(new RequestMissionReceiveDaily());
        while (Ask(new RequestPurchaseCost(Box, 1)) != null) { }
        Ask(new RequestSkillCardExpandSlot());
        for (bool grew = true; grew;)
        {
            grew = false;
            Look();
            // Whatever is new is unlocked; beyond that first what he plays with.
            var played = Deck.Select(static card => card.Id).ToHashSet();
            foreach (var card in Data.skillCards.Where(card => card.level == 0 || played.Contains(card.cardId)).OrderBy(static card => card.level).ToArray())
                grew |= Ask(new RequestSkillCardUpgrade(card.cardId)) != null;
            grew |= Ask(new RequestCharacterLevelUpgrade(Data.campaign.selectedCharacterId)) != null;
            if (Data.passiveStats.Where(static stat => stat.statId < 4).MinBy(static stat => stat.level) is { } stat)
                grew |= Ask(new RequestPassiveStatsUpgrade([stat.statId], [stat.level + 1])) != null;
            // What is left goes to the weakest of the others, one at a time.
            if (!grew) grew = Data.skillCards.Where(card => !played.Contains(card.cardId)).OrderBy(static card => card.level).ToArray().Any(card => Ask(new RequestSkillCardUpgrade(card.cardId)) != null);
        }
    }

    void Look() => server.Do(id, turn =>
    {
        Data = turn.Player;
        return new();
    });

    /// None when it was refused.
    ResponseGame? Ask<T>(Request<T> request) where T : ResponseGame
    {
        last = server.Answer(CallAttribute.Of(request.GetType()).Path, id, ServerJson.Body(request));
        return last.isSuccess ? last : null;
    }

    void Must<T>(Request<T> request) where T : ResponseGame
    {
        if (Ask(request) == null) throw new InvalidOperationException($"{request}: {last!.header.errorCode}");
    }
}
