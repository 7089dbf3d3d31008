using System.Diagnostics;
using Engine;

namespace Dev;

/// Nights with their whole interface.
static class NightBench
{
    const int Rounds = 5;

    public static readonly (string, Action)[] Measures = [("a night with its interface", Whole)];

    /// Every round is the same, frame by frame: so a frame's median is free of what else the machine does.
    static void Whole()
    {
        var rounds = new List<List<(double Milliseconds, long Bytes, double At)>>();
        for (int i = 0; i <= Rounds; i++)
        {
            var watch = Stopwatch.StartNew();
            using var evening = new Evening("Night-1", new NoCard());
            var frames = new List<(double Milliseconds, long Bytes, double At)>();
            evening.Until(() =>
            {
                frames.Add((evening.App.Cost.Milliseconds, evening.App.Cost.Bytes, evening.App.Clock.Real));
                return evening.App.Only<PopupNightOver>() != null;
            });
            var person = evening.Person;
            Console.WriteLine($"{frames.Count} frames, {watch.Elapsed.TotalSeconds:0.00} s, built {person.Built}, upgraded {person.Upgraded}, sold {person.Sold}, resumed {person.Resumed}, {person.Battle!.Record.Checksum:x16}, {GC.GetTotalMemory(true) >> 20} MB");
            if (i > 0) rounds.Add(frames);
        }
        var all = Enumerable.Range(0, rounds.Min(round => round.Count)).Select(i => rounds.Select(round => round[i]).Order().ElementAt(Rounds / 2)).ToList();
        foreach (var frame in all.OrderByDescending(frame => frame.Milliseconds).Take(25)) Console.WriteLine($"{frame.At:0.00}: {frame.Milliseconds:0.00} ms {frame.Bytes} bytes");
        Console.WriteLine($"median {all.Select(frame => frame.Milliseconds).Order().ElementAt(all.Count / 2):0.000}");
        foreach (var group in all.GroupBy(frame => frame.Bytes).OrderByDescending(group => group.Count()).Take(8)) Console.WriteLine($"{group.Count()} frames of {group.Key} bytes");
    }
}
