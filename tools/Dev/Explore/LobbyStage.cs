using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using Servers;
using Shared;
using TQ.Player;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// The whole game without a window, over servers of its own, as a player who has just signed in finds it.
sealed class LobbyStage : IDisposable
{
    /// Seconds of a frame.
    public const double Frame = 1 / 60.0;

    const string Lobby = "TQMainScene";

    readonly string folder = Directory.CreateTempSubdirectory("lobby").FullName;
    readonly DirectHost servers;
    readonly ServerSettings settings;
    readonly IGraphics? graphics;
    readonly Action<LogLevel, string> told;
    readonly List<string> heard = [];
    App.Turn turn;

    /// Seconds of the game's earlier runs.
    double past;

    static LobbyStage() => Prefabs.Know(typeof(GalleryWard).Assembly);

    /// Told: warnings and errors.
    public LobbyStage(Action<LogLevel, string> told, IGraphics? graphics = null, TQLanguageType language = TQLanguageType.EN)
    {
        (this.told, this.graphics) = (told, graphics);
        settings = OwnHouse.Settings(Path.Combine(folder, "servers"), text => Hear(LogLevel.Error, text), new GameTime(() => past + (App?.Clock.Real ?? 0)));
        servers = new(settings);
        (App, turn) = Open();
        SignIn(language);
    }

    public App App { get; private set; }

    /// Addresses that the game wanted a browser for.
    public List<string> Opened { get; } = [];

    public bool IsInLobby => App.Scene.Name == Lobby && App.Only<TQMainScene>() is { } scene && scene.layerMain.Object.Exists;

    static TQPlayer Player => TQRootV2.Instance.player;

    public void Dispose()
    {
        turn.Dispose();
        App.Dispose();
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// He closes the game, and opens it again: its first page comes.
    public void ComeBack()
    {
        past += App.Clock.Real;
        turn.Dispose();
        App.Dispose();
        (App, turn) = Open();
        QuickStart.Play(App, TQLanguageType.EN, "TQPreloadScene", Task.FromResult(DirectHost.CentralUrl));
    }

    /// Runs the game until something is so.
    public void Until(string what, Func<bool> done)
    {
        for (int i = 0; i < 20_000; i++)
        {
            if (done()) return;
            App.Frame(Frame);
        }
        throw new TimeoutException(what + "\n" + string.Join('\n', heard));
    }

    public void GoToLobby()
    {
        // A battle that nobody ends would go on below the lobby, and open its result there.
        if (BaseBattleHandler.Instance is { isInit: true } battle) battle.linkedBattle.ExitBattle();
        else App.LoadScene(Lobby);
        App.Frame(Frame);
        Until("The lobby does not open.", () => IsInLobby);
    }

    /// The player has played for long: he owns everybody and everything, and money without end.
    public void GrowRich()
    {
        using (var store = new Store(Path.Combine(settings.Folder, "server.db")))
        {
            var data = store.Shown<PlayerData>(Player.publicId)!;
            data.currency.freeCash = 100_000;
            data.currency.chip = 1_000_000;
            data.currency.passiveStatPoint = 500;
            data.campaign.maxCampaignId = CampaignDataManager.Instance.GetMaxCampaignId() - 1;
            data.characters = [.. CharacterDataManager.Instance.GetAllObjects().Where(static row => row.acquireType != 0).Select(static row => EntityCharacter.Create(row.id))];
            data.skillCards = [.. SkillCardDataManager.Instance.GetAllObjects().Where(static row => !row.isHidden).Select(static row => new EntitySkillCard { cardId = row.id, level = 1, totalCount = 60 })];
            data.inventory = [.. InventoryDataManager.Instance.GetAllObjects().Select(static row => new EntityInventory { id = row.id, count = 500 })];
            data.emblems = [.. EmblemDataManager.Instance.GetAllObjects().Select(static row => new EntityEmblem { id = 900 + row.id, emblemId = row.id })];
            store.Write("player", data.accountId, data);
        }
        bool isBack = false;
        TQRootV2.Instance.Reconnect(() => isBack = true);
        Until("Nobody signs in again.", () => isBack);
        Player.mainSceneEvent.ResetByReconnect();
        GoToLobby();
    }

    (App, App.Turn) Open()
    {
        var app = new App(new Host
        {
            Graphics = graphics, Content = Folders.Content, Data = Path.Combine(folder, "player"), Network = new DirectNetwork(servers), Browser = address => Opened.Add(address)
        }) { Logged = Hear };
        var turn = app.Use();
        var watch = new SceneObject("counters");
        watch.KeepAcrossScenes();
        watch.Add<CounterWatch>();
        return (app, turn);
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) heard.Add(text);
        told(level, text);
    }

    void SignIn(TQLanguageType language)
    {
        QuickStart.Play(App, language, "TQPreloadScene", Task.FromResult(DirectHost.CentralUrl));
        Until("There are no house rules.", () => App.Only<UIPreloadWarningLayer>() != null);
        App.Frame(Frame);
        App.Only<UIPreloadWarningLayer>()!.Select(language);
        App.Only<UIPreloadWarningLayer>()!.Agree();
        Until("There are no terms.", () => App.Only<PopupTerms>() != null);
        App.Only<PopupTerms>()!.OnSelectAll();
        App.Only<PopupTerms>()!.OnConfirm();
        var scene = App.Only<TQPreloadScene>()!;
        Until("Nobody can sign in.", () => scene.signUpLayer.Active);
        scene.OnSignUpGuest();
        Until("The lobby does not open.", () => IsInLobby);
    }

    /// The servers' clock goes as fast as the game's: they know how long a night takes.
    sealed class GameTime(Func<double> seconds) : TimeProvider
    {
        readonly DateTimeOffset start = DateTimeOffset.UtcNow;

        public override DateTimeOffset GetUtcNow() => start.AddSeconds(seconds());
    }
}
