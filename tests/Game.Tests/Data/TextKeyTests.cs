using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Game.Tests;

public partial class TextKeyTests
{
    /// A key without a text would be shown to the player.
    [Fact]
    public void WhateverTheCodeSaysHasAText()
    {
        string root = Root();
        var texts = Directory.GetFiles(Path.Combine(root, "content/texts")).SelectMany(File.ReadLines).Select(line => line.Split('\t')[0]).ToHashSet();
        var asked = Directory.GetFiles(Path.Combine(root, "src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Key().Matches(File.ReadAllText(file)))
            .Select(match => (match.Groups[2].Value == "Error" ? "API_ERR_" : "") + match.Groups[1].Value).Distinct().ToList();
        Assert.Contains("COM_TITLE", asked);
        Assert.All(asked, key => Assert.Contains(key, texts));
    }

    /// Who plays in another language reads no English, not even on the first picture.
    [Fact]
    public void NoScreenOfTheGameHasWordsOfItsOwn()
    {
        string prefabs = Path.Combine(Root(), "content/prefabs");
        string[] forUsAlone = [.. new[] { "gallery", "tools", "samples", "Popups/PopupSample" }.Select(name => Path.Combine(prefabs, name))];
        var found = Directory.GetFiles(prefabs, "*.xml", SearchOption.AllDirectories).Where(file => !forUsAlone.Any(file.StartsWith))
            .SelectMany(file => Words().Matches(File.ReadAllText(file)).Select(match => $"{Path.GetFileName(file)}: {match.Value.Trim()}"));
        Assert.Equal([], found);
    }

    static string Root([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "../../.."));

    [GeneratedRegex("""
        "([\w]+)"\)?\.Get(Error)?ML\(
        """)]
    private static partial Regex Key();

    /// Keys and samples are no words.
    [GeneratedRegex("""
        \s(text|label)="[^"@{]*[A-Za-z]{2,}[^"]*"
        """)]
    private static partial Regex Words();
}
