namespace Servers;

/// Where a member sits in the battle that his room plays: the game server's id of the room, the ward, and his number from 1 on.
public sealed record WardSeat(string RoomId, int Ward, int Number);

/// Players who share a battle. The first of them is its master.
sealed class RelayRoom
{
    const int StartGame = 0;

    /// At the same time. In whole nights there were up to 25.
    const int MostThings = 1000;

    readonly string name;
    readonly int most;

    /// What the game server says of the room, what its master writes, and the members' numbers under their public ids.
    readonly Dictionary<string, object?> properties;

    /// By number: from 1, and never given twice.
    readonly List<RelayMember> members = [];

    /// Whose objects there are.
    readonly Dictionary<int, Made> things = [];
    int lastNumber;

    bool isOpen = true;

    readonly record struct Made(RelayMember By, bool IsRooms);

    public RelayRoom(Room room, int most, bool isVisible, Dictionary<string, object?> wanted)
    {
        (name, this.most, IsVisible) = (room.Name, most, isVisible);
        properties = wanted.Where(one => MayWrite(one.Key, one.Value)).ToDictionary();
        properties[RoomProperty.Id] = room.id;
        properties[RoomProperty.Token] = room.token;
        properties[RoomProperty.Seed] = room.seed;
        properties[RoomProperty.IsFree] = room.isFree;
    }

    public string Name => name;

    /// Nobody comes into a battle.
    public bool IsOpen => isOpen && !HasBegun;
    public bool IsVisible { get; private set; }
    public bool IsFull => members.Count >= most;
    public bool IsEmpty => members.Count == 0;

    RelayMember Master => members[0];

    /// The master has given the members their numbers. Nothing changes any more that their battles are made of.
    bool HasBegun { get; set; }

    /// Battle ids are written under the members' own ids, so none may be there twice or be a property.
    public bool Accepts(RelayMember one) => !properties.ContainsKey(one.PublicId) && members.TrueForAll(member => member.PublicId != one.PublicId);

    public WardSeat? SeatOf(string publicId) =>
        properties.GetValueOrDefault(publicId) is int number && properties.GetValueOrDefault(RoomProperty.Ward) is int ward ? new((string)properties[RoomProperty.Id]!, ward, number) : null;

    public void Enter(RelayMember one)
    {
        (one.Room, one.Number, one.HasPlayed) = (this, ++lastNumber, false);
        Tell(RelayWord.Came, except: null, one.Number, one.Name, one.Properties);
        members.Add(one);
        object?[] all = [.. members.SelectMany(member => (object?[])[member.Number, member.Name, member.Properties])];
        one.Send(RelayWord.Entered, [name, IsOpen, IsVisible, most, properties, one.Number, .. all]);
    }

    /// His own objects go with him; the room's pass to the next master.
    public void Leave(RelayMember one)
    {
        members.Remove(one);
        one.Room = null;
        foreach (var (view, made) in things.ToList())
            if (made.By == one && !made.IsRooms) things.Remove(view);
        if (!IsEmpty) Tell(RelayWord.Gone, except: null, one.Number, Master.Number);
    }

    public void Hear(RelayMember from, RelayMessage said)
    {
        bool isMaster = from == Master;
        switch (said.Word)
        {
            case RelayWord.Properties when isMaster: Change(from, said.Get<Dictionary<string, object?>>(0)); break;
            case RelayWord.Flags when isMaster:
                (isOpen, IsVisible) = (said.Get<bool>(0), said.Get<bool>(1));
                Pass(from, said);
                break;
            case RelayWord.MemberProperties: ChangeMember(from, isMaster, said); break;
            case RelayWord.Event when isMaster || said.Get<int>(0) != StartGame:
                Tell(RelayWord.Event, except: null, from.Number, said.Get<int>(0));
                break;
            case RelayWord.Call: Call(from, said); break;
            case RelayWord.Make when (isMaster || !said.Get<bool>(5)) && MayMake(from, said.Get<int>(0)):
                things.Add(said.Get<int>(0), new(from, said.Get<bool>(5)));
                from.HasPlayed |= !said.Get<bool>(5);
                Pass(from, said);
                break;
            case RelayWord.Destroy when Controls(from, said.Get<int>(0)) && things.Remove(said.Get<int>(0)): Pass(from, said); break;
            case RelayWord.Stream when Controls(from, said.Get<int>(0)): Pass(from, said); break;
        }
    }

    void Change(RelayMember master, Dictionary<string, object?> wanted)
    {
        var changes = new Dictionary<string, object?>();
        foreach (var (key, value) in wanted)
            if (MayWrite(key, value)) changes[key] = properties[key] = value;
        if (changes.Count == 0) return;
        HasBegun |= members.Exists(one => properties.ContainsKey(one.PublicId));
        Tell(RelayWord.Properties, master, master.Number, changes);
    }

    /// For the master.
    bool MayWrite(string key, object? value) => key switch
    {
        RoomProperty.Kills => value is int,
        RoomProperty.Waits => value is float,
        RoomProperty.Ward => value is int && !HasBegun,
        _ => value is int number && !HasBegun && number >= 1 && number <= most && members.Exists(one => one.PublicId == key)
            && !members.Exists(one => one.PublicId != key && properties.GetValueOrDefault(one.PublicId) is int taken && taken == number)
    };

    /// Until the battle begins, members may bring something else that is theirs. The master counts whom each of them beat.
    void ChangeMember(RelayMember from, bool isMaster, RelayMessage said)
    {
        if (members.Find(one => one.Number == said.Get<int>(0)) is not { } member) return;
        var (wanted, changes) = (said.Get<Dictionary<string, object?>>(1), new Dictionary<string, object?>());
        if (member == from && !HasBegun)
            foreach (var (key, value) in member.Guest.Bring(member.Properties.Concat(wanted).GroupBy(one => one.Key).ToDictionary(one => one.Key, one => one.Last().Value)))
                if (wanted.ContainsKey(key) && key != MemberProperty.Kills) changes[key] = value;
        if (isMaster && wanted.GetValueOrDefault(MemberProperty.Kills) is int kills) changes[MemberProperty.Kills] = kills;
        if (changes.Count == 0) return;
        foreach (var (key, value) in changes) member.Properties[key] = value;
        Tell(RelayWord.MemberProperties, except: from, from.Number, member.Number, changes);
    }

    /// Everybody numbers his things himself, behind his own number.
    bool MayMake(RelayMember from, int view) => view / RelayMessage.ThingsEach == from.Number && !things.ContainsKey(view) && things.Count < MostThings;

    /// The sender has done his part himself.
    void Call(RelayMember from, RelayMessage said)
    {
        var target = (RelayTarget)said.Get<int>(2);
        var one = target == RelayTarget.Master ? Master : target == RelayTarget.One ? members.Find(member => member.Number == said.Get<int>(3)) : null;
        if (target is RelayTarget.All or RelayTarget.Others) Pass(from, said);
        else if (one != from && one != null && Stamped(from, said) is { } bytes) one.Send(bytes);
    }

    bool Controls(RelayMember one, int view) => things.TryGetValue(view, out var made) && (made.IsRooms ? one == Master : made.By == one);

    void Pass(RelayMember from, RelayMessage said)
    {
        if (Stamped(from, said) is { } bytes) Tell(bytes, from);
    }

    /// With the sender's number in front. None when that is too long for anybody to hear: then he is out.
    static byte[]? Stamped(RelayMember from, RelayMessage said)
    {
        byte[] bytes = new RelayMessage(said.Word, [from.Number, .. said.Values]).ToBytes();
        if (bytes.Length <= RelayMessage.Most) return bytes;
        from.Close();
        return null;
    }

    void Tell(RelayWord word, RelayMember? except, params object?[] values) => Tell(new RelayMessage(word, values).ToBytes(), except);

    void Tell(byte[] bytes, RelayMember? except)
    {
        foreach (var member in members)
            if (member != except) member.Send(bytes);
    }
}
