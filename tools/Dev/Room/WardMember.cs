using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using Morvale.TQ;
using Servers;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;

namespace Dev;

/// A whole game of one player, without a window. Several of them share a ward on one thread.
sealed class WardMember : IDisposable
{
    static WardMember() => Prefabs.Know(typeof(TQRoomManager).Assembly);

    readonly List<string> problems = [], errors = [];

    /// With a card there is something to see.
    public WardMember(INetwork network, string name, string folder, IGraphics? card = null, TQLanguageType language = TQLanguageType.EN)
    {
        App = new(new Host { Content = Folders.Content, Data = folder, Network = network, Graphics = card }) { Logged = Hear };
        using var turn = App.Use();
        App.Prefabs.Load("app-start").Clone();
        QuickStart.Run(App, language);
        App.SceneMakers["TQMainScene"] = static () => { };
        App.Frame(0.02);
        bool isLoaded = false;
        App.Only<TQGameDataManager_Local>()!.LoadData(() => isLoaded = true);
        while (!isLoaded) App.Frame(0.02);
        var (root, central, game) = (TQRootV2.Instance, TQRootV2.Instance.serverApiManager.central, TQRootV2.Instance.serverApiManager.game);
        central.Connect(DirectHost.CentralUrl, 10);
        string account = Get<ResponseCreateAccount>(done => central.CreateGuest(done, null, null)).accountId;
        game.Connect(Get<ResponseVerifyAccount>(done => central.VerifyGuest(account, null, done, null, null)).gameServerUrl, 10);
        root.player.Setup(Get<ResponseLogin>(done => game.LoginGuest(account, TQLanguageType.EN, false, done)));
        Get<ResponseChangeNickname>(done => game.ChangeNickname(name, done));
        root.player.nickname = name;
        Room = TQRoomManager.Instance!;
    }

    public App App { get; }
    public TQRoomManager Room { get; }

    /// Warnings and errors, and the errors alone.
    public IReadOnlyList<string> Problems => problems;
    public IReadOnlyList<string> Errors => errors;

    /// While the ward stands.
    public MultiPlayBattleHandler Handler => Ask(static () => MultiPlayBattleHandler.Instance!);
    public MultiplayBattle Battle => Handler.battle;
    public MultiBattlePlayer Side => Battle.GetMultiBattlePlayer(Id)!;

    /// Of the side in the battle: whoever came first has 1.
    public int Id => Room.Relay.LocalPlayer.BattleID;

    public void Dispose() => App.Dispose();

    public void Do(Action action)
    {
        using var turn = App.Use();
        action();
    }

    public T Ask<T>(Func<T> question)
    {
        using var turn = App.Use();
        return question();
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) problems.Add(text);
        if (level == LogLevel.Error) errors.Add(text);
    }

    T Get<T>(Action<Action<T>> ask) where T : class
    {
        T? reply = null;
        ask(done => reply = done);
        App.Frame(0.02); // the servers have answered already
        return reply ?? throw new InvalidOperationException($"No {typeof(T).Name}: " + string.Join('\n', problems));
    }
}
