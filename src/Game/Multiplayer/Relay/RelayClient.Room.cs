public sealed partial class RelayClient
{
    readonly List<RelayPlayer> players = [];
    Dictionary<string, object?> properties = [];
    bool isOpen, isVisible;

    /// He has said that he goes. What the others still say concerns him no more: they may just begin the night.
    bool isLeaving;

    /// By their coming. None outside a room.
    public IReadOnlyList<RelayPlayer> Players => players;

    public bool IsInRoom { get; private set; }

    /// Whoever is alone decides for himself.
    public bool IsMaster => !IsInRoom || players[0] == LocalPlayer;

    public RelayPlayer Master => IsInRoom ? players[0] : LocalPlayer;

    public string RoomName { get; private set; } = "";
    public int MaxPlayers { get; private set; }
    public IReadOnlyDictionary<string, object?> RoomProperties => properties;

    /// Nobody else may enter a closed room. Whoever has no key finds only visible ones.
    public bool IsRoomOpen { get => isOpen; set => Flag(value, isVisible); }
    public bool IsRoomVisible { get => isVisible; set => Flag(isOpen, value); }

    /// An event that a member raised: he and its code.
    public event Action<RelayPlayer, int>? Raised;

    public void CreateRoom(string name, int maxPlayers, bool visible, Dictionary<string, object?> properties) => Present(RelayWord.Create, name, maxPlayers, visible, properties);

    public void JoinRoom(string name) => Present(RelayWord.Join, name);

    public void JoinRandomRoom() => Present(RelayWord.JoinRandom);

    public void LeaveRoom()
    {
        if (!IsInRoom || isLeaving) return;
        isLeaving = true;
        Send(RelayWord.Leave);
    }

    public T GetRoomProperty<T>(string key, T other) => properties.GetValueOrDefault(key) is T value ? value : other;

    /// For the master. Here it holds at once, and is heard before this returns.
    public void SetRoomProperties(Dictionary<string, object?> changes)
    {
        if (!IsInRoom || !IsMaster) return;
        Send(RelayWord.Properties, changes);
        Merge(changes);
    }

    /// A member changes his own ones, and the master everybody's.
    public void SetPlayerProperties(RelayPlayer player, Dictionary<string, object?> changes)
    {
        foreach (var (key, value) in changes) player.Properties[key] = value;
        if (!IsInRoom) return;
        Send(RelayWord.MemberProperties, player.Number, changes);
        Tell(listener => listener.OnPlayerPropertiesChanged(player, changes));
    }

    /// To all, also to this client.
    public void Raise(int code)
    {
        if (IsInRoom) Send(RelayWord.Event, code);
    }

    /// Of a side in the battle.
    public RelayPlayer? GetRelayPlayer(int battleId)
    {
        foreach (var player in players)
            if (player.IsMyBattleID(battleId)) return player;
        return null;
    }

    void Present(RelayWord word, params object?[] values) => Send(word, [LocalPlayer.Name, LocalPlayer.Properties, .. values]);

    void Flag(bool open, bool visible)
    {
        if (!IsInRoom || !IsMaster || (open, visible) == (isOpen, isVisible)) return;
        (isOpen, isVisible) = (open, visible);
        Send(RelayWord.Flags, open, visible);
    }

    void Merge(Dictionary<string, object?> changes)
    {
        foreach (var (key, value) in changes) properties[key] = value;
        Tell(listener => listener.OnRoomPropertiesChanged(changes));
    }

    void Enter(RelayMessage message)
    {
        RoomName = message.Get<string>(0);
        isOpen = message.Get<bool>(1);
        isVisible = message.Get<bool>(2);
        MaxPlayers = message.Get<int>(3);
        int own = message.Get<int>(5);
        properties = [];
        players.Clear();
        for (int at = 6; at < message.Values.Length; at += 3)
        {
            int number = message.Get<int>(at);
            // The others play against what the relay let through, and so does this game.
            if (number == own) (LocalPlayer.Number, LocalPlayer.Properties) = (own, message.Get<Dictionary<string, object?>>(at + 2));
            players.Add(number == own ? LocalPlayer : Member(message, at));
        }
        (IsInRoom, IsInLobby, isLeaving) = (players.Contains(LocalPlayer), false, false);
        if (!IsInRoom) throw new InvalidDataException("We are not in our room.");
        Merge(message.Get<Dictionary<string, object?>>(4));
        Tell(static listener => listener.OnJoinedRoom());
    }

    void Welcome(RelayMessage message)
    {
        if (!IsInRoom) return;
        var player = Member(message, 0);
        players.Add(player);
        Tell(listener => listener.OnPlayerConnected(player));
    }

    void SeeOff(RelayMessage message)
    {
        if (Find(message.Get<int>(0)) is not { } player) return;
        var master = Master;
        players.Remove(player);
        Tell(listener => listener.OnPlayerDisconnected(player));
        DestroyThingsOf(player);
        if (Master != master) Tell(listener => listener.OnMasterClientSwitched(Master));
    }

    /// The room is over for us.
    void Forget()
    {
        IsInRoom = false;
        players.Clear();
        views.Clear();
        Tell(static listener => listener.OnLeftRoom());
    }

    RelayPlayer Member(RelayMessage message, int at) =>
        new(this, message.Get<int>(at)) { Name = message.Get<string>(at + 1), Properties = message.Get<Dictionary<string, object?>>(at + 2) };

    RelayPlayer? Find(int number) => players.Find(player => player.Number == number);

    /// What a member said: his number comes first.
    void HearMember(RelayMessage message)
    {
        if (!IsInRoom || isLeaving || Find(message.Get<int>(0)) is not { } from) return;
        switch (message.Word)
        {
            case RelayWord.Properties: Merge(message.Get<Dictionary<string, object?>>(1)); break;
            case RelayWord.Flags: (isOpen, isVisible) = (message.Get<bool>(1), message.Get<bool>(2)); break;
            case RelayWord.MemberProperties when Find(message.Get<int>(1)) is { } player:
                var changes = message.Get<Dictionary<string, object?>>(2);
                foreach (var (key, value) in changes) player.Properties[key] = value;
                Tell(listener => listener.OnPlayerPropertiesChanged(player, changes));
                break;
            case RelayWord.Event:
                foreach (var listener in Delegate.EnumerateInvocationList(Raised))
                    try { listener(from, message.Get<int>(1)); }
                    catch (Exception error) { Log.Error("A raised event could not be handled", error); }
                break;
            default: HearView(from, message); break;
        }
    }
}
