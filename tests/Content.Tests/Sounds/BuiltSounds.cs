using Content.Sounds;

namespace Content.Tests.Sounds;

/// All sounds of the game, where the game finds them: what is built already costs no time.
public sealed class BuiltSounds
{
    public static readonly string Root = FindRoot();

    static readonly string Results = Path.Combine(Root, "artifacts", "content");

    public string Folder { get; } = Path.Combine(Results, "sounds");
    public Report Report { get; } = new();

    public BuiltSounds() => Builder.Build(Path.Combine(Root, "content"), Results, Report, [new SoundRecipe()]);

    /// Each line of the index without its hash.
    internal IEnumerable<string[]> Index => File.ReadLines(Path.Combine(Folder, "index.tsv")).Skip(1).Select(line => line.Split('\t')[..^1]);

    /// All takes of an effect, or all layers of a piece.
    internal List<Signal> Read(string name)
    {
        string[] entry = Index.Single(entry => entry[0] == name);
        return entry[5] != "" ? [.. entry[5].Split(' ').Select(layer => SoundFile.Read(Path.Combine(Folder, layer.Split('=')[0] + ".ogg")))]
            : [.. entry[4].Split(' ').Select((_, take) => SoundFile.Read(Path.Combine(Folder, $"{name}.{take + 1}.wav")))];
    }

    static string FindRoot()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Morvale.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
