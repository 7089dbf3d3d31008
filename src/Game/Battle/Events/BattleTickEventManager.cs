namespace ZP.Game.Battle.Logic;

/// Runs events at their tick, one tick an update: for battles that several machines play together.
public sealed class BattleTickEventManager : IBattleEventManager
{
    readonly Dictionary<long, List<BattleEvent>> battleEvents = [];

    /// The next one to run.
    public long NowTick { get; private set; }

    public override IReadOnlyList<BattleEvent> Waiting => [.. battleEvents.Values.SelectMany(static events => events)];

    public override void Dispose()
    {
        foreach (var events in battleEvents.Values) events.Clear();
        battleEvents.Clear();
    }

    public override void AddEvent(BattleEvent? battleEvent) => AddEvent(battleEvent, NowTick);

    /// A tick that has passed means the next one.
    public void AddEvent(BattleEvent? battleEvent, long tick)
    {
        if (battleEvent == null) return;
        tick = Math.Max(tick, NowTick);
        if (!battleEvents.TryGetValue(tick, out var events)) battleEvents.Add(tick, events = []);
        events.Add(battleEvent);
    }

    public override void ImmediateExcuteEvent(BattleEvent battleEvent) => battleEvent.Excute();

    public override void OnUpdate(float time)
    {
        if (!battleEvents.Remove(NowTick++, out var events)) return;
        foreach (var one in events)
        {
            try { one.Excute(); }
            catch (Exception error) { Report(one, error); }
        }
    }
}
