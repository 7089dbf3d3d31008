using System.Text;

namespace Content;

/// A tab-separated file as a spreadsheet writes it: names in the first row. Empty lines and those that begin with // are none.
public sealed class Table
{
    public sealed record Row(int Line, string[] Cells);

    public string File { get; }
    public string Name => Path.GetFileNameWithoutExtension(File);
    public string[] Columns { get; }
    public List<Row> Rows { get; } = [];

    /// Reports ragged rows and leaves them out.
    public Table(string file, Report report)
    {
        File = file;
        Columns = [];
        int line = 0;
        foreach (string text in System.IO.File.ReadLines(file, new UTF8Encoding(false, throwOnInvalidBytes: true)))
        {
            line++;
            if (text.Length == 0 || text.StartsWith("//")) continue;
            string[] cells = text.Split('\t');
            if (Columns.Length == 0) Columns = cells;
            else if (cells.Length == Columns.Length) Rows.Add(new(line, cells));
            else report.Add(file, line, $"{cells.Length} cells under {Columns.Length} names");
        }
        if (Columns.Length == 0) throw new FaultException(file, 1, "the first row must name the columns");
        foreach (var twice in Columns.GroupBy(column => column).Where(group => group.Count() > 1))
            report.Add(file, 1, $"column '{twice.Key}' is there twice");
    }
}
