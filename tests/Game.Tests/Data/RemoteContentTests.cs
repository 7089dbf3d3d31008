using System.IO.Compression;
using System.Text;
using Game.Tests.Server;
using Morvale.Utils;
using TQ.Addressable;
using TQ.RemoteResourceHelpers;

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
        Assert.Equal((10, true, true), (books.bookDataTotalVersion, books.isInit, books.IsOutdated));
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

    /// Nobody is told that there is no connection.
    [Fact]
    public void AKeptTableThatIsOfNoUseComesAnew()
    {
        Publish("INVENTORY", 3, """[{"id":7,"refItemId":1}]""");
        new TQRemoteResourceHelper_GameData(Load(("INVENTORY", 3))).localDataStorage.SaveToStorage("/Book/INVENTORY/INVENTORY_3.ebd", "[{");
        var books = Load(("INVENTORY", 3));
        Assert.Equal((true, false, 2), (books.isInit, books.IsOutdated, server.Requests.Count));
        Assert.True(InventoryDataManager.Instance.ContainsObject(7));
    }

    /// The servers beside the game are somewhere else with each start.
    [Fact]
    public void WhatTheOwnServersSentOnceIsKeptWhereverTheyAre()
    {
        Publish("INVENTORY", 3, """[{"id":7,"refItemId":1}]""");
        Load(("INVENTORY", 3));
        int files = Directory.GetFiles(scratch["data"], "*", SearchOption.AllDirectories).Length;
        using var next = new LoopbackServer();
        access.baseUrl = next.Address;
        Fill(InventoryDataManager.Instance, """[{"id":1,"refItemId":1}]""");
        Load(("INVENTORY", 3));
        Assert.True(InventoryDataManager.Instance.ContainsObject(7));
        Assert.Equal((0, files), (next.Requests.Count, Directory.GetFiles(scratch["data"], "*", SearchOption.AllDirectories).Length));
    }

    /// The tables stay those of the first sign-in, whatever the servers have by the second.
    [Fact]
    public void TheVersionsAreThoseOfTheTablesThatAreHeld()
    {
        Publish("INVENTORY", 3, """[{"id":7,"refItemId":1}]""");
        var books = Load(("INVENTORY", 3));
        books.Initialization(new(), access, [new() { stringId = "INVENTORY", version = 4 }, new() { stringId = "ORB_GROUP", version = 1 }]);
        books.Load(null, null);
        Assert.Equal((3, "INVENTORY"), (books.bookDataTotalVersion, books.HeldBooks.Single().stringId));
        Assert.Equal(30, BookVersions.Sum(new Dictionary<string, long> { ["INVENTORY"] = 5, ["ORB_GROUP"] = 10, ["COST"] = 20 }, books.HeldBooks));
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

    /// The second kind puts the first one away. What is no bundle is asked for again the next time.
    [Fact]
    public void BundlesComeFromFarAwayOnceAndOneKindAtATime()
    {
        var owner = new Fonts(access);
        var helper = new TQRemoteResourceHelper_AssetBundle(owner);
        server.Answer = asked => asked.Path switch
        {
            "AssetBundleContent/Font/Font_2_AOS.zip" => new("", Bytes: Zip("letters")),
            "AssetBundleContent/Art/Art_1_AOS.zip" => new("", Bytes: Zip("pictures")),
            _ => new("<html>No bundle</html>")
        };
        Assert.Equal("letters", Bring("Font"));
        Assert.True(TQAssetBundleManager.Instance.IsLoaded("Font"));
        Assert.Equal("pictures", Bring("Art"));
        Assert.False(TQAssetBundleManager.Instance.IsLoaded("Font"));
        Assert.Null(Bring("Nonsense"));
        Assert.Null(Bring("Nonsense"));
        Assert.Null(Bring("Other"));
        Assert.Equal("letters", Bring("Font")); // kept on the device
        Assert.Equal("Font Art Nonsense Nonsense", string.Join(' ', server.Requests.Select(asked => asked.Path.Split('/')[1])));

        string? Bring(string kind)
        {
            string? names = null;
            bool done = false;
            new SceneObject("load").Add<TQGameDataManager_Remote>().Run(Load());
            Until(() => done);
            return names;

            IEnumerator<Wait> Load()
            {
                yield return Wait.For(helper.Load(kind, bundle => names = bundle.Names.Single()));
                done = true;
            }
        }
    }

    [Fact]
    public void WhoeverWaitsForABundleIsAnsweredInTurn()
    {
        var bundles = TQAssetBundleManager.Instance;
        var heard = new List<string>();
        bundles.Load("a", Zip("one"), bundle => heard.Add($"1 {bundle?.Names.Single()}"));
        bundles.Load("a", [], bundle => heard.Add($"2 {bundle?.Names.Single()}"));
        Assert.False(bundles.IsLoaded("a"));
        Until(() => bundles.IsLoaded("a"));
        bundles.Load("a", "http://nowhere/", bundle => heard.Add($"3 {bundle?.Names.Single()}"));
        Assert.Equal(["1 one", "2 one", "3 one"], heard);
    }

    /// It takes the call and says nothing more.
    [Fact]
    public void AServerThatFallsSilentHoldsNobodyUp()
    {
        server.Answer = static _ => null;
        byte[]? got = null;
        new SceneObject("load").Add<TQGameDataManager_Remote>().Run(TQCloudFrontLoader.Load(access, server.Address + "Book", null, null, body => got = body, null));
        for (int i = 0; i < 95; i++) app.Frame(0.1);
        Assert.Null(got);
        for (int i = 0; i < 10; i++) app.Frame(0.1);
        Assert.Empty(got!);
    }

    static byte[] Zip(string name)
    {
        var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create)) archive.CreateEntry(name);
        return file.ToArray();
    }

    sealed class Fonts(EntityCloudFrontAccessInfo access) : ITQRemoteResourceHelperProvider_AssetBundle
    {
        static EntityAssetBundleContentVersion Entry(string kind, int version, string platform = "AOS") =>
            new() { contentType = kind, version = version, platform = platform, extension = "zip" };

        public List<EntityAssetBundleContentVersion> AssetBundleContentVersions { get; } = [Entry("Font", 9, "IOS"), Entry("Font", 2), Entry("Art", 1), Entry("Nonsense", 1), Entry("Other", 1, "IOS")];
        public string LOCAL_STORAGE_KEY => "fonts";
        public TQSettings? Settings { get; } = new();
        public EntityCloudFrontAccessInfo? CloudFrontAccessInfo => access;
        public void OnLoadStart(string id) { }
        public void OnLoadProgress(string id, ulong loadedSize, ulong totalSize) { }
        public void OnLoadComplete(string id) { }
        public void Log(MVLogger.LogType logType, string message) { }
        public void Debug(string message) { }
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
