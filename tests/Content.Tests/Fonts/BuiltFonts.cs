namespace Content.Tests;

/// Fonts built once for all tests, from texts of a few words.
public sealed class BuiltFonts : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("morvale-글꼴-").FullName;

    /// Folder of the built content.
    public string Content => Path.Combine(folder, "built");

    internal FontBook Book { get; }

    public BuiltFonts()
    {
        string texts = Path.Combine(folder, "content", "texts"), results = Path.Combine(Content, "fonts");
        Directory.CreateDirectory(texts);
        Directory.CreateDirectory(results);
        File.WriteAllText(Path.Combine(texts, "some.tsv"), "key\ten\tko\nCOM_YES\tYes\t예\n");
        new FontRecipe().Build(Path.Combine(folder, "content"), results, new Report());
        Book = FontBook.Open(results)!;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
