using System.Diagnostics;
using Engine;

namespace Dev;

/// `./dev explore [--rich] [--presses 1000] [--tell]`: presses everything in the lobby.
static class ExploreCommand
{
    public static int Run(string[] arguments)
    {
        int at = Array.IndexOf(arguments, "--presses"), most = at >= 0 && at + 1 < arguments.Length ? int.Parse(arguments[at + 1]) : 5000;
        var watch = Stopwatch.StartNew();
        Explorer? explorer = null;
        using var stage = new LobbyStage((level, text) => { if (level != LogLevel.Info) explorer?.Hear(text); });
        if (arguments.Contains("--rich")) stage.GrowRich();
        explorer = new(stage, arguments.Contains("--tell") ? Console.WriteLine : null);
        explorer.Run(most);
        foreach (string fault in explorer.Faults) Console.Error.WriteLine(fault);
        if (arguments.Contains("--tell")) foreach (string one in explorer.Left) Console.WriteLine("left: " + one);
        if (arguments.Contains("--tell")) Console.WriteLine("Popups: " + string.Join(' ', explorer.Popups.Order()));
        Console.WriteLine($"{explorer.Presses} presses, {explorer.Popups.Count} popups, {explorer.Faults.Count} faults in {watch.Elapsed.TotalSeconds:0.0} s.");
        return explorer.Faults.Count == 0 ? 0 : 1;
    }
}
