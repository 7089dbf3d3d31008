namespace Content;

/// Checks the tables and writes each as a JSON array.
public sealed class TableRecipe : Recipe
{
    public override string Name => "tables";

    public override IEnumerable<string> Inputs(string content) => Directory.EnumerateFiles(Path.Combine(content, "tables"), "*.tsv");

    public override void Build(string content, string results, Report report)
    {
        var tables = Inputs(content).Order(StringComparer.Ordinal)
            .Select(file => new DataTable(new(file, report), report)).ToDictionary(table => table.Name);
        foreach (var type in typeof(ITableRule).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(ITableRule))))
            ((ITableRule)Activator.CreateInstance(type)!).Check(tables, report);
        foreach (string old in Directory.GetFiles(results)) File.Delete(old);
        foreach (var table in tables.Values) File.WriteAllBytes(Path.Combine(results, table.Name + ".json"), table.ToJson());
    }
}
