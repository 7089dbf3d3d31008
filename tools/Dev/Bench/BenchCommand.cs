using System.CommandLine;

namespace Dev;

/// `./dev bench`: a row a measure, with its budget behind it.
static class BenchCommand
{
    static readonly (string Name, Action Run)[] measures =
    [
        .. NightBench.Measures, // first: it weighs the process
        .. CoreBench.Measures,
        .. DrawingBench.Measures,
        .. ListBench.Measures,
        .. StorageBench.Measures,
        .. ServerBench.Measures,
        .. HouseBench.Measures,
        .. StartBench.Measures,
        .. InterfaceBench.Measures,
        .. BattleBench.Measures,
        .. TextBench.Measures,
        .. PopupBench.Measures,
        .. LabelBench.Measures,
    ];

    public static Command Make()
    {
        var word = new Argument<string?>("WORD") { Description = "only rows that contain it", Arity = ArgumentArity.ZeroOrOne };
        var command = new Command("bench", "measures what the budgets name") { word };
        command.SetBuiltAction(line => Run(line.GetValue(word) ?? ""));
        return command;
    }

    static int Run(string word)
    {
        Bench.Row("measure", "median", "budget");
        foreach (var (name, run) in measures)
            if (name.Contains(word, StringComparison.OrdinalIgnoreCase)) run();
        return 0;
    }
}
