namespace Engine.Tests;

public class FitCheckTests
{
    [Fact]
    public void ItNamesWhatIsCutAndWhatIsTooFull()
    {
        using var prefabs = new PrefabFolder("""
            screen <col w="200" h="300">
              <text key="LONG" wrap="2"/>
              <text key="SHORT"/>
              <row><box w="150" h="9"/><box w="60" h="9"/></row>
              <row off="1"><box w="250" h="9"/></row>
              <col h="20"><box h="15"/><sample><box h="15"/></sample></col>
            </col>
            """);
        prefabs.App.Fonts.Lookup = key => key == "LONG" ? string.Concat(Enumerable.Repeat("weeks in the ward ", 9)) : "a day";
        Assert.Equal(["screen.xml:2", "screen.xml:4"], Places());
        prefabs.App.Prefabs.Previews = true;
        Assert.Equal(["screen.xml:2", "screen.xml:4", "screen.xml:6"], Places());

        string[] Places() => [.. FitCheck.Run(prefabs.App).Select(fault => $"{fault.File}:{fault.Line}")];
    }
}
