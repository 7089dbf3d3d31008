namespace Servers;

/// Players who share a battle. The first of them is its master.
sealed class RelayRoom(string name, int most, bool isVisible, Dictionary<string, object?> properties)
{
    const int StartGame = 0;

    /// By number: from 1, and never given twice.
    readonly List<RelayMember> members = [];

    /// Whose objects there are.
    readonly Dictionary<int, Made> things = [];
    int lastNumber;

    readonly record struct Made(RelayMember By, bool IsRooms);

    public string Name => name;
    public bool IsOpen { get; private set; } = true;
    public bool IsVisible { get; private set; } = isVisible;
    public bool IsFull => members.Count >= most;
    public bool IsEmpty => members.Count == 0;

    RelayMember Master => members[0];

    /// Battle ids are written under the members' own ids, so none may be there twice or be a property.
    public bool Accepts(RelayMember one) => !properties.ContainsKey(one.PublicId) && members.TrueForAll(member => member.PublicId != one.PublicId);

    public void Enter(RelayMember one)
    {
        (one.Room, one.Number) = (this, ++lastNumber);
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
            case RelayWord.Properties when isMaster:
                foreach (var (key, value) in said.Get<Dictionary<string, object?>>(0)) properties[key] = value;
                Pass(from, said);
                break;
            case RelayWord.Flags when isMaster:
                (IsOpen, IsVisible) = (said.Get<bool>(0), said.Get<bool>(1));
                Pass(from, said);
                break;
            case RelayWord.MemberProperties when isMaster || said.Get<int>(0) == from.Number:
                ChangeMember(from, said);
                break;
            case RelayWord.Event when isMaster || said.Get<int>(0) != StartGame:
                Tell(RelayWord.Event, except: null, from.Number, said.Get<int>(0));
                break;
            case RelayWord.Call: Call(from, said); break;
            case RelayWord.Make when (isMaster || !said.Get<bool>(5)) && things.TryAdd(said.Get<int>(0), new(from, said.Get<bool>(5))): Pass(from, said); break;
            case RelayWord.Destroy when Controls(from, said.Get<int>(0)) && things.Remove(said.Get<int>(0)): Pass(from, said); break;
            case RelayWord.Stream when Controls(from, said.Get<int>(0)): Pass(from, said); break;
        }
    }

    /// Nobody gets another id, not even by the master.
    void ChangeMember(RelayMember from, RelayMessage said)
    {
        if (members.Find(one => one.Number == said.Get<int>(0)) is not { } member) return;
        var changes = said.Get<Dictionary<string, object?>>(1);
        changes.Remove("publicId");
        foreach (var (key, value) in changes) member.Properties[key] = value;
        Tell(RelayWord.MemberProperties, except: from, from.Number, member.Number, changes);
    }

    /// The sender has done his part himself.
    void Call(RelayMember from, RelayMessage said)
    {
        var target = (RelayTarget)said.Get<int>(2);
        var one = target == RelayTarget.Master ? Master : target == RelayTarget.One ? members.Find(member => member.Number == said.Get<int>(3)) : null;
        if (target is RelayTarget.All or RelayTarget.Others) Pass(from, said);
        else if (one != from) one?.Send(RelayWord.Call, [from.Number, .. said.Values]);
    }

    bool Controls(RelayMember one, int view) => things.TryGetValue(view, out var made) && (made.IsRooms ? one == Master : made.By == one);

    void Pass(RelayMember from, RelayMessage said) => Tell(said.Word, from, [from.Number, .. said.Values]);

    void Tell(RelayWord word, RelayMember? except, params object?[] values)
    {
        byte[] bytes = new RelayMessage(word, values).ToBytes();
        foreach (var member in members)
            if (member != except) member.Send(bytes);
    }
}
