using System.Collections.Concurrent;
using System.CommandLine;
using System.CommandLine.Parsing;
using System.Globalization;

namespace Dev;

/// `./dev room`: several players share whole nights without a window, and it tells how these went.
static class RoomCommand
{
    public static Command Make()
    {
        var ward = new Argument<int>("WARD") { Description = "its number" };
        var players = new Option<int>("--players") { Description = "1 to 4", DefaultValueFactory = static _ => 3 };
        players.Validators.Add(static given =>
        {
            if (given.Tokens is [{ Value: not ("1" or "2" or "3" or "4") }]) given.AddError("A ward has 1 to 4 players.");
        });
        var plan = new Option<string[]>("--plan") { Description = "how they play; good,idle: the first so, all others so", CustomParser = ReadPlans, DefaultValueFactory = static _ => ["good"] };
        var seeds = new Option<int>("--seeds") { Description = "how many nights", DefaultValueFactory = static _ => 1 };
        var rooms = new Option<int>("--rooms") { Description = "how many of them at a time", DefaultValueFactory = static _ => Environment.ProcessorCount };
        var grown = new Option<int>("--grown") { Description = "1 to 5: the level of their cards, with some lab; else beginners" };
        var every = new Option<int>("--every") { Description = "says each so many seconds how it stands" };
        var late = new Option<LineQuality?>("--line") { Description = "over bad connections: 30-150 is how many milliseconds late", CustomParser = ReadLine };
        var picture = new Option<string?>("--picture") { Description = "FILE.png: what the last player of one night sees" };
        var at = new Option<float[]>("--at") { Description = "at which seconds: -5,60,wait", CustomParser = ReadSeconds, DefaultValueFactory = static _ => [-5, 60] };
        var size = new Option<(int Width, int Height)>("--size") { Description = "in pixels, or 720x1280", CustomParser = Shot.ReadSize, DefaultValueFactory = static _ => (720, 1280) };
        var language = new Option<TQLanguageType>("--language") { Description = "EN or KO", DefaultValueFactory = static _ => TQLanguageType.EN };
        var command = new Command("room", "several scripted players share nights, over real servers") { ward, players, plan, seeds, rooms, grown, every, late, picture, at, size, language };
        command.SetBuiltAction(line =>
        {
            string[] given = line.GetValue(plan)!, plans = [.. Enumerable.Range(0, line.GetValue(players)).Select(i => given[Math.Min(i, given.Length - 1)])];
            RoomNight Night(int seed) => new(line.GetValue(ward), plans, seed, line.GetValue(every), line.GetValue(late)) { Grown = line.GetValue(grown) };
            if (line.GetValue(picture) is not { } file) return Tell(line.GetValue(ward), plans, PlayAll(Night, line.GetValue(seeds), line.GetValue(rooms)));
            using var album = new Album(file, line.GetValue(size), line.GetValue(at)!);
            var seen = Night(1);
            (seen.Album, seen.Language) = (album, line.GetValue(language));
            return Tell(line.GetValue(ward), plans, [seen.Play()]);
        });
        return command;
    }

    static string[] ReadPlans(ArgumentResult given)
    {
        string[] plans = given.Tokens[0].Value.Split(',');
        string[] known = [.. BattleCommand.Players, .. Habit.Of([]).Select(static habit => habit.Name)];
        if (plans.Except(known).Any()) given.AddError($"They play like this: {string.Join(", ", known)}.");
        return plans;
    }

    static LineQuality? ReadLine(ArgumentResult given)
    {
        var quality = LineQuality.Of(given.Tokens[0].Value);
        if (quality == null) given.AddError("A line is as late as --line 30-150 says, in milliseconds.");
        return quality;
    }

    static float[] ReadSeconds(ArgumentResult given)
    {
        var seconds = new List<float>();
        foreach (string one in given.Tokens[0].Value.Split(','))
            if (one == "wait") seconds.Add(float.NaN);
            else if (float.TryParse(one, CultureInfo.InvariantCulture, out float second)) seconds.Add(second);
            else given.AddError($"'{one}' is no second.");
        return [.. seconds];
    }

    static List<RoomResult> PlayAll(Func<int, RoomNight> night, int seeds, int most)
    {
        var nights = new ConcurrentBag<RoomResult>();
        var waiting = new ConcurrentQueue<int>(Enumerable.Range(1, seeds));
        var rooms = Enumerable.Range(0, Math.Min(seeds, most)).Select(_ => new Thread(() =>
        {
            while (waiting.TryDequeue(out int seed)) nights.Add(night(seed).Play());
        })).ToList();
        rooms.ForEach(room => room.Start());
        rooms.ForEach(room => room.Join());
        return [.. nights.OrderBy(night => night.Seconds)];
    }

    /// The result is the exit code.
    static int Tell(int ward, string[] plans, List<RoomResult> nights)
    {
        var defeats = nights.FindAll(night => !night.Won);
        Console.WriteLine($"ward {ward}, {string.Join(", ", plans)}: {100.0 * (nights.Count - defeats.Count) / nights.Count:0}% of {nights.Count} won, median {Median(nights):0} s" +
            (defeats.Count > 0 ? $" (lost ones {defeats[0].Seconds:0} to {defeats[^1].Seconds:0}, median {Median(defeats):0} s)" : "") + $", {nights.Average(night => night.Kills):0} kills");
        Console.WriteLine("  got through at " + string.Join(", ", nights.SelectMany(night => night.Lost).CountBy(place => place).OrderByDescending(place => place.Value).Select(place => $"{place.Key} x{place.Value}")));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  waited for the master {nights.Sum(night => night.Waits)} times, at most {nights.Max(night => night.LongestWait):0.0} s; {nights.Sum(night => night.Differences.Count)} lasting differences between boards"));
        Count(Console.Out, nights.SelectMany(night => night.Differences));
        var errors = nights.SelectMany(night => night.Errors).ToArray();
        Count(Console.Error, errors.Select(error => error.Split('\n')[0]));
        return errors.Length == 0 ? 0 : 1;
    }

    static void Count(TextWriter to, IEnumerable<string> lines)
    {
        foreach (var (line, count) in lines.CountBy(line => line).OrderByDescending(pair => pair.Value).Take(10)) to.WriteLine($"  {count} x {line}");
    }

    static float Median(List<RoomResult> nights) => nights.Count > 0 ? nights[nights.Count / 2].Seconds : 0;
}
