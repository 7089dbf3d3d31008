using System.CommandLine;
using System.Diagnostics;
using Content;
using Engine;
using Morvale.Debugging;

namespace Dev;

/// `./dev check`: builds the content as far as it changed, and names every fault with file and line.
static class CheckCommand
{
    public const string Source = "content", Results = "artifacts/content";

    public static Command Make()
    {
        var command = new Command("check", "builds the content and names every fault with file and line");
        command.SetAction(static _ => Run());
        return command;
    }

    /// What a command shows is what is written: it begins with the content as it is now.
    public static void SetBuiltAction(this Command command, Func<ParseResult, int> run) =>
        command.SetAction(line => Directory.Exists(Source) && !Build() ? 1 : run(line));

    static int Run()
    {
        var watch = Stopwatch.StartNew();
        if (!Build() || !Fits()) return 1;
        var tables = TableRecipe.Read(Source, new Report());
        foreach (var row in tables.Chunk(4)) Console.WriteLine(string.Concat(row.Select(table => $"{table.Key} {table.Value.Entries.Count}".PadRight(34))).TrimEnd());
        Console.WriteLine($"{tables.Count} tables, {tables.Values.Sum(table => table.Entries.Count)} rows. All is well after {watch.Elapsed.TotalSeconds:0.0} s.");
        return 0;
    }

    /// The workshop's own pages, and notices, which show their first lines until they are unfolded.
    static readonly string[] unfit = ["gallery/", "samples/", "desk/notice.xml"];

    /// Tall as it opens on an ordinary screen, and the smallest wide one.
    static readonly (int Width, int Height)[] windows = [(540, 960), (1280, 720)];

    /// In no language and window is a text of a screen cut off or as pale as its plate, nor a row too full.
    static bool Fits()
    {
        var faults = new SortedSet<string>(StringComparer.Ordinal);
        var contrast = new ContrastRule(new PlateColours(Results).Of);
        var ways = from window in windows from language in new[] { TQLanguageType.EN, TQLanguageType.KO } select (window, language);
        Parallel.ForEach(ways, way =>
        {
            var ((width, height), language) = way;
            using var app = new App(new() { Content = Results, Graphics = new NoCard(width, height) }) { Logged = static (_, _) => { } };
            Prefabs.Know(typeof(GalleryWard).Assembly);
            QuickStart.Run(app, language);
            app.Prefabs.Previews = true;
            var found = FitCheck.Run(app, contrast.Study).Where(static fault => !unfit.Any(fault.File.StartsWith));
            lock (faults)
                foreach (var fault in found) faults.Add($"{Source}/prefabs/{fault.File}:{fault.Line}  {language} {width}x{height}: {fault.What}");
        });
        foreach (string fault in faults) Console.Error.WriteLine(fault);
        return faults.Count == 0;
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
