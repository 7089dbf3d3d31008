using System.Globalization;
using Shared;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// How a shared night went. Waits: how often a member stood still because nothing came from the master, and for how many seconds at most.
sealed record RoomResult(bool Won, float Seconds, long Kills, List<string> Lost, int Waits, float LongestWait, List<string> Differences, List<string> Errors);

/// One night of several scripted players, each with a plan, over real servers.
sealed class RoomNight(int ward, string[] plans, int seed, int every, LineQuality? line = null)
{
    /// Seconds of a frame.
    const double Frame = 0.04;

    static readonly string[] names = ["Ann", "Bob", "Cat", "Dan"];

    /// What somebody brings along who does not think of rooms.
    static readonly int[] cards = [2, 8, 20, 22];

    readonly BoardWatch watch = new();
    readonly List<Guest> guests = [];

    /// Pictures of what the last member sees, if anybody wants them.
    public Album? Album { get; set; }

    /// The level of everybody's cards, and what the lab gave them meanwhile. 0: beginners.
    public int Grown { get; set; }
    public TQLanguageType Language { get; set; } = TQLanguageType.EN;

    public RoomResult Play()
    {
        using var house = new SharedWard();
        for (int i = 0; i < plans.Length; i++)
        {
            var card = i == plans.Length - 1 ? Album : null;
            var habit = Array.Find(Habit.Of(Grown > 0 ? cards : []), habit => habit.Name == plans[i]);
            guests.Add(new(house.Enter(names[i], line, card?.Graphics, Language), habit != null ? new Habitual(habit) : Plan.Of(plans[i]), seed * names.Length + i));
        }
        var first = house.Members[0];
        house.Gather(ward, first, [.. house.Members.Skip(1)]);
        if (Grown > 0)
        {
            SharedWard.Until("Not all know each other.", () => house.Members.All(member => member.Room.Relay.Players.Count == plans.Length), house.Members);
            foreach (var member in house.Members) member.Do(() => Grow(member.Room.Relay));
        }
        first.Do(first.Room.StartGame);
        SharedWard.Until("The night does not begin.", () => house.AllPlay, house.Members);
        var (lost, seconds, kills, through, told) = (new List<string>(), float.NegativeInfinity, 0L, 0, 0f);
        while (first.App.Scene.Name != "TQMainScene")
        {
            foreach (var guest in guests) Move(guest, seconds);
            if (first.Ask(static () => MultiPlayBattleHandler.Instance) is not { battle: { Enemy: { } enemy } battle } handler) continue;
            (seconds, kills) = (battle.GetFloatPassedTime(), first.Room.multiPlayRecord?.bossKillCount ?? kills);
            if (enemy.goalCount > through)
            {
                through = enemy.goalCount;
                lost.Add(Name(handler.runModeDirectingLoc!.Value));
            }
            if (every > 0 && seconds >= told)
            {
                told += every;
                Console.WriteLine(Line(first, battle, kills));
            }
            watch.Look(guests, (float)Frame);
        }
        lost.AddRange(guests.Where(guest => guest.Fallen != null).Select(guest => Name(guest.Fallen!.Value.Bed)));
        bool won = first.Ask(static () => TQRootV2.Instance.player.mainSceneEvent.battleResultParam)?.resultType.IsWin() == true;
        return new(won, seconds, kills, lost, watch.Waits, watch.LongestWait, watch.Differences, [.. house.Members.SelectMany(member => member.Errors)]);
    }

    /// On each machine, as if the servers had said so: they know nobody's cards here.
    void Grow(RelayClient relay)
    {
        foreach (var player in relay.Players)
        {
            (player.Properties[MemberProperty.Cards], player.Properties[MemberProperty.CardLevels]) = (string.Join('|', cards), string.Join('|', cards.Select(_ => Grown)));
            (player.Properties[nameof(BuffType.HP)], player.Properties[nameof(BuffType.ATK)], player.Properties[nameof(BuffType.ATKSPD)]) = (0.03f * Grown, 0.03f * Grown, 0.015f * Grown);
        }
    }

    void Move(Guest guest, float now)
    {
        bool isDue = Album != null && guest == guests[^1] && Album.Look(now, guest.Member.Ask(static () => BattleUIManager.Instance)?.pauseReasonLayer is { Active: true });
        guest.Member.App.Frame(Frame);
        if (isDue) Album!.Keep();
        guest.Member.Do(guest.Act);
    }

    string Line(WardMember first, MultiplayBattle battle, long kills) => first.Ask(() => string.Create(CultureInfo.InvariantCulture,
        $"{battle.GetFloatPassedTime(),5:0} s  {kills,3} beaten  {battle.Enemy!.unitManager.battleObjects.Count,2} here, level {battle.Enemy.unitManager.battleObjects.Values.Select(unit => unit.Level).DefaultIfEmpty().Max()}  ") +
        string.Join("  ", guests.Select(guest => battle.GetMultiBattlePlayer(guest.Member.Id) is { linkedBedObject: { } bed } side
            ? $"bed {bed.towerTemplate.level} door {side.linkedDoorObject.FirstOrDefault()?.towerTemplate.level} {side.GetLowHPTower()?.HPRate ?? 0:0%} towers {side.towerManager.battleObjects.Count} gold {side.playerGold}" : "-")));

    static string Name(MapNodeCoordinate place) => $"({place.x}, {place.y})";
}
