/*
 * Gives a test its own content and results folders below a temporary root, with short ways to
 * write texts, drawings and tables. The writing methods return the Workshop, so calls can be
 * chained. Build runs recipes over the content and returns their faults as sorted texts, and the
 * indexer gives the path of a result. Dispose deletes the root, so nothing can be read afterwards.
 */
namespace Content.Tests;

/// A content folder of its own for one test, and what becomes of it.
sealed class Workshop : IDisposable
{
    const string Palette = """
        // name line shade mid light
        ink   #14112B
        night #0B0D20 #141735 #20264E #34407A
        mint  #1F5A66 #4FA99E #8ADCC0 #D2FBDD
        amber #7A3514 #DD7A1F #FFB730 #FFE788
        """;

    readonly string root = Directory.CreateTempSubdirectory("morvale-").FullName;

    public string Content => Path.Combine(root, "content");
    public string Results => Path.Combine(root, "results");

    public string this[string result] => Path.Combine(Results, result);

    public Workshop Write(string path, string text)
    {
        string file = Path.Combine(Content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return this;
    }

    public Workshop WithArt() => Write("art/palette.txt", Palette).Write("art/pages.txt", "world battle 1.25 128\nui common 2 1\nworld cast 2 1 big_\n");

    public Workshop Draw(string path, string head, string body) =>
        Write($"art/{path}.svg", $"<svg xmlns=\"http://www.w3.org/2000/svg\" {head}>\n{body}\n</svg>");

    /// A table whose rows are "id=1 level=2": the fields that matter. The others are 0 or empty, and the last word counts.
    public Workshop Rows(string book, params string[] rows)
    {
        var fields = RowKind.All[book].Fields;
        string Line(string row)
        {
            var cells = new Dictionary<string, string>();
            // Splits at the first '=', and a name given twice keeps its last value. Values cannot
            // contain spaces, as these part the cells.
            foreach (string cell in row.Split(' ')) cells[cell.Split('=')[0]] = cell[(cell.IndexOf('=') + 1)..];
            // Goes by the fields of the record, so a misspelt name in a row is dropped silently
            // and its field gets the default.
            return string.Join('\t', fields.Select(field => cells.GetValueOrDefault(field.Name, field.FieldType == typeof(string) ? "" : "0")));
        }
        return Write($"tables/{book}.tsv", string.Join('\n', [string.Join('\t', fields.Select(field => field.Name)), .. rows.Select(Line)]));
    }

    /// The faults, without the folder's own path.
    public string[] Build() => Build(new ArtRecipe(), new TableRecipe(), new TextRecipe(), new WordRecipe(), new MapRecipe());

    public string[] Build(params Recipe[] recipes)
    {
        var report = new Report();
        Builder.Build(Content, Results, report, recipes);
        // Equal faults count once. The folder is cut off before backslashes are turned, since on
        // Windows its own path contains them, and ordinal order makes the result the same on every
        // system.
        return report.Faults.Distinct().Select(fault => fault.ToString().Replace(Content + Path.DirectorySeparatorChar, "").Replace('\\', '/'))
            .Order(StringComparer.Ordinal).ToArray();
    }

    public void Dispose() => Directory.Delete(root, recursive: true);
}
