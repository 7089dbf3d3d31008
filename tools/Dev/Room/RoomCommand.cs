using System.Collections.Concurrent;
using System.CommandLine;
using System.Globalization;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// `./dev room`: several players share whole nights without a window, and it tells how these went.
static class RoomCommand
{
    /// Seconds of a frame.
    const double Frame = 0.04;

    static readonly string[] names = ["Ann", "Bob", "Cat", "Dan"];

    sealed record Night(bool Won, float Seconds, long Kills, List<string> Lost, List<string> Errors);

    public static Command Make()
    {
        var ward = new Argument<int>("WARD") { Description = "its number" };
        var players = new Option<int>("--players") { Description = "1 to 4", DefaultValueFactory = static _ => 3 };
        players.Validators.Add(static given =>
        {
            if (given.Tokens is [{ Value: not ("1" or "2" or "3" or "4") }]) given.AddError("A ward has 1 to 4 players.");
        });
        var plan = new Option<string>("--plan") { Description = "how all of them play", DefaultValueFactory = static _ => "good" }.AcceptOnlyFromAmong(BattleCommand.Players);
        var seeds = new Option<int>("--seeds") { Description = "how many nights", DefaultValueFactory = static _ => 1 };
        var rooms = new Option<int>("--rooms") { Description = "how many of them at a time", DefaultValueFactory = static _ => Environment.ProcessorCount };
        var every = new Option<int>("--every") { Description = "says each so many seconds how it stands" };
        var command = new Command("room", "several scripted players share nights, over real servers") { ward, players, plan, seeds, rooms, every };
        command.SetBuiltAction(line => Run(line.GetValue(ward), line.GetValue(players), line.GetValue(plan)!, line.GetValue(seeds), line.GetValue(rooms), line.GetValue(every)));
        return command;
    }

    static int Run(int ward, int players, string plan, int seeds, int most, int every)
    {
        var nights = new ConcurrentBag<Night>();
        var waiting = new ConcurrentQueue<int>(Enumerable.Range(1, seeds));
        var rooms = Enumerable.Range(0, Math.Min(seeds, most)).Select(_ => new Thread(() =>
        {
            while (waiting.TryDequeue(out int seed)) nights.Add(Play(ward, players, plan, seed, every));
        })).ToList();
        rooms.ForEach(room => room.Start());
        rooms.ForEach(room => room.Join());
        Tell(ward, players, plan, [.. nights.OrderBy(night => night.Seconds)]);
        return nights.All(night => night.Errors.Count == 0) ? 0 : 1;
    }

    static Night Play(int ward, int players, string plan, int seed, int every)
    {
        using var house = new SharedWard();
        var guests = names[..players].Select((name, i) => new Guest(house.Enter(name), Plan.Of(plan), seed * names.Length + i)).ToList();
        var first = house.Members[0];
        house.Gather(ward, first, [.. house.Members.Skip(1)]);
        first.Do(first.Room.StartGame);
        SharedWard.Until("The night does not begin.", () => house.AllPlay, house.Members);
        var (lost, seconds, kills, through, told) = (new List<string>(), 0f, 0L, 0, 0f);
        while (first.App.Scene.Name != "TQMainScene")
        {
            foreach (var guest in guests)
            {
                guest.Member.App.Frame(Frame);
                guest.Member.Do(guest.Act);
            }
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
                Console.WriteLine(Line(first, battle, guests, kills));
            }
        }
        lost.AddRange(guests.Where(guest => guest.Fallen != null).Select(guest => Name(guest.Fallen!.Value.Bed)));
        bool won = first.Ask(static () => TQRootV2.Instance.player.mainSceneEvent.battleResultParam)?.resultType.IsWin() == true;
        return new(won, seconds, kills, lost, [.. house.Members.SelectMany(member => member.Errors)]);
    }

    static string Line(WardMember first, MultiplayBattle battle, List<Guest> guests, long kills) => first.Ask(() => string.Create(CultureInfo.InvariantCulture,
        $"{battle.GetFloatPassedTime(),5:0} s  {kills,3} beaten  {battle.Enemy!.unitManager.battleObjects.Count,2} here, level {battle.Enemy.unitManager.battleObjects.Values.Select(unit => unit.Level).DefaultIfEmpty().Max()}  ") +
        string.Join("  ", guests.Select(guest => battle.GetMultiBattlePlayer(guest.Member.Id) is { linkedBedObject: { } bed } side
            ? $"bed {bed.towerTemplate.level} door {side.linkedDoorObject.FirstOrDefault()?.towerTemplate.level} {side.GetLowHPTower()?.HPRate ?? 0:0%} towers {side.towerManager.battleObjects.Count} gold {side.playerGold}" : "-")));

    static void Tell(int ward, int players, string plan, List<Night> nights)
    {
        var defeats = nights.FindAll(night => !night.Won);
        Console.WriteLine($"ward {ward}, {players} x {plan}: {100.0 * (nights.Count - defeats.Count) / nights.Count:0}% of {nights.Count} won, median {Median(nights):0} s" +
            (defeats.Count > 0 ? $" (lost ones {defeats[0].Seconds:0} to {defeats[^1].Seconds:0}, median {Median(defeats):0} s)" : "") + $", {nights.Average(night => night.Kills):0} kills");
        Console.WriteLine("  got through at " + string.Join(", ", nights.SelectMany(night => night.Lost).CountBy(place => place).OrderByDescending(place => place.Value).Select(place => $"{place.Key} x{place.Value}")));
        foreach (var (error, count) in nights.SelectMany(night => night.Errors).CountBy(error => error.Split('\n')[0]).OrderByDescending(pair => pair.Value).Take(10))
            Console.Error.WriteLine($"  {count} x {error}");
    }

    static string Name(MapNodeCoordinate place) => $"({place.x}, {place.y})";

    static float Median(List<Night> nights) => nights.Count > 0 ? nights[nights.Count / 2].Seconds : 0;
}
