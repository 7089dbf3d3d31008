using Game.Tests.Server;

namespace Game.Tests;

/// Tables and texts that the servers have newer than the game.
public sealed class RemoteContentTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly LoopbackServer server = new();
    readonly List<string> log = [];
    readonly App app;
    readonly EntityCloudFrontAccessInfo access;
    readonly Dictionary<string, string> files = [];

    public RemoteContentTests()
    {
        app = scratch.Start(log);
        access = new() { baseUrl = server.Address, distributionDomain = "ward", policy = new() { Key = "P", Value = "1" }, expiredTime = long.MaxValue };
        server.Answer = asked => files.TryGetValue(asked.Path, out string? body) ? new(body) : new("<html>Not here</html>", "404 Not Found");
        TQRootV2.Instance.accountManager.authInfo.accountId = "somebody";
    }

    public void Dispose()
    {
        app.Dispose();
        server.Dispose();
        scratch.Dispose();
    }

    /// The second repeats a key, the third cannot be had, the fourth was made with another key: all three tables stay as they were.
    [Fact]
    public void OnlyBooksThatCanBeReadReplaceTheirTables()
    {
        Fill(InventoryDataManager.Instance, """[{"id":1,"refItemId":1}]""");
        Fill(CostDataManager.Instance, """[{"costId":1,"slot":1,"costType":1,"costTypeValue":-1,"amount":5}]""");
        Fill(OrbGroupDataManager.Instance, """[{"id":1,"orbSkillIds":"1"}]""");
        Fill(LoginRewardDataManager.Instance, """[{"tableType":1,"step":1}]""");
        Publish("INVENTORY", 3, """[{"id":7,"refItemId":1}]""");
        Publish("ORB_GROUP", 2, """[{"id":8,"orbSkillIds":"1"},{"id":8,"orbSkillIds":"2"}]""");
        Publish("LOGIN_REWARD", 4, """[{"tableType":2,"step":1}]""", asVersion: 5);

        var books = Load(("INVENTORY", 3), ("ORB_GROUP", 2), ("COST", 1), ("LOGIN_REWARD", 4));
        Assert.Equal(10, books.bookDataTotalVersion);
        Assert.Equal((true, false), (InventoryDataManager.Instance.ContainsObject(7), InventoryDataManager.Instance.ContainsObject(1)));
        Assert.Equal((true, false), (OrbGroupDataManager.Instance.ContainsObject(1), OrbGroupDataManager.Instance.ContainsObject(8)));
        Assert.Single(LoginRewardDataManager.Instance.GetAllObjects());
        Assert.Equal("distributionDomain=ward;P=1;=;=;", server.Requests.First().Headers["Cookie"]);
        Assert.DoesNotContain(log, line => line.Contains("P=1"));

        // The next start asks only for what it could not take.
        server.Requests.Clear();
        Fill(InventoryDataManager.Instance, """[{"id":1,"refItemId":1}]""");
        Load(("INVENTORY", 3), ("ORB_GROUP", 2), ("COST", 1));
        Assert.True(InventoryDataManager.Instance.ContainsObject(7));
        Assert.Equal(["Book/ORB_GROUP/ORB_GROUP_2.ebd", "Book/COST/COST_1.ebd"], server.Requests.Select(asked => asked.Path));
    }

    [Fact]
    public void AListOfWordsComesFromFarAway()
    {
        files["ForbiddenWords/ForbiddenWords_2.txt"] = "rat\tmop";
        var words = new SceneObject("words").Add<TQForbiddenWordsManager_Remote>();
        words.Initialization(new(), access, new() { version = 2, extension = "txt" });
        bool done = false;
        words.Load(() => done = true);
        Until(() => done);
        Assert.Equal((true, "mop"), (words.HasContent, words.FindForbbidenWords("MOPPET")));

        words.Initialization(new(), access, new() { version = 3, extension = "txt" });
        done = false;
        words.Load(() => done = true);
        Until(() => done);
        Assert.False(words.HasContent);
    }

    TQGameDataManager_Remote Load(params (string Id, int Version)[] books)
    {
        var manager = new SceneObject("books").Add<TQGameDataManager_Remote>();
        manager.Initialization(new(), access, [.. books.Select(book => new EntityBookDataVersion { stringId = book.Id, version = book.Version, dataSize = "9" })]);
        bool done = false;
        manager.Load(null, () => done = true);
        Until(() => done);
        return manager;
    }

    void Publish(string book, int version, string rows, int? asVersion = null) =>
        files[$"Book/{book}/{book}_{version}.ebd"] = TQEncryptUtil.GetAesEncryptedString(rows, TQEncryptUtil.ConvertEncryptKey($"{asVersion ?? version}{book}"));

    static void Fill<T, J>(CoreDataManager<T, J> table, string rows) where T : CoreDataManager<T, J>, new() => table.Run(table.Initialization(rows));

    void Until(Func<bool> done) => app.Until(done, () => "It never came.\n" + string.Join("\n", log));
}
