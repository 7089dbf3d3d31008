using Engine;

namespace Content;

/// Checks the clips with the game's own reader and hands them over as they are.
public sealed class ClipRecipe : Recipe
{
    public override string Name => "clips";

    public override IEnumerable<string> Inputs(string content) => Directory.EnumerateFiles(Path.Combine(content, "clips"), "*.txt");

    public override void Build(string content, string results, Report report)
    {
        Directory.CreateDirectory(results);
        foreach (var file in Inputs(content))
        {
            Read(content, Path.GetFileNameWithoutExtension(file), report, []);
            File.Copy(file, Path.Combine(results, Path.GetFileName(file)), overwrite: true);
        }
    }

    /// Faults of a file that another one uses are reported for that file alone.
    static ClipSet? Read(string content, string name, Report? report, HashSet<string> above)
    {
        string file = Path.Combine(content, "clips", name + ".txt");
        if (!File.Exists(file) || !above.Add(name)) return null;
        return ClipSet.Read(File.ReadAllText(file), other => Read(content, other, null, above), (line, what) => report?.Add($"clips/{name}.txt", line, what));
    }
}
