/*
 * Signs a guest in at a running ServerHost and then offers his game to tests as an App without a
 * window. The constructor does all of it in one turn of that App: start prefab, local tables,
 * central server, game server, login. Afterwards Do and Ask give the App its turn for one call,
 * and Until moves several members on, frame by frame, on the calling thread.
 */
using Morvale.Debugging;
using Morvale.TQ;
using Servers;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;

namespace WindowTests;

/// A whole game of one player, without a window. Several of them share a ward on one thread.
sealed class WardMember : IDisposable
{
    static WardMember() => Prefabs.Know(typeof(TQRoomManager).Assembly);

    readonly List<string> problems = [];

    public WardMember(ServerHost host, string name, string folder)
    {
        App = new(new Host { Content = Repository.Content, Data = folder }) { Logged = Hear };
        using var turn = App.Use();
        App.Prefabs.Load("app-start").Clone();
        QuickStart.Run(App, TQLanguageType.EN);
        // An empty maker: the scene still changes to this name, which tests wait for, but nothing
        // is built in it.
        App.SceneMakers["TQMainScene"] = static () => { };
        App.Frame(0.02);
        bool isLoaded = false;
        App.Only<TQGameDataManager_Local>()!.LoadData(() => isLoaded = true);
        while (!isLoaded) App.Frame(0.02);
        var (root, central, game) = (TQRootV2.Instance, TQRootV2.Instance.serverApiManager.central, TQRootV2.Instance.serverApiManager.game);
        central.Connect(host.CentralUrl, 10);
        // The order is fixed by the replies: the new account is needed to verify, and only the
        // verified reply names the game server to log in to.
        string account = Get<ResponseCreateAccount>(done => central.CreateGuest(done, null, null)).accountId;
        game.Connect(Get<ResponseVerifyAccount>(done => central.VerifyGuest(account, null, done, null, null)).gameServerUrl, 10);
        root.player.Setup(Get<ResponseLogin>(done => game.LoginGuest(account, TQLanguageType.EN, false, done)));
        root.player.nickname = name;
        Room = TQRoomManager.Instance!;
    }

    public App App { get; }
    public TQRoomManager Room { get; }
    public IReadOnlyList<string> Problems => problems;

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

    /// Runs all games until something is so.
    public static void Until(string what, Func<bool> done, params IEnumerable<WardMember> members)
    {
        // At most 6000 rounds of 0.02, so 120 seconds of game time. The question is asked before
        // each round and outside any App's turn, so whoever needs an Instance in it must go
        // through Ask.
        bool isDone = false;
        for (int i = 0; i < 6000 && !(isDone = Look()); i++)
        {
            foreach (var member in members) member.App.Frame(0.02);
            Thread.Sleep(1);
        }
        Assert.True(isDone, what + "\n" + string.Join("\n", members.SelectMany(member => member.problems.Distinct().Prepend(member.Room.Relay.LocalPlayer.Name))));

        bool Look()
        {
            // What it asks for may be gone.
            try { return done(); }
            catch (NullReferenceException) { return false; }
        }
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) problems.Add(text);
    }

    /// <summary>
    /// Turns a callback into a return value by running frames until the reply is there, at most
    /// 5000 of 0.001. No reply fails with what was logged.
    /// </summary>
    T Get<T>(Action<Action<T>> ask) where T : class
    {
        T? reply = null;
        ask(done => reply = done);
        for (int i = 0; i < 5000 && reply == null; i++)
        {
            App.Frame(0.001);
            Thread.Sleep(1);
        }
        Assert.True(reply != null, string.Join("\n", problems));
        return reply!;
    }
}
