using System.Buffers.Binary;

/// Sums up what happened in a battle. Two battles with the same seed and the same inputs have the same checksum after every
/// frame, on every machine; the log tells where two that should not differ went apart.
public sealed class BattleRecord
{
    const ulong Start = 14695981039346656037, Prime = 1099511628211;

    /// Each battle its own: battles of several threads would wait for each other.
    readonly Dictionary<Type, int> names = [];

    /// Of all that happened so far.
    public ulong Checksum { get; private set; } = Start;

    public long Frames { get; private set; }

    /// One line for each event, skill and frame, each with the battle's own time first. None unless somebody wants to read it.
    public List<string>? Log { get; set; }

    /// Of the last frame, for the log.
    float now;

    /// Only where there is a log: texts cost.
    public void Tell(string what) => Log?.Add(FormattableString.Invariant($"{now:0.000} {what}"));

    /// An event ran at this time of the queue.
    public void Add(BattleEvent happened, float time)
    {
        Mix(NameOf(happened.GetType()));
        Mix(BitConverter.SingleToInt32Bits(time));
        Mix(happened.GetID());
        Mix(happened.GetEventSender());
        Mix(happened.GetEventReciever());
        if (Log != null) Tell($"{happened}");
    }

    /// A frame is over: who owns what, and how everybody is.
    public void Add(Battle battle)
    {
        Frames++;
        now = battle.GetFloatPassedTime();
        Mix(BitConverter.SingleToInt32Bits(now));
        Mix((int)battle.battleProcess);
        foreach (var side in battle.Players.Values)
        {
            Mix(side.playerGold);
            Mix(side.playerEnergy);
        }
        foreach (var (id, one) in battle.totalObjectList)
        {
            Mix(id);
            Mix(one.NowHP);
            Mix(one.Location.x << 16 ^ one.Location.y);
        }
        if (Log != null) Tell($"{battle.battleProcess} {battle.totalObjectList.Count} objects {Checksum:x16}");
    }

    void Mix(long value)
    {
        Mix((int)value);
        Mix((int)(value >> 32));
    }

    void Mix(int value) => Checksum = (Checksum ^ (uint)value) * Prime;

    int NameOf(Type type)
    {
        if (!names.TryGetValue(type, out int name)) names.Add(type, name = StableHash.Of(type.Name));
        return name;
    }
}
