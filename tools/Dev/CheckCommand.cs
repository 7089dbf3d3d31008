using System.Diagnostics;
using Content;

namespace Dev;

/// `./dev check`: builds the content as far as it changed, and names every fault with file and line.
static class CheckCommand
{
    public const string Source = "content", Results = "artifacts/content";

    public static int Run(string[] arguments)
    {
        var watch = Stopwatch.StartNew();
        if (!Build()) return 1;
        Console.WriteLine($"All is well after {watch.Elapsed.TotalSeconds:0.0} s.");
        return 0;
    }

    /// Quiet where nothing is wrong.
    public static bool Build()
    {
        var report = new Report();
        Builder.Build(Source, Results, report);
        foreach (var fault in report.Faults.Distinct().OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line))
            Console.Error.WriteLine(fault);
        return report.Faults.Count == 0;
    }
}
