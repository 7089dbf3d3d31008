using Dev;
using Servers;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Entities;
using TQ.ServerApis.Responses.Game;

namespace WindowTests;

/// The game's client and its servers understand each other, with the tables as they are built.
public sealed class ServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("servers").FullName;
    readonly List<string> log = [];
    readonly DirectHost servers;
    readonly App app;

    public ServerTests()
    {
        servers = new(OwnHouse.Settings(folder, log.Add));
        app = new(new Host { Content = Repository.Content, Network = new DirectNetwork(servers) }) { Logged = (kind, text) => log.Add($"{kind} {text}") };
    }

    public void Dispose()
    {
        app.Dispose();
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void ANewPlayerLogsInReadsHisLettersAndBuysSomething()
    {
        var root = TQRootV2.Instance;
        var (central, game) = (root.serverApiManager.central, root.serverApiManager.game);
        bool isLoaded = false;
        new SceneObject("tables").Add<TQGameDataManager_Local>().LoadData(() => isLoaded = true);
        Until(() => isLoaded);

        string built = app.Prefabs.Load("settings").Own<TQSettingsPack>()!.settingsProduction.version;
        TQVersionUtil.CompareResult? version = null;
        central.GetAppVersion(new() { version = built, centralUrl = DirectHost.CentralUrl }, found => version = found, null, null);
        Until(() => version != null);
        Assert.Equal(TQVersionUtil.CompareResult.EQUAL, version);
        var account = Get<ResponseCreateAccount>(done => central.CreateGuest(done, null, null));
        var verified = Get<ResponseVerifyAccount>(done => central.VerifyGuest(account.accountId, null, done, null, null));
        root.constManager.Setup(verified.gameConstants!);
        long tables = Shared.BookVersions.Sum(EmbeddedBooks.Versions(), []);
        game.bookDataTotalVersion = () => tables;
        game.Connect(verified.gameServerUrl, 10);

        var player = root.player;
        player.Setup(Get<ResponseLogin>(done => game.LoginGuest(account.accountId, TQLanguageType.EN, false, done)));
        Assert.False(player.isNull);
        Assert.Equal((0, 200, 30), (player.currency.chip, player.GetOwned(TQCostType.Chip, -1), player.stamina.stamina)); // the day's gift is still to be shown
        Get<ResponseMailReceive>(done => game.MailReceiveAll(done));
        Assert.Equal((100, 50), (player.currency.freeCash, player.stamina.stamina));
        Get<ResponsePurchaseCost>(done => game.ShopPurchaseCost(4, 1, done));
        Assert.Equal((80, 60), (player.currency.freeCash, player.stamina.stamina));
        Assert.DoesNotContain(log, line => line.Contains(account.accountId) || line.StartsWith("Warning") || line.StartsWith("Error"));
    }

    T Get<T>(Action<Action<T>> ask) where T : class
    {
        T? reply = null;
        ask(done => reply = done);
        app.Frame(0.02); // the servers have answered already
        Assert.True(reply != null, string.Join("\n", log));
        return reply!;
    }

    void Until(Func<bool> done)
    {
        for (int i = 0; i < 5000 && !done(); i++) app.Frame(0.02);
        Assert.True(done(), "It never came.\n" + string.Join("\n", log));
    }
}
