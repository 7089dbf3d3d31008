using System.Globalization;

namespace Content.Sounds;

/// The words of a line: plain ones by their place, "name=value" by name. Each must be used, or it is a mistake.
sealed class Words
{
    readonly Queue<string> plain = new();
    readonly Dictionary<string, string> named = [];

    /// In its file, from 1.
    public int Line { get; }

    public bool IsEmpty => plain.Count == 0;

    public string[] Names => [.. named.Keys];

    public Words(string text, int line)
    {
        Line = line;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (word.IndexOf('=') is > 0 and var at) named[word[..at]] = word[(at + 1)..];
            else plain.Enqueue(word);
    }

    public string Next(string expected) => plain.TryDequeue(out string? word) ? word : throw Fault($"expected {expected}");

    public string Next(string expected, string otherwise) => plain.TryDequeue(out string? word) ? word : otherwise;

    public bool Has(string name) => named.ContainsKey(name);

    public string Text(string name, string otherwise) => named.Remove(name, out string? value) ? value : otherwise;

    public double Number(string name, double otherwise) => named.Remove(name, out string? value) ? Number(value) : otherwise;

    public Curve Curve(string name, string otherwise) => new(Text(name, otherwise), Line);

    public Curve NextCurve(string expected) => new(Next(expected), Line);

    public Curve NextCurve(string expected, string otherwise) => new(Next(expected, otherwise), Line);

    /// What is left by name.
    public Dictionary<string, string> Rest()
    {
        var rest = new Dictionary<string, string>(named);
        named.Clear();
        return rest;
    }

    public double Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) ? value : throw Fault($"expected a number instead of '{text}'");

    /// Nothing may be left.
    public void End()
    {
        if (plain.Count > 0) throw Fault($"'{plain.Peek()}' has no meaning here");
        if (named.Count > 0) throw Fault($"'{named.Keys.First()}=' has no meaning here");
    }

    public FaultyTextException Fault(string what) => new(Line, what);
}
