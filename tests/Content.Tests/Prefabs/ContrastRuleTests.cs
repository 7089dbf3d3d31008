/*
 * Runs ContrastRule over one prefab in a temporary folder and expects only those texts whose
 * colour is too near to what lies behind them. The prefab must be on disk before App opens the
 * folder, and FitCheck.Run then drives rule.Study. The folder is deleted even when an assertion
 * fails.
 */
namespace Content.Tests;

public class ContrastRuleTests
{
    [Fact]
    public void TextsAsPaleAsTheirPlateAreNamed()
    {
        string folder = Directory.CreateTempSubdirectory("morvale-").FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "prefabs"));
            File.WriteAllText(Path.Combine(folder, "prefabs/screen.xml"), """
                <col w="400" h="400" fill="#FFFFFF">
                  <text text="pale" color="#FFEE99"/>
                  <text text="dark" color="#201840"/>
                  <text text="outlined" color="#FFEE99" ink="#201840"/>
                  <text text="dark, &lt;color=#FFEE99>but&lt;/color> for a word" color="#201840"/>
                  <box w="90" h="40" fill="#201840"><text text="night" color="#FFEE99"/></box>
                  <box w="90" h="40"><img sprite="drawing" w="90" h="40"/><text text="art" color="#FFEE99"/></box>
                  <box w="90" h="40" nine="plate"><text text="sun" color="#FFEE99"/></box>
                </col>
                """);
            using var app = new App(new Host { Content = folder });
            app.Prefabs.FindSprite = static name => new() { Name = name, Page = 0, Whole = default, Size = new(90, 40), Origin = default, Slice = name == "plate" ? 9 : 0 };
            var rule = new ContrastRule(static _ => Colour.FromHex("FFEE00"));
            // Counted within the XML, 2 is pale on white, 5 has one pale word inside dark text and
            // 8 is pale on the plate's FFEE00. The ink on 4 and the drawing behind 7 keep those
            // two out.
            Assert.Equal([2, 5, 8], FitCheck.Run(app, rule.Study).Select(static fault => fault.Line));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
