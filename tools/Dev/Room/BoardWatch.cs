using ZP.Game.Battle.Logic;

namespace Dev;

/// Holds what the members of a room see against what its master sees. What is on its way is no difference, what stays one is.
sealed class BoardWatch
{
    /// Seconds between two looks. What differs in both was not on its way.
    const float Pause = 5;

    readonly Dictionary<WardMember, float> waiting = [];
    HashSet<string> before = [];
    float passed;

    public int Waits { get; private set; }
    public float LongestWait { get; private set; }
    public List<string> Differences { get; } = [];

    public void Look(List<Guest> guests, float time)
    {
        foreach (var guest in guests) Wait(guest.Member, time);
        passed += time;
        if (passed < Pause || waiting.Count > 0) return;
        passed = 0;
        if (guests.Find(static guest => guest.Member.Room.Relay.IsMaster) is not { } master || Board(master.Member) is not { } truth) return;
        var now = new HashSet<string>();
        foreach (var guest in guests)
            if (Board(guest.Member) is { } board)
                foreach (int id in truth.Keys.Union(board.Keys))
                    if (truth.GetValueOrDefault(id) != board.GetValueOrDefault(id))
                        now.Add($"{guest.Member.Room.Relay.LocalPlayer.Name} sees {board.GetValueOrDefault(id) ?? "nothing"}, the master {truth.GetValueOrDefault(id) ?? "nothing"}");
        Differences.AddRange(now.Intersect(before));
        before = now;
    }

    void Wait(WardMember member, float time)
    {
        if (member.Ask(static () => MultiPlayBattleHandler.Instance)?.battle is not { battleProcess: BattleProcess.Pause })
        {
            waiting.Remove(member);
            return;
        }
        if (waiting.TryAdd(member, 0)) Waits++;
        LongestWait = Math.Max(LongestWait, waiting[member] += time);
    }

    /// Towers and monsters by their ids.
    static Dictionary<int, string?>? Board(WardMember member) => member.Ask(static () => MultiPlayBattleHandler.Instance)?.battle is { battleProcess: BattleProcess.MainProcess } battle
        ? battle.totalObjectList.Values.Where(one => one.IsAlive()).ToDictionary(static one => one.GetObjectID(), static one => (string?)$"{one.templateID} of {one.ownedPlayerID} ({one.GetObjectID()})") : null;
}
