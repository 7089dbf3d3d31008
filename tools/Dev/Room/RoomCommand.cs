using System.Collections.Concurrent;
using System.Globalization;

namespace Dev;

/// `./dev room`: several players share whole nights without a window, and it tells how these went.
static class RoomCommand
{
    public static int Run(string[] arguments)
    {
        string Option(string name, string otherwise) =>
            Array.IndexOf(arguments, name) is >= 0 and var at && at + 1 < arguments.Length ? arguments[at + 1] : otherwise;

        if (arguments.Length == 0 || !int.TryParse(arguments[0], out int ward))
        {
            Console.Error.WriteLine("Which ward? ./dev room WARD");
            return 2;
        }
        int players = int.Parse(Option("--players", "3")), seeds = int.Parse(Option("--seeds", "1")), every = int.Parse(Option("--every", "0"));
        string plan = Option("--plan", "good"), line = Option("--line", "");
        string[] plans = [.. Enumerable.Range(0, players).Select(i => plan.Split(',') is var each && i < each.Length ? each[i] : each[^1])];
        var quality = LineQuality.Of(line);
        if (line != "" && quality == null)
        {
            Console.Error.WriteLine("A line is as late as --line 30-150 says, in milliseconds.");
            return 2;
        }
        if (Option("--picture", "") is { Length: > 0 } file)
        {
            int[] size = [.. Option("--size", "720x1280").Split('x').Select(int.Parse)];
            float[] seconds = [.. Option("--at", "-5,60").Split(',').Select(static one => one == "wait" ? float.NaN : float.Parse(one, CultureInfo.InvariantCulture))];
            using var album = new Album(file, (size[0], size[1]), seconds);
            return Tell(ward, plan, players, [new RoomNight(ward, plans, 1, every, quality) { Album = album, Language = Enum.Parse<TQLanguageType>(Option("--language", "EN")) }.Play()]);
        }
        var nights = new ConcurrentBag<RoomResult>();
        var waiting = new ConcurrentQueue<int>(Enumerable.Range(1, seeds));
        var rooms = Enumerable.Range(0, Math.Min(seeds, int.Parse(Option("--rooms", $"{Environment.ProcessorCount}")))).Select(_ => new Thread(() =>
        {
            while (waiting.TryDequeue(out int seed)) nights.Add(new RoomNight(ward, plans, seed, every, quality).Play());
        })).ToList();
        rooms.ForEach(room => room.Start());
        rooms.ForEach(room => room.Join());
        return Tell(ward, plan, players, [.. nights.OrderBy(night => night.Seconds)]);
    }

    /// The result is the exit code.
    static int Tell(int ward, string plan, int players, List<RoomResult> nights)
    {
        var defeats = nights.FindAll(night => !night.Won);
        Console.WriteLine($"ward {ward}, {players} x {plan}: {100.0 * (nights.Count - defeats.Count) / nights.Count:0}% of {nights.Count} won, median {Median(nights):0} s" +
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
