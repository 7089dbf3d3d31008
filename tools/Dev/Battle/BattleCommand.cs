using System.Collections.Concurrent;
using System.CommandLine;
using System.Diagnostics;
using System.Text.Json;

namespace Dev;

/// `./dev battle`: fights without a window, and tells how it went.
static class BattleCommand
{
    static readonly string[] players = ["idle", "doors", "random", "good", "careful"];

    public static string[] Players => players;

    public static Command Make()
    {
        var stage = new Option<int?>("--stage") { Description = "one night; else all, or the first four for a newcomer or reader" };
        var call = new Option<string?>("--call") { Description = "a night call in place of a night, or all of them" }.AcceptOnlyFromAmong("1", "2", "3", "all");
        var level = new Option<int>("--level") { Description = "of the night call", DefaultValueFactory = static _ => 1 };
        var player = new Option<string?>("--player") { Description = "who plays; else each in turn, but no newcomer or reader" }.AcceptOnlyFromAmong([.. players, Newcomer.Name, Newcomer.Slow]);
        var seed = new Option<int>("--seed") { Description = "of the first run", DefaultValueFactory = static _ => 1 };
        var runs = new Option<int>("--runs") { Description = "how often, each time with the next seed", DefaultValueFactory = static _ => 1 };
        var every = new Option<int>("--every") { Description = "of a single fight: says each so many seconds how it stands" };
        var log = new Option<string>("--log") { Description = "of a single fight: a file for all that happens", DefaultValueFactory = static _ => "" };
        var json = new Option<bool>("--json") { Description = "of a single fight: its whole record" };
        var coverage = new Option<bool>("--coverage") { Description = "what of the rules the fights have touched" };
        var beds = new Option<bool>("--beds") { Description = "no fight: how fast roommates take the beds while the player only looks" };
        var command = new Command("battle", "fights without a window") { stage, call, level, player, seed, runs, every, log, json, coverage, beds };
        command.SetBuiltAction(line =>
        {
            var (calls, one, first, times) = (line.GetValue(call), line.GetValue(player), line.GetValue(seed), line.GetValue(runs));
            if (one is Newcomer.Name or Newcomer.Slow) return Newcomer.Run(one, line.GetValue(stage), first, times, line.GetValue(every));
            int[] stages = calls == "all" ? [1, 2, 3] : calls != null ? [int.Parse(calls)]
                : line.GetValue(stage) is { } only ? [only] : AllNights();
            if (line.GetValue(beds)) return BedRace.Run(stages, first, Math.Max(times, 10));
            if (line.GetValue(coverage)) return Coverage.Run(stages, first, Math.Max(times, Coverage.Enough));
            int callLevel = calls != null ? line.GetValue(level) : 0;
            if (one != null && times == 1 && stages.Length == 1)
                return Fight(stages[0], first, one, line.GetValue(log)!, line.GetValue(json), line.GetValue(every), callLevel);
            return Table(stages, one != null ? [one] : players, first, times, callLevel);
        });
        return command;
    }

    static int[] AllNights()
    {
        using var simulation = new Simulation();
        return [.. Enumerable.Range(1, simulation.LastNight)];
    }

    static int Fight(int stage, int seed, string player, string log, bool json, int every, int callLevel)
    {
        using var simulation = new Simulation { Level = callLevel };
        var watch = Stopwatch.StartNew();
        List<string>? lines = null;
        var timeLine = every > 0 ? new TimeLine(every) : null;
        var outcome = simulation.Fight(stage, seed, player, battle =>
        {
            if (log != "") lines = battle.Record.Log ??= [];
            timeLine?.Watch(battle);
        }, callLevel > 0);
        if (lines != null) File.WriteAllLines(log, lines);
        foreach (string error in simulation.Errors) Console.Error.WriteLine(error);
        if (json)
            Console.WriteLine(JsonSerializer.Serialize(new
            {
                result = outcome.Victory ? "victory" : "defeat", seconds = Math.Round(outcome.Seconds, 2), kills = outcome.Kills,
                checksum = outcome.Checksum, stage, seed, player, record = outcome.Record
            }, new JsonSerializerOptions { IncludeFields = true, WriteIndented = true }));
        else
            Console.WriteLine($"{(callLevel > 0 ? "Call" : "Night")} {stage}, seed {seed}, {player}: {(outcome.Victory ? "victory" : "defeat")} after {outcome.Seconds:0} s, " +
                $"{outcome.Kills} kills, checksum {outcome.Checksum}; {outcome.Seconds / watch.Elapsed.TotalSeconds:0} simulated seconds a second");
        return simulation.Errors.Count == 0 ? 0 : 1;
    }

    /// Of each stage, or challenge of that level, and player: the share won, how many of these by the clock, and the spread of lengths.
    static int Table(int[] stages, string[] who, int seed, int runs, int callLevel)
    {
        var jobs = new ConcurrentQueue<(int Stage, int Seed, string Player)>(
            from stage in stages from player in who from run in Enumerable.Range(seed, runs) select (stage, run, player));
        var outcomes = new ConcurrentBag<Outcome>();
        var errors = new ConcurrentDictionary<string, int>();
        var workers = Enumerable.Range(0, Math.Min(Environment.ProcessorCount, jobs.Count)).Select(_ => new Thread(() =>
        {
            using var simulation = new Simulation { Level = callLevel };
            while (jobs.TryDequeue(out var job)) outcomes.Add(simulation.Fight(job.Stage, job.Seed, job.Player, isCall: callLevel > 0));
            foreach (string error in simulation.Errors) errors.AddOrUpdate(error.Split('\n')[0], 1, (_, count) => count + 1);
        })).ToList();
        workers.ForEach(worker => worker.Start());
        workers.ForEach(worker => worker.Join());

        Console.WriteLine($"{"night",-7}{"player",-9}{"won",6}{"by time",9}{"shortest",10}{"median",8}{"longest",9}");
        foreach (var group in outcomes.GroupBy(one => (one.Stage, one.Player)).OrderBy(group => group.Key.Stage).ThenBy(group => Array.IndexOf(players, group.Key.Player)))
        {
            var lengths = group.Select(one => one.Seconds).Order().ToArray();
            int won = group.Count(one => one.Victory);
            Console.WriteLine($"{group.Key.Stage,-7}{group.Key.Player,-9}{100.0 * won / lengths.Length,5:0}%{(won == 0 ? 0 : 100.0 * group.Count(one => one.ByTime) / won),8:0}%" +
                $"{lengths[0],10:0}{lengths[lengths.Length / 2],8:0}{lengths[^1],9:0}" + (callLevel > 0 ? $"  ended in round {string.Join(' ', group.Select(one => one.Round).Order())}" : ""));
        }
        Console.WriteLine($"checksum of all {outcomes.Count}: {Sum(outcomes):x16}");
        foreach (var (error, count) in errors.OrderByDescending(pair => pair.Value).Take(20)) Console.Error.WriteLine($"{count} x {error}");
        return errors.IsEmpty ? 0 : 1;
    }

    /// The same as before when a change of the code changed no night.
    static ulong Sum(IEnumerable<Outcome> outcomes) => outcomes.Aggregate(0ul, static (sum, one) => sum + Convert.ToUInt64(one.Checksum, 16) * (ulong)(one.Stage * 1000 + one.Seed));
}
