/*
 * Builds a small content folder with PrefabRecipe and checks the faults it reports, the files it
 * leaves in the results and the inputs it counts. Everything lives under one temporary folder,
 * which is deleted at the end even if an assertion fails.
 */
namespace Content.Tests;

public class PrefabRecipeTests
{
    [Fact]
    public void PrefabsAreCopiedAndHeldAgainstTheArt()
    {
        string folder = Directory.CreateTempSubdirectory("morvale-").FullName;
        string content = Path.Combine(folder, "content"), results = Path.Combine(folder, "results/prefabs");
        void Write(string file, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
            File.WriteAllText(Path.Combine(folder, file), text);
        }
        try
        {
            Write("content/art/palette.txt", "ink #14112B");
            // The vars comment lists the allowed values: st=down,c=mint is found although its
            // order differs, while c=pink is not among them and becomes a fault.
            Write("content/art/ui/button.svg", "<svg>\n  <!-- vars: c=amber,mint st=up,down -->\n</svg>");
            Write("content/prefabs/Popups/Ask.xml", "<box fill=\"ink\" nine=\"button:st=down,c=mint\">\n<img sprite=\"button:c=pink\"/></box>");
            // Ask.xml exists under Popups, yet that does not make Ask a component, so the tag is a
            // fault.
            Write("content/scenes/lobby.xml", "<box>\n<Ask/>\n<img sprite=\"buton\"/></box>");
            Write("content/texts/ui.tsv", "key\ten\nYES\tYes");
            // A leftover of an earlier build: the listing of the results below proves that the
            // recipe removes it.
            Write("results/prefabs/old.xml", "<gone/>");
            var (recipe, report) = (new PrefabRecipe([]), new Report());
            recipe.Build(content, results, report);
            Assert.Equal(
            [
                Path.Combine(content, "prefabs/Popups/Ask.xml:2  sprite=\"button:c=pink\": there is no such Sprite"),
                Path.Combine(content, "scenes/lobby.xml:2  there is no component 'Ask'"),
                Path.Combine(content, "scenes/lobby.xml:3  sprite=\"buton\": there is no such Sprite"),
            ], report.Faults.Select(fault => fault.ToString()));
            Assert.Equal(["Popups/Ask.xml", "scenes/lobby.xml"],
                Directory.GetFiles(results, "*", SearchOption.AllDirectories)
                    .Select(file => Path.GetRelativePath(results, file)).Order(StringComparer.Ordinal));
            // The five files written under content: palette, drawing, popup, scene and texts.
            Assert.Equal(5, recipe.Inputs(content).Count());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
