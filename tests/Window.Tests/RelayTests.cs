using Dev;
using Servers;
using Shared;

namespace WindowTests;

/// Several games share a room over the real relay.
public sealed class RelayTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("relay").FullName;
    readonly List<RoomFriend> friends = [];
    ServerSettings settings = null!;
    ServerHost host = null!;

    public async ValueTask InitializeAsync()
    {
        Assert.NotEmpty(Repository.Content);
        settings = OwnHouse.Settings(folder);
        host = await ServerHost.Start(settings);
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var friend in friends) friend.Dispose();
        await host.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task FriendsMeetAndTheFirstOfThemLeads()
    {
        var (ann, bob, cat) = (Enter("Ann"), Enter("Bob"), Enter("Cat"));
        bob.Do(bob.Relay.JoinRandomRoom);
        Until(() => bob.Ear.Heard.Contains("no room 32760"));
        string ward = ann.Open(3, visible: true, new() { ["scenarioId"] = 7, ["matchTime"] = 20f });
        Until(() => ann.Relay.IsInRoom);
        Assert.True(ann.Ear.Heard is ["connected", "created", var told, "joined"] && told.StartsWith("room [scenarioId, 7] [matchTime, 20] [roomId, "));
        bob.Do(bob.Relay.JoinRandomRoom);
        Until(() => ann.Relay.Players.Count == 2 && bob.Relay.IsInRoom);
        cat.Do(() => cat.Relay.JoinRoom(ward));
        Until(() => friends.All(friend => friend.Relay.Players.Count == 3));
        foreach (var friend in friends) Assert.Equal(["Ann", "Bob", "Cat"], friend.Relay.Players.Select(player => player.Name));

        // The master writes: at once for himself, and then everybody knows his side.
        ann.Do(() => ann.Relay.SetRoomProperties(new() { [ann.Id] = 1, [bob.Id] = 2, [cat.Id] = 3 }));
        Assert.Equal(2, ann.Relay.GetRelayPlayer(2)!.Number);
        Until(() => cat.Relay.GetRelayPlayer(2) is { Name: "Bob" });
        ann.Do(() => ann.Relay.SetPlayerProperties(ann.Relay.Players[1], new() { ["bossKillCount"] = 4 }));
        Until(() => bob.Ear.Heard.Contains("Bob [bossKillCount, 4]"));

        ann.Do(ann.Relay.LeaveRoom);
        Until(() => ann.Ear.Heard[^1] == "connected" && bob.Ear.Heard[^1] == "master Bob" && cat.Ear.Heard[^1] == "master Bob");
        Assert.Equal(["left", "connected"], ann.Ear.Heard[^2..]);
        Assert.Equal("-Ann", cat.Ear.Heard[^2]);
        Assert.True(bob.Relay.IsMaster && ann.Relay.IsMaster && !cat.Relay.IsMaster);

        await host.DisposeAsync();
        Until(() => cat.Ear.Heard[^1] == "left");
        Assert.Equal(("failed Lost", false, false), (cat.Ear.Heard[^2], cat.Relay.IsConnected, cat.Relay.IsInRoom));
    }

    [Fact]
    public async Task NobodyPretendsToBeSomebodyElse()
    {
        var (ann, bob, cat) = (Enter("Ann"), Enter("Bob"), Enter("Cat"));
        string ward = ann.Open(4, visible: false, new() { ["token"] = "mine" });
        Until(() => ann.Relay.IsInRoom);
        string token = ann.Relay.GetRoomProperty("token", "");
        Assert.NotEqual("mine", token);
        foreach (string id in (string[])["token", ann.Id, ""])
        {
            bob.Ear.Heard.Clear();
            bob.Do(() =>
            {
                bob.Relay.LocalPlayer.Properties["publicId"] = id;
                bob.Relay.JoinRoom(ward);
            });
            Until(() => bob.Ear.Heard is ["not joined 32752"]);
        }
        bob.Do(() =>
        {
            bob.Relay.LocalPlayer.Properties["publicId"] = bob.Id;
            bob.Relay.JoinRoom(ward);
        });
        Until(() => bob.Relay.IsInRoom);

        // He speaks for the room, without our own client's scruples.
        using (var rogue = new RelayLink(Internet.Instance, new Uri(cat.Address + "relay"), CookiesOf(cat)))
        {
            rogue.Send(Packet(new(RelayWord.Hello, "", "asia", "1.0"), new(RelayWord.Join, "Rogue", new Dictionary<string, object?> { ["publicId"] = cat.Id }, ward),
                new(RelayWord.Properties, new Dictionary<string, object?> { ["token"] = "mine" }), new(RelayWord.Flags, false, false), new(RelayWord.Event, 0),
                new(RelayWord.MemberProperties, 1, new Dictionary<string, object?> { ["charId"] = 9 }), new(RelayWord.Event, 4)));
            int code = -1;
            ann.Relay.Raised += (_, raised) => code = raised;
            Until(() => code != -1);
            Assert.Equal((4, token, true), (code, ann.Relay.GetRoomProperty("token", ""), ann.Relay.IsRoomOpen));
            Assert.NotEqual(9, ann.Relay.LocalPlayer.Get("charId", 0));
        }
        Until(() => ann.Ear.Heard.Contains("-Cat"));

        var stranger = new RelayLink(Internet.Instance, new Uri(cat.Address + "relay"), new());
        for (int i = 0; i < 5000 && stranger.Cause == null; i++) await Task.Delay(1, TestContext.Current.CancellationToken);
        Assert.Equal(RelayCause.InvalidAuthentication, stranger.Cause);
    }

    [Fact]
    public void ABannedPlayerIsShownOutAndStaysOut()
    {
        var (ann, bob) = (Enter("Ann"), Enter("Bob"));
        string ward = ann.Open(4, visible: true, []);
        Until(() => ann.Relay.IsInRoom);
        bob.Do(() => bob.Relay.JoinRoom(ward));
        Until(() => ann.Relay.Players.Count == 2);
        Operator.Run(settings, "ban", bob.Id);
        Until(() => ann.Ear.Heard[^1] == "-Bob" && !bob.Relay.IsConnected);
        bob.Connect();
        Until(() => bob.Ear.Heard[^1] == "failed InvalidAuthentication");
    }

    [Fact]
    public void ThingsAreSharedAndCallsKeepTheirOrder()
    {
        var (ann, bob, cat) = (Enter("Ann"), Enter("Bob"), Enter("Cat"));
        foreach (var friend in friends)
            friend.Do(() =>
            {
                App.Current.Assets.Teach(path => path == "bell" ? Bell.Make() : null);
                friend.Relay.Accepts = thing => thing.Path == "bell";
            });
        string ward = ann.Open(4, visible: false, []);
        Until(() => ann.Relay.IsInRoom);
        bob.Do(() => bob.Relay.JoinRoom(ward));
        Until(() => bob.Relay.IsInRoom && ann.Relay.Players.Count == 2);
        cat.Do(() => cat.Relay.JoinRoom(ward));
        Until(() => cat.Relay.IsInRoom && ann.Relay.Players.Count == 3);
        ann.Do(() => ann.Relay.SetRoomProperties(new() { [ann.Id] = 1, [bob.Id] = 2, [cat.Id] = 3 }));

        Bell? here = null, there = null;
        ann.Do(() => here = ann.Relay.Make("bell", new(3, 4, 0), isRooms: true, 5, "x")!.Own<Bell>());
        Until(() => (there = Find(bob)) != null);
        Assert.Equal(("Ann 5 x", new Vector3(3, 4, 0)), (there!.From, there.Object.WorldPosition));

        // Rings bring about echoes, which must arrive after them.
        ann.Do(() => here!.View.Call(nameof(Bell.Ring), RelayTarget.All, 2, 1L));
        Assert.Equal(["ring 2 1", "echo", "echo"], here!.Heard);
        Until(() => there.Heard.Count == 3);
        Assert.Equal(here.Heard, there.Heard);

        // Bob may ring for himself, but neither for Ann nor as the master, nor something else.
        bob.Do(() =>
        {
            there.View.Call(nameof(Bell.Ask), RelayTarget.Master, 1);
            there.View.Call(nameof(Bell.Echo), RelayTarget.Others);
            there.View.Call("Destroy", RelayTarget.Others);
            there.View.Call(nameof(Bell.Ask), RelayTarget.Master, "2");
            there.View.Call(nameof(Bell.Ask), bob.Relay.GetRelayPlayer(1), 2);
        });
        Until(() => here.Heard.Count == 4);
        Assert.Equal("asked 2", here.Heard[^1]);

        // It moves where its master has it, also with the next master.
        ann.Do(() => here.Object.WorldPosition = new(4, 4, 0));
        Until(() => there.Object.WorldPosition.X == 4 && there.Time == here.Time);
        ann.Dispose();
        friends.Remove(ann);
        Until(() => there.View.IsMine);
        bob.Do(() => there.Object.WorldPosition = new(5, 4, 0));
        var beside = Find(cat)!;
        Until(() => beside.Object.WorldPosition.X == 5);
        bob.Do(() => bob.Relay.Destroy(there.View));
        Until(() => beside.IsGone);
        Assert.True(there.IsGone);
    }

    static Bell? Find(RoomFriend friend)
    {
        Bell? found = null;
        friend.Do(() => found = App.Current.All<Bell>().Find(bell => bell.From != ""));
        return found;
    }

    static System.Net.CookieContainer CookiesOf(RoomFriend friend)
    {
        System.Net.CookieContainer? cookies = null;
        friend.Do(() => cookies = TQHttpRequest.Cookies);
        return cookies!;
    }

    static byte[] Packet(params RelayMessage[] messages)
    {
        var packet = new MemoryStream();
        foreach (var message in messages) RelayPacket.TryAdd(packet, message.ToBytes());
        return packet.ToArray();
    }

    RoomFriend Enter(string name)
    {
        var friend = new RoomFriend(host, name);
        friends.Add(friend);
        friend.Connect();
        Until(() => friend.Relay.IsConnected);
        return friend;
    }

    void Until(Func<bool> done) => RoomFriend.Until(done, friends);

    sealed class Bell : Component, IRelayMade, IRelayStreamed
    {
        public List<string> Heard { get; } = [];
        public string From { get; private set; } = "";
        public float Time { get; private set; } = 0.5f;
        public RelayView View => Object.Get<RelayView>();

        public static SceneObject Make()
        {
            var bell = new SceneObject("bell");
            bell.Add<RelayView>();
            bell.Add<RelayTransform>();
            bell.Add<Bell>();
            return bell;
        }

        [RelayCall(FromMaster = true)]
        public void Ring(int times, long loudness)
        {
            Heard.Add($"ring {times} {loudness}");
            if (View.IsMine)
                for (int i = 0; i < times; i++) View.Call(nameof(Echo), RelayTarget.All);
        }

        [RelayCall(FromMaster = true)]
        public void Echo() => Heard.Add("echo");

        [RelayCall(Player = 0)]
        public void Ask(int player) => Heard.Add($"asked {player}");

        void IRelayMade.OnRelayInstantiate(RelayMessageInfo info) => From = $"{info.Sender.Name} {string.Join(' ', info.Data)}";

        void IRelayStreamed.OnRelaySerializeView(RelayStream stream, RelayMessageInfo info)
        {
            if (stream.IsWriting) stream.SendNext(Time = 7);
            else Time = stream.ReceiveNext<float>();
        }
    }
}
