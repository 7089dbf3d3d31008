namespace Servers;

public sealed partial class Turn
{
    /// Of each kind that are kept. A client reports the last one at its next visit, however late that is.
    const int KeptBattles = 30;

    /// Seconds: the client counts begun ones, and its clock need not start in the same moment.
    const int Tolerance = 2;

    public BattleData Begin(string kind, int id, int level = 0)
    {
        var battle = new BattleData
        {
            token = NewToken(), kind = kind, id = id, level = level, seed = Random.Next(), characterId = player.campaign.selectedCharacterId, startTime = Time,
            startTick = server.Clock.GetTimestamp()
        };
        player.battles.Add(battle);
        var same = player.battles.FindAll(one => one.kind == kind);
        if (same.Count > KeptBattles) player.battles.Remove(same.Find(one => one.isReported) ?? same[0]);
        return battle;
    }

    /// The player's own battle with that token. The client forgets what it tells of any other.
    public BattleData Battle(string token, string kind, int id, int level = 0) =>
        player.battles.Find(one => one.token == token && one.kind == kind && one.id == id && one.level == level) ?? throw new Refused("NO_SUCH_PLAYER_DATA");

    /// Seconds that a battle can have taken. The machine's date may have been set back meanwhile, and its other clock stands while it sleeps.
    public double SecondsSince(BattleData battle)
    {
        double ticked = battle.startTick == 0 ? 0 : server.Clock.GetElapsedTime(battle.startTick).TotalSeconds;
        return Math.Max(Math.Max(0, ticked), (Time - battle.startTime) / 1000.0);
    }

    /// Time doesn't pass faster for players. What was cut short while monsters still stayed away has less than none.
    public void CheckPlayTime(BattleData battle, int seconds)
    {
        if (seconds > SecondsSince(battle) + Tolerance) throw new Refused("NO_SUCH_PLAYER_DATA");
    }

    /// From now on the battle has an answer. What several of its rounds paid alike is shown as one.
    public T Answered<T>(BattleData battle, T body) where T : RewardedBodyBase
    {
        battle.isReported = true;
        EntityItemActionResult[] sums = [.. granted.GroupBy(static one => (one.itemId, one.itemTag))
            .Select(static same => new EntityItemActionResult { itemId = same.Key.itemId, itemTag = same.Key.itemTag, amount = same.Sum(static one => one.amount) })];
        granted.Clear();
        granted.AddRange(sums);
        battle.granted = [.. granted];
        return Rewarded(body);
    }

    /// The answer that the battle has, with what the player has now: a lost reply may come much later than others.
    public T AnsweredAgain<T>(BattleData battle, T body) where T : RewardedBodyBase
    {
        body.effectToPlayer = Holdings();
        body.itemDetails = battle.granted;
        return body;
    }

    /// What a reward holds beyond another one that was paid before.
    public void GrantRest(int whole, int paid, double factor = 1)
    {
        var before = Tables.All<RewardJsonData>().Where(line => line.id == paid).ToLookup(line => line.itemId, line => line.itemCount);
        foreach (var line in Tables.All<RewardJsonData>().Where(line => line.id == whole))
        {
            int rest = line.itemCount - before[line.itemId].Sum();
            GrantItem(line.itemId, IsCounted(line.itemId) ? (long)Math.Round(rest * factor) : rest, (ItemTag)line.itemTag);
        }
    }
}
