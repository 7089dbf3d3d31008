using System.Text.RegularExpressions;

namespace Content;

/// Names every text, drawing, prefab and file of clips that nothing asks for. It makes nothing.
public sealed partial class UseRecipe : Recipe
{
    /// Prefabs that people open by hand, or place where they want to measure something.
    static readonly string[] workshop = ["samples", "gallery", "tools"];

    static readonly System.Reflection.Assembly[] code = [typeof(Engine.App).Assembly, typeof(TQRootV2).Assembly, typeof(Shared.BookAttribute).Assembly];

    public override string Name => "uses";

    public override IEnumerable<string> Inputs(string content) =>
        [.. Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories).Where(static file => Path.GetExtension(file) is ".xml" or ".tsv" or ".txt" or ".json" or ".svg" or ".inc"), .. code.Select(static one => one.Location)];

    public override void Build(string content, string results, Report report)
    {
        var asked = new AskedNames(code);
        foreach (string file in Files(content, "*.xml").Concat(Files(content, "*.tsv")).Concat(Files(content, "*.txt")).Concat(Files(content, "*.json")))
            if (!IsIn(content, file, "texts") && !IsIn(content, file, "words")) asked.Read(File.ReadAllText(file));

        foreach (string file in Files(content, "*.tsv").Where(file => IsIn(content, file, "texts")))
            foreach (var (key, line) in File.ReadLines(file).Select(static (line, at) => (line.Split('\t')[0], at + 1)).Skip(1))
                if (key != "" && !key.StartsWith("//") && !asked.Has(key)) report.Add(file, line, $"no screen, table or code asks for {key}");

        string art = Path.Combine(content, "art");
        var folders = File.Exists(Path.Combine(art, "pages.txt")) ? new Folders(art) : null;
        var parts = Files(content, "*.svg").Concat(Files(content, "*.inc")).SelectMany(file => Included().Matches(File.ReadAllText(file))).Select(static one => one.Groups[1].Value).ToHashSet();
        foreach (string file in Files(content, "*.svg"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            if (!parts.Contains(name) && (folders?.Of(file).Select(static setting => setting.Prefix) ?? [""]).All(prefix => !asked.Has(prefix + name)))
                report.Add(file, 0, "nothing shows this drawing");
        }

        var kinds = Files(content, "*.xml").SelectMany(file => Kind().Matches(File.ReadAllText(file))).Select(static one => one.Groups[1].Value).ToHashSet();
        foreach (string file in Files(content, "*.xml").Where(file => IsIn(content, file, "prefabs") && !workshop.Any(folder => IsIn(content, file, $"prefabs/{folder}"))))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            if (IsIn(content, file, "prefabs/kit"))
            {
                int line = 0;
                foreach (string text in File.ReadLines(file))
                {
                    line++;
                    if (Element().Match(text) is { Success: true, Groups: [_, { Value: var element }] } && !kinds.Contains(element)) report.Add(file, line, $"nothing is a <{element}>");
                }
            }
            else if (!kinds.Contains(name) && !asked.Has(name)) report.Add(file, 0, "nothing makes this prefab");
        }

        foreach (string file in Files(content, "*.txt").Where(file => IsIn(content, file, "clips")))
            if (!asked.Has(Path.GetFileNameWithoutExtension(file))) report.Add(file, 0, "nothing plays these clips");
    }

    static IEnumerable<string> Files(string content, string pattern) => Directory.EnumerateFiles(content, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// Whichever way the system writes its paths.
    internal static bool IsIn(string content, string file, string folder) => Plain(file).StartsWith($"{Plain(content).TrimEnd('/')}/{folder}/", StringComparison.Ordinal);

    static string Plain(string path) => path.Replace('\\', '/');

    [GeneratedRegex("<inc [^>]*?\\bf=\"([^\"]+)\"")]
    private static partial Regex Included();

    [GeneratedRegex("<([a-z][A-Za-z0-9-]*)")]
    private static partial Regex Kind();

    /// Where the kit defines one: two spaces in, as all of its files do.
    [GeneratedRegex("^  <[a-z-]+ name=\"([a-z0-9-]+)\"")]
    private static partial Regex Element();
}
