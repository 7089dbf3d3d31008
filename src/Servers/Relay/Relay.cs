namespace Servers;

/// Lets players of one room talk to each other. It knows nothing of battles, but who may say what: a room's master speaks for the
/// room, and everybody else for himself.
public sealed class Relay(TimeProvider clock, int mostMembers = 4)
{
    const int MostRooms = 10_000;

    /// Everything happens in one order, for all.
    readonly Lock order = new();
    readonly Dictionary<(string House, string Name), RelayRoom> rooms = [];
    readonly Random random = new();

    /// By their public ids. A player is here once: whoever comes again lost his connection.
    readonly Dictionary<string, RelayMember> present = [];

    internal TimeProvider Clock => clock;

    /// Hears who is out of a battle: the game server's id of the room, the account, and whether it had begun for him.
    public Action<string, string, bool> Left { get; set; } = static (_, _, _) => { };

    /// Rooms that there are, for tests and operators.
    public int Rooms { get { lock (order) return rooms.Count; } }

    /// Where a player sits, as the master of his room has written it. None before the battle begins.
    public WardSeat? SeatOf(string publicId)
    {
        lock (order) return present.GetValueOrDefault(publicId)?.Room?.SeatOf(publicId);
    }

    internal List<RelayGuest> Guests()
    {
        lock (order) return [.. present.Values.Select(member => member.Guest)];
    }

    /// He has nothing to say any more.
    internal void Dismiss(RelayGuest guest)
    {
        lock (order)
            if (present.TryGetValue(guest.PublicId, out var member)) End(member);
    }

    /// Carries out what a client says. What he can't say, or not now, is passed over.
    internal void Hear(RelayMember from, RelayMessage said)
    {
        lock (order)
        {
            if (from.IsOut) return;
            if (from.House == null)
            {
                if (said.Word == RelayWord.Hello) Greet(from, said);
                return;
            }
            switch (said.Word)
            {
                case RelayWord.Ping: from.Send(RelayWord.Pong); break;
                case RelayWord.JoinLobby: from.Send(RelayWord.LobbyJoined); break;
                case RelayWord.LeaveLobby: from.Send(RelayWord.LobbyLeft); break;
                case RelayWord.Create when from.Room == null: Create(from, said); break;
                case RelayWord.Join when from.Room == null: Join(from, said); break;
                case RelayWord.JoinRandom when from.Room == null: JoinRandom(from, said); break;
                case RelayWord.Leave when from.Room != null:
                    Leave(from);
                    from.Send(RelayWord.Left);
                    break;
                default: from.Room?.Hear(from, said); break;
            }
        }
    }

    /// He is gone, whatever the reason.
    internal void Forget(RelayMember member)
    {
        lock (order)
        {
            if (member.Room != null) Leave(member);
            if (present.GetValueOrDefault(member.PublicId) == member) present.Remove(member.PublicId);
        }
    }

    void End(RelayMember member)
    {
        if (member.Room != null) Leave(member);
        member.Close();
    }

    void Greet(RelayMember from, RelayMessage said)
    {
        string region = said.Get<string>(1);
        if (region is not ("asia" or "us")) from.Send(RelayWord.Refused, (int)RelayCause.InvalidRegion);
        else
        {
            from.House = $"{said.Get<string>(0)}/{region}/{said.Get<string>(2)}";
            if (present.TryGetValue(from.PublicId, out var before)) End(before);
            present[from.PublicId] = from;
            from.Send(RelayWord.Welcome, region);
        }
    }

    /// Rooms are the game server's: it made this one for him, and says what it is.
    void Create(RelayMember from, RelayMessage said)
    {
        var (name, wanted) = (said.Get<string>(2), said.Get<Dictionary<string, object?>>(5));
        var key = (from.House!, name);
        if (rooms.ContainsKey(key) || rooms.Count >= MostRooms) Refuse(from, RelayWord.CreateFailed, RelayRefusal.Exists, "This room exists already.");
        else if (!Present(from, said) || from.Guest.Room is not { } made || made.Name != name) Refuse(from, RelayWord.CreateFailed, RelayRefusal.NotAllowed, "Nobody knows you by that name.");
        else
        {
            var room = rooms[key] = new(made, Math.Clamp(said.Get<int>(3), 1, mostMembers), said.Get<bool>(4), wanted);
            from.Send(RelayWord.Created);
            room.Enter(from);
        }
    }

    void Join(RelayMember from, RelayMessage said)
    {
        if (!rooms.TryGetValue((from.House!, said.Get<string>(2)), out var room)) Refuse(from, RelayWord.JoinFailed, RelayRefusal.NoSuchRoom, "There is no such room.");
        else if (!room.IsOpen) Refuse(from, RelayWord.JoinFailed, RelayRefusal.Closed, "The room is closed.");
        else if (room.IsFull) Refuse(from, RelayWord.JoinFailed, RelayRefusal.Full, "The room is full.");
        else if (!Present(from, said) || !room.Accepts(from)) Refuse(from, RelayWord.JoinFailed, RelayRefusal.NotAllowed, "Nobody knows you by that name.");
        else room.Enter(from);
    }

    void JoinRandom(RelayMember from, RelayMessage said)
    {
        bool isKnown = Present(from, said);
        var free = rooms.Where(one => one.Key.House == from.House && one.Value is { IsOpen: true, IsVisible: true, IsFull: false } room && isKnown && room.Accepts(from)).ToList();
        if (free.Count == 0) Refuse(from, RelayWord.RandomFailed, RelayRefusal.NoRoom, "No room is open.");
        else free[random.Next(free.Count)].Value.Enter(from);
    }

    /// With the properties that the others see. He must be who he says.
    static bool Present(RelayMember member, RelayMessage said)
    {
        var all = said.Get<Dictionary<string, object?>>(1);
        member.Properties = member.Guest.Bring(all);
        return all.GetValueOrDefault(MemberProperty.PublicId) is string id && id == member.PublicId;
    }

    static void Refuse(RelayMember member, RelayWord how, int code, string why) => member.Send(how, code, why);

    void Leave(RelayMember member)
    {
        var room = member.Room!;
        if (room.SeatOf(member.PublicId) is { } seat) Left(seat.RoomId, member.Guest.AccountId, member.HasPlayed);
        room.Leave(member);
        if (room.IsEmpty) rooms.Remove((member.House!, room.Name));
    }
}
