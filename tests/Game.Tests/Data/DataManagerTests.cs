using Morvale.BookEnc;
using Morvale.Utils;

namespace Game.Tests;

public sealed class DataManagerTests : IDisposable
{
    readonly App app = new();

    public void Dispose() => app.Dispose();

    [Fact]
    public void ATableWithOneKey()
    {
        var table = OneKeyManager.Instance;
        Assert.Equal("아직 초기화 되지 않았습니다.<color=#ffff00>OneKeyManager</color>", Error(() => table.FindObject(1)));
        Assert.False(table.ContainsObject(1));
        Run(table.Initialization("""[{"id":7,"no":1},{"id":3,"no":2,"more":[]}]"""));
        Assert.Equal("OneKeyManager", table.Object.Name);
        Assert.Equal([7, 3], table.GetAllKeys());
        Assert.Equal(2, table.FindObject(3).no);
        Assert.Equal("[<color=#ffff00>OneKeyManager</color>] 정의되지 않은 id:1 입니다.", Error(() => table.FindObject(1)));

        var old = table.GetAllObjects();
        var steps = table.Initialization("""{"Items":[]}""");
        Assert.Same(old, table.GetAllObjects());
        Run(steps);
        Assert.Empty(table.GetAllObjects());
        Assert.StartsWith("[<color", Error(() => table.FindObject(7)));
        Assert.Throws<FormatException>(() => table.Initialization("{}"));
    }

    [Fact]
    public void ATableWithTwoKeys()
    {
        var table = TwoKeyManager.Instance;
        Run(table.Initialization(Rows("Cellar 5 0", "Attic 9 0", "Cellar 1 0")));
        Assert.Equal([Ward.Cellar, Ward.Attic], table.GetAllObjects().Keys);
        Assert.Equal([5, 1], table.FindObjects(Ward.Cellar)!.Keys);
        Assert.Null(table.FindObjects(Ward.None));
        Assert.Equal((true, false, false), (table.ContainsObject(Ward.Attic, 9), table.ContainsObject(Ward.Attic, 5), table.ContainsObject(Ward.None, 9)));
        Assert.Equal("[<color=#ffff00>TwoKeyManager</color>] 정의되지 않은 ID:None 입니다.", Error(() => table.FindObject(Ward.None, 1)));
        Assert.Equal("[<color=#ffff00>TwoKeyManager</color>] 정의되지 않은 SubID:5 입니다. ID:Attic", Error(() => table.FindObject(Ward.Attic, 5)));
    }

    [Fact]
    public void ATableWithThreeKeys()
    {
        var table = ThreeKeyManager.Instance;
        Run(table.Initialization(Rows("Cellar 5 2", "Cellar 5 1", "Attic 1 1")));
        Assert.Equal([2, 1], table.FindObjects(Ward.Cellar, 5).Keys);
        Assert.Equal([5], table.FindObjects(Ward.Cellar).Keys);
        Assert.Equal((true, false), (table.ContainsObject(Ward.Attic, 1, 1), table.ContainsObject(Ward.Attic, 1, 2)));
        Assert.Equal((true, false, false), (table.ContainsObjects(Ward.Attic, 1), table.ContainsObjects(Ward.Attic, 2), table.ContainsObjects(Ward.None)));
        const string start = "[<color=#ffff00>ThreeKeyManager</color>] 정의되지 않은 ";
        Assert.Equal(start + "ID:None 입니다.", Error(() => table.FindObject(Ward.None, 1, 1)));
        Assert.Equal(start + "SubID:2 입니다.", Error(() => table.FindObject(Ward.Attic, 2, 1)));
        Assert.Equal(start + "ThirdID:3 입니다.", Error(() => table.FindObject(Ward.Attic, 1, 3)));
        Assert.Equal(start + "ID:Attic 입니다.", Error(() => table.FindObjects(Ward.Attic, 2)));
        Assert.Equal(start + "ID:None 입니다.", Error(() => table.FindObjects(Ward.None)));
    }

    [Fact]
    public void ASecondRowWithTheSameKeysEndsTheFill()
    {
        var rows = Rows("Attic 1 1", "Attic 1 1", "Attic 2 1");
        var one = OneKeyManager.Instance;
        Assert.Equal("[<color=#ffff00>OneKeyManager</color>] 이미 정의된 ID:1 입니다.", Refusal(one.Initialization(rows)));
        Assert.Equal(2, one.GetAllObjects().Count);
        Assert.Same(one.GetAllObjects()[0], one.FindObject(1));
        Assert.Equal("[<color=#ffff00>TwoKeyManager</color>] 이미 정의된 ID:Attic / SubID:1 입니다.", Refusal(TwoKeyManager.Instance.Initialization(rows)));
        Assert.Equal("[<color=#ffff00>ThreeKeyManager</color>] 이미 정의된 ID:Attic / SubID:1 / ThirdID:1 입니다.",
            Refusal(ThreeKeyManager.Instance.Initialization(rows)));
        Assert.False(TwoKeyManager.Instance.ContainsObject(Ward.Attic, 2));
    }

    [Theory]
    [InlineData(10_000, 0)]
    [InlineData(10_001, 1)]
    [InlineData(25_000, 2)]
    public void LargeTablesTakeSeveralFrames(int rows, int pauses)
    {
        var table = OneKeyManager.Instance;
        var step = MVCoroutineUtil.StartCoroutine(table.Initialization([.. Enumerable.Range(0, rows).Select(id => new SampleJsonData { id = id })]))!;
        Assert.Equal(Math.Min(rows, 10_001), table.GetAllObjects().Count);
        for (int frame = 0; frame < pauses; frame++)
        {
            Assert.True(step.Running);
            app.Frame(0.01);
        }
        Assert.False(step.Running);
        Assert.Equal(rows, table.GetAllObjects().Count);
    }

    [Fact]
    public void ABookCanWaitUntilItsTableIsRead()
    {
        byte[] key = "0123456789abcdef"u8.ToArray();
        var table = TwoKeyManager.Instance;
        table.Initialization(MVBookEncUtil.Encrypt("""[{"id":4},{"ward":"Cellar","id":5}]""", key), key);
        Assert.NotEqual("TwoKeyManager", table.Object.Name);
        Assert.Equal(5, table.FindObject(Ward.Cellar, 5).id);
    }

    static SampleJsonData[] Rows(params string[] rows) =>
        [.. rows.Select(row => row.Split(' ')).Select(row => new SampleJsonData { ward = row[0], id = int.Parse(row[1]), no = int.Parse(row[2]) })];

    static void Run(Steps steps) => MVCoroutineUtil.WaitCoroutine(steps);

    static string Refusal(Steps steps) => Assert.Throws<AbstractDataManagerRegisterException>(() => Run(steps)).Message;

    static string Error(Func<object?> find) => Assert.ThrowsAny<Exception>(find).Message;
}
