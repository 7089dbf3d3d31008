using System.CommandLine;

namespace Dev;

/// `./dev bench`: a row a measure, with its budget behind it.
static class BenchCommand
{
    /// The names of their rows, with | between.
    static readonly (string Rows, Action Run)[] measures =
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
        var wanted = Array.FindAll(measures, measure => measure.Rows.Split('|').Any(row => row.Contains(word, StringComparison.OrdinalIgnoreCase)));
        if (wanted.Length == 0)
        {
            Console.Error.WriteLine($"No row contains '{word}'.");
            return 1;
        }
        Bench.Print("measure", "median", "budget");
        foreach (var (rows, run) in wanted) Bench.Run(rows, run, word);
        return 0;
    }
}
