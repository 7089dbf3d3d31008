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

    static string Root([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "../../.."));

    [GeneratedRegex("""
        "([\w]+)"\)?\.Get(Error)?ML\(
        """)]
    private static partial Regex Key();
}
