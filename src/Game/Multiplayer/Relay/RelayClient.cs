/// This game's place in the relay: its connection, the lobby and one room at a time. All that happens is told in the game's own frames,
/// and none of it between the call for a new scene and that scene's start.
public sealed partial class RelayClient : Component
{
    RelayLink? link
    {
        get;
        set => App.GoesOnUnseen = (field = value) != null;
    }

    readonly MemoryStream packet = new();
    double nextPacket, nextStream;

    public static RelayClient? Instance => App.Current.Only<RelayClient>();

    public IRelayListener? Listener { get; set; }

    /// Packets and streams a second.
    public int SendRate { get; set; } = 15;
    public int SerializationRate { get; set; } = 15;

    /// Seconds that a connection may spend in the background. Ours lives on there.
    public float BackgroundTimeout { get; set; }

    public string Region { get; private set; } = "";
    public bool IsConnected { get; private set; }
    public bool IsInLobby { get; private set; }

    public RelayPlayer LocalPlayer { get; private set; }

    public RelayClient() => LocalPlayer = new(this, 0);

    protected override void Frame()
    {
        while (link != null && !App.IsSceneDue)
            if (link.TryHear(out var message)) Hear(message);
            else if (link.Cause is { } cause) Lose(cause);
            else break;
    }

    protected override void LateFrame()
    {
        double now = App.Clock.Real;
        if (IsInRoom && now >= nextStream)
        {
            nextStream = now + 1.0 / SerializationRate;
            WriteStreams();
        }
        if (now < nextPacket) return;
        nextPacket = now + 1.0 / SendRate;
        SendPacket();
    }

    protected override void Destroyed()
    {
        link?.Dispose();
        link = null;
    }

    /// Only clients with the same application, region and version meet.
    public void Connect(Uri address, System.Net.CookieContainer cookies, string applicationId, string region, string version)
    {
        if (link != null) return;
        Region = region;
        link = new(App.Host.Network, address, cookies);
        Send(RelayWord.Hello, applicationId, region, version);
    }

    public void Disconnect()
    {
        if (link == null) return;
        Close();
        Tell(static listener => listener.OnDisconnected());
    }

    public void JoinLobby() => Send(RelayWord.JoinLobby);

    public void LeaveLobby()
    {
        IsInLobby = false;
        Send(RelayWord.LeaveLobby);
    }

    internal void Send(RelayWord word, params object?[] values)
    {
        if (link == null) return;
        byte[] message = new RelayMessage(word, values).ToBytes();
        if (RelayPacket.TryAdd(packet, message)) return;
        SendPacket();
        RelayPacket.TryAdd(packet, message);
    }

    /// Now, and not with the next packet.
    internal void SendPacket()
    {
        if (packet.Length == 0) return;
        link?.Send(packet.ToArray());
        packet.SetLength(0);
    }

    void Close()
    {
        SendPacket();
        link?.Dispose();
        link = null;
        packet.SetLength(0);
        IsConnected = IsInLobby = false;
    }

    void Lose(RelayCause cause)
    {
        Close();
        Tell(listener => listener.OnConnectionFail(cause));
        if (IsInRoom) Forget();
        Tell(static listener => listener.OnDisconnected());
    }

    void Hear(RelayMessage message)
    {
        try
        {
            if (message.Word < RelayWord.Welcome) HearMember(message);
            else HearRelay(message);
        }
        catch (InvalidDataException error) { Log.Warning($"The relay said something wrong: {error.Message}"); }
        catch (Exception error) { Log.Error("What a member said could not be handled", error); }
    }

    /// A member's word as it may stand in the log: short, and on one line.
    internal static string Plain(string word) => new([.. word.Take(40).Select(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '/' or '-' or ' ' ? sign : '?')]);

    void HearRelay(RelayMessage message)
    {
        switch (message.Word)
        {
            case RelayWord.Welcome:
                IsConnected = true;
                Tell(static listener => listener.OnConnected());
                Tell(static listener => listener.OnConnectedToMaster());
                break;
            case RelayWord.Refused: Lose((RelayCause)message.Get<int>(0)); break;
            case RelayWord.LobbyJoined:
                IsInLobby = true;
                Tell(static listener => listener.OnJoinedLobby());
                break;
            case RelayWord.LobbyLeft:
                IsInLobby = false;
                Tell(static listener => listener.OnLeftLobby());
                break;
            case RelayWord.Created: Tell(static listener => listener.OnCreatedRoom()); break;
            case RelayWord.CreateFailed: Tell(listener => listener.OnCreateRoomFailed(message.Get<int>(0), message.Get<string>(1))); break;
            case RelayWord.JoinFailed: Tell(listener => listener.OnJoinRoomFailed(message.Get<int>(0), message.Get<string>(1))); break;
            case RelayWord.RandomFailed: Tell(listener => listener.OnRandomJoinFailed(message.Get<int>(0), message.Get<string>(1))); break;
            case RelayWord.Entered: Enter(message); break;
            case RelayWord.Left:
                Forget();
                Tell(static listener => listener.OnConnectedToMaster());
                break;
            case RelayWord.Came: Welcome(message); break;
            case RelayWord.Gone: SeeOff(message); break;
        }
    }

    /// Whoever listens may fail, but what comes next must be heard.
    void Tell(Action<IRelayListener> what)
    {
        if (Listener == null) return;
        try { what(Listener); }
        catch (Exception error) { Log.Error("What the relay said could not be handled", error); }
    }
}
