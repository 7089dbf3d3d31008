namespace Engine.Tests;

public class PrefabTests
{
    public enum Order { BASIC, LEVEL }

    [Saved]
    public class Stage { public string name = ""; public float delay; public SceneObject? place; }

    public record Price(string Coin, int Amount = 5);

    public record struct Span(float From, float To);

    public class Ask : Component
    {
        public Text txtTitle = null!;
        public Button? btnYes, btnNo;
        public SceneObject? note;
        public SceneObject[] pips = [];
        public Group? fading;
        public string Heard { get; set; } = "";
        void OnYes() => Heard += "yes ";
        public void OnSort(Order order) => Heard += order + " ";
        public void OnAmount(int amount) => Heard += amount + " ";
        public void OnPaid(string who, int amount) => Heard += $"{who}:{amount} ";
    }

    public class PaidEvent : Event<string, int>;

    public class Values : Component
    {
        public int count;
        public long id;
        public double part;
        public bool ready;
        public Order order;
        public Order? maybe;
        public string words = "";
        public Vector2 way;
        public Colour colour;
        public int[] steps = [];
        public List<string> names = [];
        public List<Stage> stages = [];
        public Stage first = new();
        public List<Price> prices = [];
        public Span span;
        public SceneObject? prefab, place;
        public List<SceneObject> places = [];
        [Saved] int secret = 0;
        [NotSaved] public int state;
        public Event<int> onAmount = new();
        public PaidEvent onPaid = new();
        public int Secret => secret;
    }

    const string Kit = """
        kit <kit>
          <text name="label" size="24"/>
          <row name="btn" c="amber" key="" icon="" size="34" h="88" nine="btn:c={c}" gap="8"><Button/>
            <img id="icon" sprite="{icon}" h="44"/><label id="label" key="{key}" size="{size}"/>
          </row>
          <btn name="btn-small" size="25" h="66"/>
          <box name="popup" title=""><col id="paper" w="*"><slot/></col><label id="txtTitle" key="{title}"/></box>
          <popup name="popup-x"><btn-small id="close" c="coral" onClick="OnClose"/></popup>
        </kit>
        """;

    [Fact]
    public void FilesBuildOnTheKitAndOnEachOther()
    {
        using var prefabs = new PrefabFolder(Kit,
            """Popups/Ask <popup-x title="ASK"><Ask/><btn id="btnYes" key="YES" icon="tick" onClick="OnYes"/><btn-small id="btnNo" off="1"/></popup-x>""",
            """state <Ask btnYes="off" btnNo="on" btnNo.label="Never" btnYes.icon.h="60" btnYes.c="mint" close.off="1" txtTitle="Well?"><box id="note"/></Ask>""");
        var ask = prefabs.Show("Prefabs/Popups/Ask").Get<Ask>();
        Assert.Equal(["paper", "txtTitle"], ask.Object.Children.Select(child => child.Name));
        Assert.Equal(["close", "btnYes", "btnNo"], ask.Object.Child("paper")!.Children.Select(child => child.Name));
        Assert.Equal("ASK", ask.txtTitle.key);
        Assert.Equal(("btn:c=amber", 88, 34f), Look(ask.btnYes!));
        Assert.False(ask.Object.Child("paper/btnNo")!.Active);
        ask.btnYes!.onClick.Raise();
        Assert.Equal("yes ", ask.Heard);

        var state = prefabs.Show("state").Get<Ask>();
        Assert.Equal(("btn:c=mint", 88, 34f), Look(state.btnYes!));
        Assert.Equal((false, true, false), (state.btnYes!.Object.Active, state.Object.Child("paper/btnNo")!.Active, state.Object.Child("paper/close")!.Active));
        Assert.Equal(("Never", "Well?"), (state.Object.Child("paper/btnNo/label")!.Get<Text>().text, state.txtTitle.text));
        Assert.Equal(60, state.Object.Child("paper/btnYes/icon")!.Box!.Height.Value);
        Assert.Same(state.Object.Child("paper/note"), state.note);

        static (string, float, float) Look(Button button) =>
            (button.Object.Get<Picture>().Sprite!.Name, button.Object.Box!.Height.Value, button.Object.Child("label")!.Get<Text>().size);
    }

    [Fact]
    public void FieldsAreFilledByNameByTextAndByElement()
    {
        using var prefabs = new PrefabFolder(Kit, "../art/palette.txt amber #7A3514 #DD7A1F #FFB730 #FFE788", "row-file <box w=\"7\"/>", """
            screen <box>
              <Ask/><Group id="fading"/>
              <Values id="5" count="-3" part=".5" ready="on" order="LEVEL" maybe="BASIC" words="a &amp; b" way="1 -2" colour="amber2/50" steps="1, 2" names="a,b"
                secret="4" prefab="row-file" place="inner" places="inner, outer" first.delay="2" onAmount="OnAmount" onPaid="OnPaid">
                <stages name="one" delay="1.5" place="inner"/><stages name="two"/>
                <prices coin="gold" amount="7"/><prices coin="chip"/><span from="1" to="2.5"/>
              </Values>
              <box id="pips"/><box id="pips"><box id="inner"/></box><label id="txtTitle"/><box id="outer"/>
              <btn id="btnYes" onClick="OnSort(LEVEL)"/><btn id="btnNo" onClick="note.OnAmount(9)"/><box id="note"><Ask txtTitle="txtTitle"/></box>
            </box>
            """);
        var root = prefabs.Show("screen");
        var (values, ask) = (root.Get<Values>(), root.Get<Ask>());
        var inner = root.Children[1].Children[0];
        Assert.Equal((5L, -3, .5, true, Order.LEVEL, Order.BASIC), (values.id, values.count, values.part, values.ready, values.order, values.maybe));
        Assert.Equal(("a & b", new Vector2(1, -2), Colour.FromHex("FFB730").Fade(.5f), 4), (values.words, values.way, values.colour, values.Secret));
        Assert.Equal([1, 2], values.steps);
        Assert.Equal(["a", "b"], values.names);
        Assert.Equal([("one", 1.5f, inner), ("two", 0, null)], values.stages.Select(stage => (stage.name, stage.delay, stage.place)));
        Assert.Equal([new("gold", 7), new("chip")], values.prices);
        Assert.Equal(new(1, 2.5f), values.span);
        Assert.Equal((2f, inner), (values.first.delay, values.place));
        Assert.Equal([inner, root.Child("outer")!], values.places);
        Assert.Same(prefabs.App.Prefabs.Load("row-file"), values.prefab);
        Assert.Equal([root.Children[0], root.Children[1]], ask.pips);
        Assert.Same(root.Get<Group>(), ask.fading);
        values.onAmount.Raise(7);
        values.onPaid.Raise("Pip", 2);
        ask.btnYes!.onClick.Raise();
        ask.btnNo!.onClick.Raise();
        Assert.Equal(("7 Pip:2 LEVEL ", "9 "), (ask.Heard, root.Child("note")!.Get<Ask>().Heard));
    }

    [Fact]
    public void SamplesExistOnlyInPreviews()
    {
        string[] files = [Kit, """screen <col><label id="a" sample="Pip"/><sample><btn/><btn/></sample><slot/><label id="b"/></col>""", "state <screen><box id=\"c\"/></screen>"];
        using var game = new PrefabFolder(files);
        Assert.Equal(["a", "c", "b"], game.Show("state").Children.Select(child => child.Name));
        Assert.Equal("", game.Show("screen").Child("a")!.Get<Text>().text);
        using var preview = new PrefabFolder(files);
        preview.App.Prefabs.Previews = true;
        Assert.Equal(["a", "row", "row", "c", "b"], preview.Show("state").Children.Select(child => child.Name));
        Assert.Equal("Pip", preview.Show("screen").Child("a")!.Get<Text>().text);
    }

    [Fact]
    public void AnObjectWearsWhatItsAttributesSay()
    {
        using var prefabs = new PrefabFolder("../art/palette.txt ink #14112B\nnight #0B0D20 #141735 #20264E #34407A // hue", """
            screen <box fill="night1/92 night1/0" r="12"><box id="line" line="ink 4"/><img id="img" sprite="s" tint="ink" alpha=".5" flip="1" rot="90"/>
              <list id="list" cols="2" gap="3"><box id="row"/><box id="none" at="center"/></list><box id="group" alpha=".3" clip="1"/></box>
            """);
        var root = prefabs.Show("screen");
        var ink = Colour.FromHex("14112B");
        var night = Colour.FromHex("141735");
        Assert.Equal((Corners.Fall(night.Fade(.92f), night.Fade(0)), 12f), (root.Get<Picture>().Corners!.Value, root.Get<Picture>().Radius));
        var line = root.Child("line")!.Get<Picture>();
        Assert.Equal((ink, 4f, Colour.Clear with { R = 0 }), (line.LineColour, line.Line, line.Colour));
        var img = root.Child("img")!;
        Assert.Equal((ink.Fade(.5f), new Vector3(-1, 1, 1), -90f), (img.Get<Picture>().Colour, img.Scale, img.Angle));
        Assert.Equal(["content", "none"], root.Child("list")!.Children.Select(child => child.Name));
        Assert.Same(root.Child("list/content"), root.Child("list")!.Get<Scroll>().Content);
        Assert.Equal(.3f, root.Child("group")!.Get<Group>().Alpha);
        Assert.NotNull(root.Child("group")!.Own<Mask>());
    }

    [Fact]
    public void ThingsOfTheWorldHaveNoBox()
    {
        using var prefabs = new PrefabFolder("Towers/lamp <thing x=\"1\" y=\"2\" z=\"-3\"><Values count=\"4\"/><thing id=\"light\" rot=\"90\"/></thing>");
        var lamp = prefabs.Show("Prefabs/Towers/lamp");
        Assert.Equal((new(1, 2, -3), null, 4), (lamp.Position, lamp.Box, lamp.Get<Values>().count));
        Assert.Equal(-90, lamp.Child("light")!.Angle);
        Assert.Null(prefabs.App.Prefabs.Find("Prefabs/Units/lamp"));
    }

    [Theory]
    [InlineData("<box>\n<box w=\"1x\"/></box>", "f.xml:2  w=\"1x\": expected a number, 50%, * or 2*")]
    [InlineData("<box>\n\n<bux/><Bux/></box>", "f.xml:3  there is no element 'bux'")]
    [InlineData("<box>\n<Bux/></box>", "f.xml:2  there is no component 'Bux'")]
    [InlineData("<box>\n<Values\ncuont=\"1\"/></box>", "f.xml:3  Values has no field 'cuont'")]
    [InlineData("<box><Values order=\"UP\"/></box>", "f.xml:1  order=\"UP\": expected BASIC, LEVEL")]
    [InlineData("<box><Values state=\"1\"/></box>", "f.xml:1  Values has no field 'state'")]
    [InlineData("<btn label.siez=\"3\"/>", "f.xml:1  'text' has no 'siez'")]
    [InlineData("<btn lable.size=\"3\"/>", "f.xml:1  'row' has no 'lable.size'")]
    [InlineData("<box><label key=\"{name}\"/></box>", "f.xml:1  'f' has no parameter 'name'")]
    [InlineData("<box><Ask/><box id=\"txtTitle\"/></box>", "f.xml:1  'txtTitle' is no Text, as Ask wants")]
    [InlineData("<box><Ask/><btn onClick=\"OnSort\"/></box>", "f.xml:1  onClick=\"OnSort\": Ask.OnSort takes a Order")]
    [InlineData("<box><Ask/><btn onClick=\"OnSort(UP)\"/></box>", "f.xml:1  onClick=\"OnSort(UP)\": expected BASIC, LEVEL in ( )")]
    [InlineData("<box><label color=\"ambre2\"/></box>", "f.xml:1  color=\"ambre2\": expected a colour such as amber2, night1/60 or #FFB730")]
    [InlineData("<f/>", "f.xml:1  'f' builds on itself")]
    [InlineData("<box>\n<row></box>", "f.xml:2  </box> where </row> of line 2 belongs")]
    [InlineData("<box w=\"1>\n<row h=\"2\"/></box>", "f.xml:1  a value has no closing quote, or needs &lt;")]
    [InlineData("<box><row>", "f.xml:1  the file ends before its elements do")]
    [InlineData("<box w=\"1\" w=\"2\"/>", "f.xml:1  'w' is there twice")]
    [InlineData("<box/><box/>", "f.xml:1  a file has one root element")]
    public void ABrokenFileTellsWhereAndWhatBelongsThere(string file, string fault)
    {
        using var prefabs = new PrefabFolder(Kit, "f " + file);
        Assert.Contains(fault, prefabs.FaultsOf("f"));
    }

    /// Through any number of templates. A standard value is the template's own.
    [Theory]
    [InlineData("<box>\n<frame wide=\"1x\"/></box>", "f.xml:2  w=\"1x\": expected a number, 50%, * or 2*")]
    [InlineData("<box>\n<door\nwide=\"1x\"/></box>", "f.xml:3  w=\"1x\": expected a number, 50%, * or 2*")]
    [InlineData("<box><frame/></box>", "frame.xml:1  w=\"wide\": expected a number, 50%, * or 2*")]
    public void AWrongParameterIsNamedWhereItWasGiven(string file, string fault)
    {
        using var prefabs = new PrefabFolder("frame <box wide=\"wide\">\n\n\n<box w=\"{wide}\"/></box>", "door <box>\n\n\n\n<frame wide=\"{wide}\"/></box>", "f " + file);
        Assert.Equal([fault], prefabs.FaultsOf("f"));
    }
}
