/*
 * Build clears the results, copies prefabs to their root and scenes into a folder below, and runs
 * PrefabCheck over the copies. The check gets its knowledge of sprites, texts, clips and sounds as
 * functions built from the content folder. Its faults name copies, so they are turned back into
 * paths of the sources before they are reported.
 */
using System.Reflection;
using Engine;

namespace Content;

/// Copies prefabs and scenes, and checks all of them against the game's classes, its drawings and its texts.
public sealed class PrefabRecipe(Assembly[] components) : Recipe
{
    public override string Name => "prefabs";

    public PrefabRecipe() : this([Assembly.Load("Game")]) { }

    /// <summary>
    /// More than what is copied: the check also depends on drawings, texts, clips, sounds and the
    /// compiled classes, so a change in one of them must run it again.
    /// </summary>
    public override IEnumerable<string> Inputs(string content) =>
    [
        .. Files(content, "prefabs", "*.xml"), .. Files(content, "scenes", "*.xml"), .. Files(content, "art", "*.svg"), .. Files(content, "art", "pages.txt"), .. Files(content, "texts", "*.tsv"),
        .. Files(content, "clips", "*.txt"), .. Files(content, "sounds", "*"),
        Palette(content), .. components.Select(assembly => assembly.Location)
    ];

    public override void Build(string content, string results, Report report)
    {
        // File.Copy refuses to overwrite, so old copies have to go first; this also drops those
        // whose source is gone.
        if (Directory.Exists(results)) Directory.Delete(results, recursive: true);
        Copy(content, "prefabs", results);
        Copy(content, "scenes", Path.Combine(results, "scenes"));
        foreach (var assembly in components) Engine.Prefabs.Know(assembly);
        // The sets behind Contains are built once here, while clips are looked up on disk at each
        // question.
        var check = new PrefabCheck
        {
            Rules = PrefabRules.Study, Palette = Engine.Palette.Read(File.ReadLines(Palette(content))),
            KnowsSprite = new SpriteNames(content).Knows,
            KnowsText = Files(content, "texts", "*.tsv").SelectMany(File.ReadLines).Select(line => line.Split('\t')[0]).ToHashSet().Contains,
            KnowsClips = name => File.Exists(Path.Combine(content, "clips", name + ".txt")),
            KnowsSound = SoundRecipe.Names(Files(content, "sounds", "*")).ToHashSet().Contains
        };
        // 'scenes/a.xml' already names its folder below content, while 'b.xml' came from prefabs
        // and needs that put before it.
        foreach (var fault in check.Run(results))
            report.Add(Path.Combine(content, fault.File.StartsWith("scenes/") ? "" : "prefabs", fault.File), fault.Line, fault.What);
    }

    static void Copy(string content, string kind, string results)
    {
        foreach (string file in Files(content, kind, "*.xml"))
        {
            // Subfolders are kept: prefabs/ui/a.xml becomes ui/a.xml in the results.
            string target = Path.Combine(results, Path.GetRelativePath(Path.Combine(content, kind), file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }

    static string Palette(string content) => Path.Combine(content, "art", "palette.txt");

    static IEnumerable<string> Files(string content, string kind, string pattern)
    {
        string folder = Path.Combine(content, kind);
        // A missing folder counts as an empty one.
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories) : [];
    }
}
