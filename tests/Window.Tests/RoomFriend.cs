using Servers;
using Shared;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;

namespace WindowTests;

/// A game of one of several players of a room, all on this thread. It notes what the relay tells it.
sealed class RoomFriend : IDisposable
{
    readonly App app;
    readonly List<string> problems = [];

    public RoomFriend(ServerHost host, string name) : this(host.CentralUrl, name) { }

    public RoomFriend(string central, string name)
    {
        app = new(new Host { Content = Repository.Content }) { Logged = (kind, text) => problems.Add($"{kind} {text}") };
        using var turn = app.Use();
        Relay = new SceneObject("relay").Add<RelayClient>();
        Ear = new SceneObject("ear").Add<Ear>();
        Relay.Listener = Ear;
        var (accounts, game) = (TQRootV2.Instance.serverApiManager.central, TQRootV2.Instance.serverApiManager.game);
        long tables = BookVersions.Sum(EmbeddedBooks.Versions(), []);
        game.bookDataTotalVersion = () => tables;
        accounts.Connect(central, 10);
        string account = Get<ResponseCreateAccount>(done => accounts.CreateGuest(done, null, null)).accountId;
        Address = Get<ResponseVerifyAccount>(done => accounts.VerifyGuest(account, null, done, null, null)).gameServerUrl;
        game.Connect(Address, 10);
        Id = Get<ResponseLogin>(done => game.LoginGuest(account, TQLanguageType.EN, false, done)).body.publicId;
        Get<ResponseChangeNickname>(done => game.ChangeNickname(name, done, null, null));
        (Relay.LocalPlayer.Name, Relay.LocalPlayer.Properties["publicId"]) = (name, Id);
    }

    public RelayClient Relay { get; }
    public Ear Ear { get; }
    public string Id { get; }
    public string Address { get; }
    public IReadOnlyList<string> Problems => problems;

    public void Dispose() => app.Dispose();

    /// A room of the game server's, which he opens on the relay. Its name.
    public string Open(int most, bool visible, Dictionary<string, object?> properties)
    {
        using var turn = app.Use();
        var room = Get<ResponseCreateRoom>(done => TQRootV2.Instance.serverApiManager.game.CreateMultiPlayRoom(visible ? 1 : 2, false, done, null, null)).body.roomData!;
        Relay.CreateRoom(room.publicId, most, visible, properties);
        return room.publicId;
    }

    /// Another room, for nobody yet. Its id comes once the house has answered.
    public void Ask(Action<string> made) => Do(() => TQRootV2.Instance.serverApiManager.game.CreateMultiPlayRoom(2, true, reply => made(reply.body.roomData!.id)));

    public void Frame() => app.Frame(0.001);

    public void Connect(string region = "asia") => Do(() => Relay.Connect(new Uri(Address + "relay"), TQHttpRequest.Cookies, "", region, "1.0"));

    public void Do(Action action)
    {
        using var turn = app.Use();
        action();
    }

    /// Runs all games until something is so.
    public static void Until(Func<bool> done, params IEnumerable<RoomFriend> friends)
    {
        for (int i = 0; i < 50_000 && !done(); i++)
        {
            foreach (var friend in friends) friend.app.Frame(0.02);
            Thread.Sleep(1);
        }
        Assert.True(done(), "It never came.\n" + string.Join("\n", friends.SelectMany(friend => friend.problems.Prepend(friend.Relay.LocalPlayer.Name))));
    }

    T Get<T>(Action<Action<T>> ask) where T : class
    {
        T? reply = null;
        ask(done => reply = done);
        for (int i = 0; i < 50_000 && reply == null; i++)
        {
            app.Frame(0.001);
            Thread.Sleep(1);
        }
        Assert.True(reply != null, string.Join("\n", problems));
        return reply!;
    }
}

/// Writes down what it hears.
sealed class Ear : Component, IRelayListener
{
    public List<string> Heard { get; } = [];

    void IRelayListener.OnConnectedToMaster() => Heard.Add("connected");
    void IRelayListener.OnConnectionFail(RelayCause cause) => Heard.Add($"failed {cause}");
    void IRelayListener.OnJoinedLobby() => Heard.Add("lobby");
    void IRelayListener.OnCreatedRoom() => Heard.Add("created");
    void IRelayListener.OnCreateRoomFailed(int code, string message) => Heard.Add($"not created {code}");
    void IRelayListener.OnRandomJoinFailed(int code, string message) => Heard.Add($"no room {code}");
    void IRelayListener.OnJoinRoomFailed(int code, string message) => Heard.Add($"not joined {code}");
    void IRelayListener.OnRoomPropertiesChanged(IReadOnlyDictionary<string, object?> changes) => Heard.Add($"room {string.Join(' ', changes)}");
    void IRelayListener.OnJoinedRoom() => Heard.Add("joined");
    void IRelayListener.OnLeftRoom() => Heard.Add("left");
    void IRelayListener.OnPlayerConnected(RelayPlayer player) => Heard.Add($"+{player.Name}");
    void IRelayListener.OnPlayerDisconnected(RelayPlayer player) => Heard.Add($"-{player.Name}");
    void IRelayListener.OnMasterClientSwitched(RelayPlayer master) => Heard.Add($"master {master.Name}");
    void IRelayListener.OnPlayerPropertiesChanged(RelayPlayer player, IReadOnlyDictionary<string, object?> changes) => Heard.Add($"{player.Name} {string.Join(' ', changes)}");
}
