namespace Engine.Tests;

public class WideTests
{
    [Fact]
    public void AWindowThatBecomesWideShowsTheWideFormAndBackAgain()
    {
        using var window = new Stage();
        using var prefabs = new PrefabFolder(window, """
            screen <box at="fill"><Canvas match="Grow"/>
              <col id="all" w="700" h="900" gap="10" wide.flow="row" wide.w="1600" wide.scale="1.5">
                <box id="first" w="*" h="100" wide.w="400"/>
                <box id="second" w="*" h="100"/>
              </col>
              <scroll id="shelves" w="450" h="400" gap="10" at="top" wide.flow="wrap">
                <box w="200" h="100"/><box w="200" h="100"/><box w="*" h="30"/><box id="last" w="200" h="100"/>
              </scroll>
              <box id="high" at="bottom" w="10" wide.scale="2"><col><box h="900"/></col></box>
              <col at="fill"><box id="board" w="300" h="300" wide.at="center" wide.scale="1.5"/></col>
              <text id="note" text="small" size="9"/>
            </box>
            """);
        prefabs.Show("screen");
        foreach (var (width, height, second, scale, last, high, letter) in new[]
        {
            (720, 1280, 700f, 1f, 260f, 1f, 11f),
            (1280, 720, 1190f, 1.5f, 150f, 1180 / 900f, 20f), // what hangs grows no higher than the window
            (2560, 1440, 1190f, 1.5f, 150f, 1180 / 900f, 10f),
            (720, 1280, 700f, 1f, 260f, 1f, 11f)
        })
        {
            (window.Width, window.Height) = (width, height);
            prefabs.App.Frame(1 / 60d);
            prefabs.App.Frame(1 / 60d);
            Assert.Equal(second, Find("second").Box!.Size.X);
            Assert.Equal((scale, scale), (Find("all").Scale.X, Find("board").Scale.X));
            Assert.Equal(last, Find("last").Box!.Top);
            Assert.Equal(high, Find("high").Scale.Y, 0.01f);
            Assert.Equal(letter, Find("note").Get<Text>().FittedSize);
        }

        SceneObject Find(string name) => prefabs.App.Find(name)!;
    }

    [Fact]
    public void WordsThatAreNoneOfPlaceAndSizeAreNamed()
    {
        using var prefabs = new PrefabFolder("""screen <box w="9" wide.colour="red"/>""");
        Assert.Contains("wide", Assert.Single(prefabs.FaultsOf("screen")));
    }
}
