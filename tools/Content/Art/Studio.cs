namespace Content;

/// Everything that drawings are made from: the palette and the files of content/art by name.
public sealed class Studio
{
    readonly Dictionary<string, string> parts = [];

    public Palette Palette { get; }

    /// From a drawing's name to its file.
    public Dictionary<string, string> Files { get; } = [];

    public Studio(string art)
    {
        Palette = new(Path.Combine(art, "palette.txt"));
        foreach (string file in Directory.EnumerateFiles(art, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var names = Path.GetExtension(file) switch { ".svg" => Files, ".inc" => parts, _ => null };
            if (names?.TryAdd(Path.GetFileNameWithoutExtension(file), file) == false)
                throw new FaultException(file, 1, $"{names[Path.GetFileNameWithoutExtension(file)]} has the same name");
        }
    }

    public Drawing Open(string name) => new(Files[name], Palette, part => parts.GetValueOrDefault(part) ?? Files.GetValueOrDefault(part));
}
