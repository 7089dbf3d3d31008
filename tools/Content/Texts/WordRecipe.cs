namespace Content;

/// Lists of words, handed over as they are. No forbidden word may be part of the game's own texts: then it would also forbid
/// harmless names.
public sealed class WordRecipe : Recipe
{
    public override string Name => "words";

    public override IEnumerable<string> Inputs(string content) => [.. Directory.EnumerateFiles(Path.Combine(content, "words"), "*.txt"), .. Texts(content)];

    public override void Build(string content, string results, Report report)
    {
        string texts = string.Join('\n', Texts(content).Select(File.ReadAllText));
        foreach (string file in Inputs(content).Where(file => file.EndsWith(".txt")))
        {
            File.Copy(file, Path.Combine(results, Path.GetFileName(file)), overwrite: true);
            int line = 0;
            foreach (string words in File.ReadLines(file))
            {
                line++;
                foreach (string word in words.Split('\t', StringSplitOptions.RemoveEmptyEntries))
                    if (texts.Contains(word, StringComparison.InvariantCultureIgnoreCase)) report.Add(file, line, $"the game itself says '{word}'");
            }
        }
    }

    static string[] Texts(string content)
    {
        string folder = Path.Combine(content, "texts");
        return Directory.Exists(folder) ? Directory.GetFiles(folder, "*.tsv") : [];
    }
}
