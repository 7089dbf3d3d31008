using ZP.Inspector;

namespace Game.Tests;

public class VisibleDictionaryTests
{
    public enum Ward { None, Lobby, Attic }

    [Saved] public sealed class Texts : VisibleDictionary<Ward, string>;

    [Saved] public sealed class Places : VisibleDictionary<string, SceneObject>;

    [Saved] public sealed class Row : VisibleDictionary.Storage<int>;

    [Saved] public sealed class Rows : VisibleDictionary<string, int, Row>;

    public sealed class WardKeeper : Component
    {
        [VisibleDictionary] public Texts texts = new();
        [VisibleDictionary] public Places places = new();
        [VisibleDictionary] public Rows rows = new();
    }

    [Fact]
    public void FilesFillDictionariesAndCopiesHaveTheirOwn()
    {
        Prefabs.Know(typeof(WardKeeper).Assembly);
        using var scratch = new Scratch();
        scratch.Write("content/prefabs/Ward.xml", """
            <box>
              <WardKeeper>
                <texts mKeys="Lobby,Attic,Lobby" mValues="one,two,three"/>
                <places mKeys="bed" mValues="bed"/>
                <rows mKeys="a,b"><mValues data="1"/><mValues data="2"/></rows>
              </WardKeeper>
              <box id="bed"/>
            </box>
            """);
        using var app = scratch.Start();
        var first = app.Prefabs.Load("Ward").Clone().Get<WardKeeper>()!;
        Assert.Equal([new(Ward.Lobby, "three"), new(Ward.Attic, "two")], first.texts);
        Assert.Equal([new("a", 1), new("b", 2)], first.rows);
        Assert.Same(first.Object.Children[0], first.places["bed"]);

        first.texts[Ward.None] = "new";
        first.rows.Remove("a");
        var second = first.Object.Clone().Get<WardKeeper>()!;
        Assert.Equal(first.texts.ToArray(), second.texts.ToArray());
        Assert.Equal([new("b", 2)], second.rows);
        Assert.Same(second.Object.Children[0], second.places["bed"]);
        second.texts.Clear();
        Assert.Equal(3, first.texts.Count);
    }

    [Fact]
    public void ArraysThatDoNotFitAreLeftAlone()
    {
        var texts = new Texts { mKeys = [Ward.Lobby, Ward.Attic], mValues = ["one"] };
        texts.OnAfterDeserialize();
        Assert.Empty(texts);
        Assert.Equal((2, 1), (texts.mKeys.Length, texts.mValues.Length));

        texts[Ward.Attic] = "a";
        texts[Ward.None] = "b";
        texts.OnBeforeSerialize();
        Assert.Equal([Ward.Attic, Ward.None], texts.mKeys);
        Assert.Equal(["a", "b"], texts.mValues);
        texts.OnAfterDeserialize();
        Assert.Null(texts.mKeys);
        texts.CopyFrom(new Dictionary<Ward, string> { [Ward.Lobby] = "c" });
        Assert.Equal([new(Ward.Lobby, "c")], texts);
    }
}
