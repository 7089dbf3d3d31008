using Morvale.BookEnc;
using Morvale.Enc;
using TQ.DataAsset.RawData;

namespace Game.Tests;

public sealed class EmbeddedTableTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly List<string> log = [];
    readonly App app;
    int completed;

    public EmbeddedTableTests() => app = scratch.Start(log);

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }

    [Fact]
    public void TablesComeFromTheBuiltBooksUnlessTheSceneGivesThem()
    {
        Write("ORB_GROUP", """{"Items":[{"id":2,"orbSkillIds":"4|5","prefabName":"Dream"}]}""");
        Write("RANDOM_BOX", """{"Items":[{"id":9}]}""");
        var loader = MakeLoader();
        var given = loader.randomBoxDataAsset = new();
        given.Build([new() { id = 1, no = 2 }, new() { id = 1, no = 1 }]);
        loader.LoadData(() => completed++);
        Finish();

        Assert.Equal([4, 5], OrbGroupDataManager.Instance.FindObject(2).orbSkillIds);
        Assert.Equal([2, 1], RandomBoxDataManager.Instance.FindObjects(1)!.Keys);
        Assert.StartsWith("아직 초기화 되지 않았습니다.", Assert.Throws<Exception>(() => ShopProductDataManager.Instance.FindObject(1, 1, 1)).Message);
        Assert.Same(loader.Object, RandomBoxDataManager.Instance.Object.Parent);
        Assert.Null(loader.randomBoxDataAsset);
        Assert.Null(given.GetDataArray());
        loader.LoadData(() => completed++);
        loader.LoadData(null);
        Assert.Equal(2, completed);
    }

    [Theory]
    [InlineData("""[{"id":2,"orbSkillIds":"4"},{"id":2,"orbSkillIds":"5"}]""", "이미 정의된 ID:2 입니다.")]
    [InlineData("""[{"id":2,"orbSkillIds":"4"},{"id":3,"orbSkillIds":"N/A"}]""", "Row 2 cannot be read")]
    public void AFaultyTableIsNamedAndKeepsTheRowsBefore(string rows, string cause)
    {
        Write("ORB_GROUP", rows);
        MakeLoader().LoadData(() => completed++);
        Finish();
        string line = Assert.Single(log);
        Assert.Contains("OrbGroupDataManager", line);
        Assert.Contains(cause, line);
        Assert.True(OrbGroupDataManager.Instance.ContainsObject(2));
    }

    [Fact]
    public void ADamagedBookCountsAsMissing()
    {
        scratch.Write("content/tables/RANDOM_BOX.book", MVBookEncUtil.Encrypt("""[{"id":9}]""".PadRight(99), "0123456789abcdef"u8.ToArray()));
        Write("ORB_GROUP", """[{"id":2,"orbSkillIds":"4"}]""");
        MakeLoader().LoadData(() => completed++);
        Finish();
        Assert.StartsWith("Error The book RANDOM_BOX cannot be read", Assert.Single(log));
        Assert.True(OrbGroupDataManager.Instance.ContainsObject(2));
    }

    [Fact]
    public void AnAssetIsReleasedWhenItsRowsAreTaken()
    {
        var asset = new OrbGroupDataAsset { datas = [new() { id = 1, orbSkillIds = "1" }] };
        bool done = false;
        MakeLoader().Run(MakeLoader().LoadAssetData(asset, Slowly, isSync: false));
        Assert.NotNull(asset.datas);
        app.Frame(0.01);
        Assert.Equal((true, null), (done, asset.datas));

        Steps Slowly(OrbGroupJsonData[] rows)
        {
            yield return Wait.Frame;
            done = rows.Length == 1;
        }
    }

    void Write(string book, string rows) => scratch.Write($"content/tables/{book}.book", MVBookEncUtil.Encrypt(rows, Settings.TableKey));

    static TQGameDataManager_Local MakeLoader() => new SceneObject("tables").Add<TQGameDataManager_Local>();

    void Finish()
    {
        for (int frame = 0; frame < 100 && completed == 0; frame++) app.Frame(0.01);
        Assert.Equal(1, completed);
    }
}
