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

    public static int Run(string[] arguments)
    {
        string word = arguments.FirstOrDefault() ?? "";
        Bench.Row("measure", "median", "budget");
        foreach (var (name, run) in measures)
            if (name.Contains(word, StringComparison.OrdinalIgnoreCase)) run();
        return 0;
    }
}
