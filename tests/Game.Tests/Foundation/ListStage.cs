using Morvale.UI;

namespace Game.Tests;

/// A row that remembers what it was told to show. Its length follows from data such as "80".
public sealed class TestRow : MVListItem
{
    public string? Label;
    public bool Marked;

    public override bool IsSelectable() => Label != "never";

    public override void DrawItem(bool selected)
    {
        (Label, Marked) = (_data as string, selected);
        if (parentList is TestFlexibleList && float.TryParse(Label, out float length)) Object.Child("filling")!.Box!.Height = length;
    }

    public override void ClearItem() => (Label, Marked) = (null, false);
}

public sealed class TestFlexibleList : MVFlexibleListBase<object, MVListItem, MVListEvent>;

public sealed class TestScreen : Component
{
    public readonly List<string> Chosen = [];

    void OnChoose(MVListBase<object> list, MVListItemBase<object> row) => Chosen.Add($"{list.GetDataCount()} {row.GetData()}");
}

/// A canvas with one list on it, from prefabs.
sealed class ListStage : IDisposable
{
    /// A third of each row is a button that stands for it, and a third is nothing to press.
    const string Template = """
        <row h="100"><TestRow clickIgnoreObjects="quiet"/>
          <box w="*" h="*"/><box id="quiet" w="*" h="*" fill="#FFFFFF"/><box w="*" h="*"><Button onClick="TriggerClickItem"/></box>
        </row>
        """;

    readonly string folder = Directory.CreateTempSubdirectory("lists").FullName;

    public App App { get; }
    public List<string> Warnings { get; } = [];
    public SceneObject Screen { get; }

    static ListStage()
    {
        Prefabs.Know(typeof(MVList).Assembly);
        Prefabs.Know(typeof(ListStage).Assembly);
    }

    /// Attributes of the list, its component, the row in a file of its own, and what is inside the list.
    public ListStage(string list = "", string component = "MVList", string row = Template, string inside = "", bool hidden = false, IGraphics? window = null)
    {
        string prefabs = Directory.CreateDirectory(Path.Combine(folder, "prefabs")).FullName;
        File.WriteAllText(Path.Combine(prefabs, "test-row.xml"), row);
        File.WriteAllText(Path.Combine(prefabs, "screen.xml"), $"""
            <box w="720" h="1280"><Canvas/><TestScreen/>
              <list id="list" w="300" h="450" at="top left" {list}><{component}/><box id="emptyObject" w="10" h="10" at="center"/>{inside}</list>
            </box>
            """);
        App = new(new Host { Content = folder, Graphics = window }) { Logged = (level, text) => { if (level != LogLevel.Info) Warnings.Add(text); } };
        var holder = new SceneObject("holder") { Active = !hidden };
        Screen = App.Prefabs.Load("screen").Clone(holder);
    }

    public T List<T>() where T : Component => Screen.Find<T>(inactiveToo: true)!;

    /// "6 7 8 -" for data 6 to 8 and an empty row after it, in their order on the screen.
    public string Rows() => string.Join(' ', Drawn().Select(row => row.Label ?? "-"));

    public TestRow Row(object data) => Drawn().First(row => row.Label == $"{data}");

    /// Left, top, width and height in the list's content, y down.
    public (float, float, float, float) Place(object data)
    {
        Span<Vector2> row = stackalloc Vector2[4], content = stackalloc Vector2[4];
        var rect = Row(data).rectTransform;
        rect.WorldCorners(row);
        rect.Object.Parent!.Box!.WorldCorners(content);
        return (row[1].X - content[1].X, content[1].Y - row[1].Y, rect.Size.X, rect.Size.Y);
    }

    public IReadOnlyList<Fault> Check() => new PrefabCheck().Run(Path.Combine(folder, "prefabs"));

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) App.Frame(1 / 60.0);
    }

    /// Where a row is, a part of its width from the left.
    public Vector2 At(object data, float part = 0.1f)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Row(data).rectTransform.WorldCorners(corners);
        return Vector2.Lerp((corners[0] + corners[1]) / 2, (corners[2] + corners[3]) / 2, part) + Fitting.Standard / 2;
    }

    public void Tap(object data, float part = 0.1f)
    {
        App.Pointer.Press(At(data, part));
        App.Pointer.Release();
        Frames(1);
    }

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    IEnumerable<TestRow> Drawn() => Screen.Find<Scroll>(inactiveToo: true)!.Content!.Children.Select(child => child.Own<TestRow>()!).Where(row => row is { Object.Active: true }).OrderBy(row => row.index);
}
