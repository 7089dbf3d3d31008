using System.Reflection;
using Engine;

namespace Content;

/// Copies prefabs and scenes, and checks all of them against the classes of the game, its sprites and its texts.
public sealed class PrefabRecipe(params Assembly[] components) : Recipe
{
    public override string Name => "prefabs";

    /// Whether there is a text of that key; without it texts are not checked.
    public Func<string, bool>? KnowsText { get; init; }

    public override IEnumerable<string> Inputs(string content) =>
    [
        .. Files(content, "prefabs"), .. Files(content, "scenes"), .. SpriteNames.Files(content), Palette(content),
        .. components.Select(assembly => assembly.Location)
    ];

    public override void Build(string content, string results, Report report)
    {
        if (Directory.Exists(results)) Directory.Delete(results, recursive: true);
        foreach (string kind in new[] { "prefabs", "scenes" })
            foreach (string file in Files(content, kind))
                Copy(file, Path.Combine(results, kind == "scenes" ? kind : "", Path.GetRelativePath(Path.Combine(content, kind), file)));
        Copy(Palette(content), Path.Combine(results, "palette.txt"));
        foreach (var assembly in components) Engine.Prefabs.Know(assembly);
        var check = new PrefabCheck { KnowsSprite = SpriteNames.Read(content).Knows, KnowsText = KnowsText };
        foreach (var fault in check.Run(Path.GetDirectoryName(Path.GetFullPath(results))!))
            report.Add(fault.File.StartsWith("scenes/") ? fault.File : "prefabs/" + fault.File, fault.Line, fault.What);
    }

    static IEnumerable<string> Files(string content, string kind)
    {
        string folder = Path.Combine(content, kind);
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories) : [];
    }

    static string Palette(string content) => Path.Combine(content, "art", "palette.txt");

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        File.Copy(from, to, overwrite: true);
    }
}
