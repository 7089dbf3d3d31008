namespace Content.Tests;

public class PrefabRecipeTests
{
    [Fact]
    public void PrefabsAreCopiedAndHeldAgainstTheArt()
    {
        string folder = Directory.CreateTempSubdirectory("morvale-").FullName;
        void Write(string file, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
            File.WriteAllText(Path.Combine(folder, file), text);
        }
        try
        {
            Write("content/art/palette.txt", "ink #14112B");
            Write("content/art/ui/button.svg", "<svg>\n  <!-- vars: c=amber,mint st=up,down -->\n</svg>");
            Write("content/prefabs/Popups/Ask.xml", "<box fill=\"ink\" nine=\"button:st=down,c=mint\">\n<img sprite=\"button:c=pink\"/></box>");
            Write("content/scenes/lobby.xml", "<box>\n<Ask/>\n<img sprite=\"buton\"/></box>");
            Write("results/prefabs/old.xml", "<gone/>");
            var (recipe, report) = (new PrefabRecipe(), new Report());
            recipe.Build(Path.Combine(folder, "content"), Path.Combine(folder, "results/prefabs"), report);
            Assert.Equal(
            [
                "prefabs/Popups/Ask.xml:2  sprite=\"button:c=pink\": there is no such Sprite",
                "scenes/lobby.xml:2  there is no component 'Ask'",
                "scenes/lobby.xml:3  sprite=\"buton\": there is no such Sprite",
            ], report.Faults.Select(fault => fault.ToString()));
            Assert.Equal(["Popups/Ask.xml", "palette.txt", "scenes/lobby.xml"],
                Directory.GetFiles(Path.Combine(folder, "results/prefabs"), "*", SearchOption.AllDirectories)
                    .Select(file => Path.GetRelativePath(Path.Combine(folder, "results/prefabs"), file)).Order(StringComparer.Ordinal));
            Assert.Equal(4, recipe.Inputs(Path.Combine(folder, "content")).Count());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
