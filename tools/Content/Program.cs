/*
 * The words before the first option choose the command, and the options set where content and
 * results lie. The exit code is 0 when all went well, 1 for faults in the content and 2 for a
 * command that is not understood.
 */
using System.Diagnostics;
using Content;

// Options therefore come after the words: with '--out x build' no words are left, and the help
// appears.
string[] words = [.. args.TakeWhile(word => !word.StartsWith("--"))];
string content = Option("--content", "content"), results = Option("--out", Path.Combine("artifacts", "content"));

try
{
    switch (words)
    {
        case ["build" or "check"]:
            var watch = Stopwatch.StartNew();
            var report = new Report();
            Builder.Build(content, results, report);
            // Equal faults are printed once, and sorting makes the output independent of the order
            // in which they were reported.
            foreach (var fault in report.Faults.Distinct().OrderBy(one => one.File, StringComparer.Ordinal).ThenBy(one => one.Line))
                Console.Error.WriteLine(fault);
            if (words[0] == "check") Console.WriteLine($"{(report.Faults.Count == 0 ? "All is well" : "Faulty")} after {watch.Elapsed.TotalSeconds:0.0} s.");
            return report.Faults.Count == 0 ? 0 : 1;
        case ["sheet", var target, .. var names] when names.Length > 0:
            Sheet.Draw(Path.Combine(content, "art"), target, names);
            return 0;
        case ["sounds", var target, .. var names] when names.Length > 0:
            Content.Sounds.SoundSheet.Draw(Path.Combine(results, "sounds"), target, names);
            return 0;
        default:
            Console.WriteLine("""
                content build                   makes what the game loads, as far as it changed
                content check                   the same, and says when all is well
                content sheet OUT.png NAME...   draws them large, at game size and small: "door", "door:lv=2", "monster_*"
                content sounds OUT.png NAME...  draws and measures built sounds: "WOODEN_HIT", "ENEMY_*"
                   --content DIR                the texts: content
                   --out DIR                    the results: artifacts/content
                """);
            // A bare call asks for help and succeeds; wrong words, or a sheet without names, show
            // the same help but fail.
            return words.Length == 0 ? 0 : 2;
    }
}
catch (FaultException fault)
{
    // Printed in the same form as the collected faults.
    Console.Error.WriteLine(new Report.Fault(fault.File, fault.Line, fault.Message));
    return 1;
}

string Option(string name, string otherwise)
{
    int at = Array.IndexOf(args, name);
    // A name that is missing, or stands last with no value after it, gives the default.
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : otherwise;
}
