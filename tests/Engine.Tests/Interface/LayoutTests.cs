namespace Engine.Tests;

public class LayoutTests
{
    /// Name, left, top, width and height of what is seen of objects with an id, from the root's upper left corner.
    static string Places(SceneObject root)
    {
        var lines = new List<string>();
        _ = root.Box!.Size; // settles
        void Add(SceneObject one)
        {
            if (one.Box is { Size.X: > 0 } box && one.Name.Length == 1)
            {
                var corner = one.World.Translation - root.World.Translation + box.Corner - root.Box!.Corner;
                lines.Add(FormattableString.Invariant($"{one.Name} {corner.X:0.#} {root.Box.Size.Y - corner.Y - box.Size.Y:0.#} {box.Size.X:0.#} {box.Size.Y:0.#}"));
            }
            foreach (var child in one.Children.Where(child => child.Active)) Add(child);
        }
        Add(root);
        return string.Join(", ", lines);
    }

    [Theory]
    // A row: what knows its width first, the rest by weight; gaps; centred unless told otherwise.
    [InlineData("""<row w="400" h="100" gap="10"><box id="a" w="90" h="20"/><box id="b" w="*" h="*"/><box id="c" w="2*" h="50%"/></row>""",
        "a 0 40 90 20, b 100 0 96.7 100, c 206.7 25 193.3 50")]
    [InlineData("""<row w="400" h="100" align="bottom" pack="center"><box id="a" w="90" h="20"/><box id="b" w="10" h="30"/></row>""",
        "a 150 80 90 20, b 240 70 10 30")]
    // Who reaches a limit keeps to it, and the others share the rest.
    [InlineData("""<row w="300" h="10"><box id="a" w="*" minw="200" h="1"/><box id="b" w="*" h="1"/><box id="c" w="*" maxw="20" h="1"/></row>""",
        "a 0 4.5 200 1, b 200 4.5 80 1, c 280 4.5 20 1")]
    // A column: full width without 'align'; heights by weight; padding, also a negative one.
    [InlineData("""<col w="200" h="200" pad="10 20 30 40" gap="5"><box id="a" h="20"/><box id="b" h="*"/><box id="c" w="50" h="15"/></col>""",
        "a 40 10 140 20, b 40 35 140 115, c 85 155 50 15")]
    [InlineData("""<col w="200" h="100" pad="-10 0" align="left" pack="end"><box id="a" w="20" h="20"/></col>""", "a 0 90 20 20")]
    // Parts are those of the parent, whatever others took.
    [InlineData("""<row w="200" h="50"><box id="a" w="50%" h="9"/><box id="b" w="25%" h="50%"/></row>""", "a 0 20.5 100 9, b 100 12.5 50 25")]
    [InlineData("""<col w="90" h="200"><box id="a" h="50%"/><box id="b" h="25%"/></col>""", "a 0 0 90 100, b 0 100 90 50")]
    // A hanging object leaves the flow; x and y count right and down.
    [InlineData("""<row w="200" h="100"><box id="a" w="50%" h="10" at="top right" x="-5" y="7"/><box id="b" at="fill"/><box id="c" w="10" h="10"/></row>""",
        "a 95 7 100 10, b 0 0 200 100, c 0 45 10 10")]
    // Nothing inside: no room and no gap, however deep.
    [InlineData("""<row w="100" h="10" gap="10"><row id="x" pad="3"><box><Words/></box><col><img sprite=""/></col></row><box id="a" w="9" h="9"/><box w="50" h="9" off="1"/><box id="b" w="9" h="9"/></row>""",
        "a 0 0.5 9 9, b 19 0.5 9 9")]
    // Cells: lines as high as their highest.
    [InlineData("""<grid w="210" cols="2" gap="10" rowgap="4"><box id="a" h="20"/><box id="b" h="30"/><box id="c" w="40" h="5"/></grid>""",
        "a 0 0 100 30, b 110 0 100 30, c 30 34 40 5")]
    // Lines take what fits, and stand at their end if they are told to.
    [InlineData("""<row flow="wrap" w="100" gap="10" rowgap="4" pack="end"><box id="a" w="40" h="20"/><box id="b" w="50" h="30"/><box w="9" h="9" off="1"/><box id="c" w="40" h="5"/></row>""",
        "a 0 0 40 20, b 50 0 50 30, c 60 34 40 5")]
    // Texts wrap within their share; pictures keep their shape.
    [InlineData("""<row w="200" h="100"><box id="a" w="*"><Words text="0123456789" wrap="3"/></box><img id="b" sprite="s" h="25"/><img id="c" sprite="s" w="100"/></row>""",
        "a 0 30 50 40, b 50 37.5 50 25, c 100 25 100 50")]
    public void PlacesFollowFromTheFile(string file, string places)
    {
        using var prefabs = new PrefabFolder("screen " + file);
        var root = prefabs.Show("screen");
        prefabs.App.Frame(0.02);
        Assert.Equal(places, Places(root));
    }

    [Fact]
    public void AChangeReachesEverythingThatDependsOnIt()
    {
        using var prefabs = new PrefabFolder("""
            screen <col w="300" h="300" align="left">
              <row id="r" pad="0 10"><box id="t"><Words text="12"/></box><row id="g"><box id="e"><Words/></box></row></row>
              <box id="a" w="5" h="5"/>
            </col>
            """);
        var root = prefabs.Show("screen");
        Assert.Equal("r 0 0 40 20, t 10 0 20 20, a 0 20 5 5", Places(root));
        SceneObject r = root.Child("r")!, t = r.Child("t")!, e = r.Child("g/e")!;
        t.Get<Words>().Text = "1234";
        Assert.Equal("r 0 0 60 20, t 10 0 40 20, a 0 20 5 5", Places(root));
        e.Get<Words>().Text = "1";
        Assert.Equal("r 0 0 70 20, t 10 0 40 20, g 50 0 10 20, e 50 0 10 20, a 0 20 5 5", Places(root));
        t.Active = false;
        Assert.Equal("r 0 0 30 20, g 10 0 10 20, e 10 0 10 20, a 0 20 5 5", Places(root));
        r.Active = false;
        e.Get<Words>().Text = "123";
        Assert.Equal(30, e.Box!.Size.X);
        Assert.Equal("a 0 0 5 5", Places(root));
        r.Active = true;
        Assert.Equal("r 0 0 50 20, g 10 0 30 20, e 10 0 30 20, a 0 20 5 5", Places(root));
        root.Child("a")!.Index = 0;
        r.Box!.Width = 100;
        Assert.Equal("a 0 0 5 5, r 0 5 100 20, g 10 5 30 20, e 10 5 30 20", Places(root));
        r.Destroy();
        e.MoveUnder(root);
        prefabs.App.Frame(0.02);
        Assert.Equal("a 0 0 5 5, e 0 5 30 20", Places(root));
    }

    [Fact]
    public void CodeTakesABoxOutOfTheFlow()
    {
        using var prefabs = new PrefabFolder("""screen <col w="200" h="100"><box id="a" w="20" h="10"/><box id="b" w="20" h="10"/></col>""");
        var root = prefabs.Show("screen");
        var a = root.Child("a")!.Box!;
        Assert.Equal((new(20, 10), Vector2.UnitY), (a.SizeDelta, a.AnchorMin));
        a.Place(3, 4, 30, 40);
        Assert.Equal("a 3 4 30 40, b 90 0 20 10", Places(root));
        a.Anchor(new(0, 0), new(1, 0.5f), new(-10, 0));
        Assert.Equal("a 5 50 190 50, b 90 0 20 10", Places(root));
        a.AnchorMax = Vector2.Zero;
        a.SizeDelta = new(8, 6);
        a.Pivot = new(0, 1);
        a.Object.Position = new(10, 20, 0);
        Assert.Equal("a 10 80 8 6, b 90 0 20 10", Places(root));
        var corners = new Vector2[4];
        a.WorldCorners(corners);
        var low = root.World.Translation + root.Box!.Corner;
        Assert.Equal([low + new Vector2(10, 14), low + new Vector2(10, 20), low + new Vector2(18, 20), low + new Vector2(18, 14)], corners);
        Assert.True(a.Contains(low + new Vector2(17, 15)));
        Assert.False(a.Contains(low + new Vector2(17, 13)));
    }

    [Fact]
    public void ACloneNeedsNoMeasuringUnlessItsOriginalDoes()
    {
        using var prefabs = new PrefabFolder("""
            screen <row w="200" h="100"><col w="90"><box w="90" h="90"><box id="a"><Words text="123"/></box></box></col><box id="b" w="*" h="9"/></row>
            """);
        var root = prefabs.Show("screen");
        Assert.Equal("a 30 40 30 20, b 90 45.5 110 9", Places(root));
        int measured = Words.Measured;
        Assert.Equal(Places(root), Places(root.Clone()));
        Assert.Equal(measured, Words.Measured);
        root.Children[0].Children[0].Child("a")!.Get<Words>().Text = "12345";
        var clone = root.Clone();
        prefabs.App.Frame(0.02);
        Assert.Equal(new(50, 20), clone.Children[0].Children[0].Child("a")!.Box!.Now); // without asking for a size
    }

    [Fact]
    public void ASettledFrameMeasuresAndAllocatesNothing()
    {
        using var prefabs = new PrefabFolder("""screen <col w="200" h="900"><row h="50"><box id="a"><Words text="123"/></box><box w="*" h="9"/></row><slot/></col>""");
        var (app, root) = (prefabs.App, prefabs.Show("screen"));
        for (int i = 0; i < 10; i++) root.Children[0].Clone(root);
        var text = root.Children[5].Child("a")!.Get<Words>();
        for (int i = 0; i < 50; i++) Change(i);
        int measured = Words.Measured;
        Assert.Equal(0, Allocations.Of(() => { for (int i = 0; i < 50; i++) app.Frame(0.02); }));
        Assert.Equal(measured, Words.Measured);
        Assert.Equal(0, Allocations.Of(() => { for (int i = 0; i < 50; i++) Change(i); }));
        measured = Words.Measured;
        Change(7);
        Assert.InRange(Words.Measured - measured, 1, 3);

        void Change(int size)
        {
            text.size = size;
            text.Object.Box!.Mark();
            app.Frame(0.02);
        }
    }

    [Fact]
    public void AScrolledContentIsAsLongAsWhatItHolds()
    {
        using var prefabs = new PrefabFolder("""
            screen <scroll w="100" h="200" pad="5" gap="10"><box id="a" h="150"/><box id="b" h="150"/><box id="c" w="9" h="9" at="bottom"/></scroll>
            """);
        var root = prefabs.Show("screen");
        Assert.Equal("a 5 5 90 150, b 5 165 90 150, c 45.5 191 9 9", Places(root));
        Assert.Equal(new(0, 120), root.Get<Scroll>().Furthest);
    }
}
