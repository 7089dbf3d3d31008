namespace Engine.Tests;

public class PrefabCheckTests
{
    public class Row : Component
    {
        public Text txtName;
        public Text? txtNote;
        public SceneObject? cover;
        public string words;
    }

    public class Screen : Component
    {
        public void OnSelect() { }
    }

    [Fact]
    public void TheCheckTellsAllAtOnceAndOnlyWhatNobodySettles()
    {
        using var prefabs = new PrefabFolder(
            "kit <kit><box name=\"plate\"/><box/></kit>",
            // Alone it lacks its handler; the screen that shows it as a sample has one. Nobody has 'OnNothing'.
            "line <box onClick=\"OnSelect\"><Row/><text id=\"txtName\"/><box onClick=\"OnNothing\"/></box>",
            "screen <box><Screen/><sample><line/></sample></box>",
            // What its derived file adds was missing.
            "base <box><Row/></box>",
            "derived <base><text id=\"txtName\"/></base>",
            "bad <box><Row/>\n<text key=\"NO\"/><text key=\"YES\"/><ClipPlayer clips=\"none\"/>\n<plote/></box>",
            "poor <box>\n<Row cover=\"none\"/></box>");
        var check = new PrefabCheck { KnowsText = key => key == "YES", KnowsClips = _ => false };
        Assert.Equal(
        [
            "bad.xml:1  Row needs a Text 'txtName'",
            "bad.xml:2  there are no clips 'none'",
            "bad.xml:2  there is no text 'NO'",
            "bad.xml:3  there is no element 'plote'",
            "kit.xml:1  an element of the kit needs a name",
            "line.xml:1  onClick=\"OnNothing\": nothing around has a method 'OnNothing'",
            "poor.xml:2  Row needs a Text 'txtName'",
            "poor.xml:2  cover=\"none\": there is no SceneObject 'none'",
        ], check.Run(Path.Combine(prefabs.App.Host.Content, "prefabs")).Select(fault => fault.ToString()));
        Assert.Equal("", prefabs.Show("line").Get<Row>().words);
    }
}
