using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Dev;

/// `./dev battle`: fights without a window, and tells how it went.
static class BattleCommand
{
    static readonly string[] players = ["idle", "doors", "random", "good", "careful"];

    public static int Run(string[] arguments)
    {
        string Option(string name, string otherwise) =>
            Array.IndexOf(arguments, name) is >= 0 and var at && at + 1 < arguments.Length ? arguments[at + 1] : otherwise;

        int[] stages = Option("--stage", "") is { Length: > 0 } one ? [int.Parse(one)] : AllNights();
        bool isCall = Option("--call", "") != "";
        if (isCall) stages = Option("--call", "") is "all" ? [1, 2, 3] : [int.Parse(Option("--call", ""))];
        string[] who = Option("--player", "") is { Length: > 0 } player ? [player] : players;
        int seed = int.Parse(Option("--seed", "1")), runs = int.Parse(Option("--runs", "1"));
        if (arguments.Contains("--coverage")) return Coverage.Run(stages, seed, int.Parse(Option("--runs", $"{Coverage.Enough}")));
        if (!isCall && runs == 1 && stages.Length == 1 && who.Length == 1) return Fight(stages[0], seed, who[0], Option("--log", ""), arguments.Contains("--json"), int.Parse(Option("--every", "0")));
        return Table(stages, who, seed, runs, isCall ? int.Parse(Option("--level", "1")) : 0);
    }

    static int[] AllNights()
    {
        using var simulation = new Simulation();
        return [.. Enumerable.Range(1, simulation.LastNight)];
    }

    static int Fight(int stage, int seed, string player, string log, bool json, int every)
    {
        using var simulation = new Simulation();
        var watch = Stopwatch.StartNew();
        List<string>? lines = null;
        var timeLine = every > 0 ? new TimeLine(every) : null;
        var outcome = simulation.Fight(stage, seed, player, battle =>
        {
            if (log != "") lines = battle.Record.Log ??= [];
            timeLine?.Watch(battle);
        });
        if (lines != null) File.WriteAllLines(log, lines);
        foreach (string error in simulation.Errors) Console.Error.WriteLine(error);
        if (json)
            Console.WriteLine(JsonSerializer.Serialize(new
            {
                result = outcome.Victory ? "victory" : "defeat", seconds = Math.Round(outcome.Seconds, 2), kills = outcome.Kills,
                checksum = outcome.Checksum, stage, seed, player, record = outcome.Record
            }, new JsonSerializerOptions { IncludeFields = true, WriteIndented = true }));
        else
            Console.WriteLine($"Night {stage}, seed {seed}, {player}: {(outcome.Victory ? "victory" : "defeat")} after {outcome.Seconds:0} s, " +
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
        foreach (var (error, count) in errors.OrderByDescending(pair => pair.Value).Take(20)) Console.Error.WriteLine($"{count} x {error}");
        return errors.IsEmpty ? 0 : 1;
    }
}
