using System.Diagnostics;

namespace Dev;

/// Measures one thing and prints it beside its budget.
static class Bench
{
    /// What the rows of the measure that runs are called, and what must be in those that are shown.
    static string[] rows = [];
    static string wanted = "";

    /// Runs a measure for those of its rows that contain the word.
    public static void Run(string names, Action measure, string word)
    {
        (rows, wanted) = (names.Split('|'), word);
        measure();
    }

    /// The median of several rounds: time of one run in microseconds, and bytes allocated in it. The warm-up lasts until the
    /// compiler has optimised what runs often.
    public static (double Microseconds, double Bytes) Measure(Action run, int runs = 100, int rounds = 15)
    {
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < 0.5;) run();
        var times = new double[rounds];
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int round = 0; round < rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < runs; i++) run();
            times[round] = Stopwatch.GetElapsedTime(start).TotalMicroseconds / runs;
        }
        double bytes = (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)(runs * rounds);
        Array.Sort(times);
        return (times[rounds / 2], bytes);
    }

    public static void Row(string what, string measured, string budget = "")
    {
        if (!rows.Contains(what)) throw new InvalidOperationException($"No measure names the row '{what}': nobody would find it.");
        if (what.Contains(wanted, StringComparison.OrdinalIgnoreCase)) Print(what, measured, budget);
    }

    public static void Print(string what, string measured, string budget) => Console.WriteLine($"{what,-58} {measured,-34} {budget}");

    public static void Row(string what, (double Microseconds, double Bytes) measured, string budget = "") =>
        Row(what, $"{Time(measured.Microseconds)}, {measured.Bytes:0} bytes", budget);

    static string Time(double microseconds) => microseconds < 1000 ? $"{microseconds:0.0} µs" : $"{microseconds / 1000:0.00} ms";
}
