namespace ZP.Game.Battle.Logic;

/// A battle's queue of events. Events may queue others, or carry them out at once, while they run.
public abstract class IBattleEventManager
{
    protected int eventNo;

    /// While set, the clock stands still and nothing runs.
    public bool pause;

    protected bool recoredEvent = true;

    /// Told of every event that ran, with the queue's time.
    public Action<BattleEvent, float>? Ran { get; set; }

    /// What was queued and has not run yet.
    public abstract IReadOnlyList<BattleEvent> Waiting { get; }

    public abstract void Dispose();

    /// 0, 1, 2 … for as long as the queue lives.
    public virtual int GetEventNo() => eventNo++;

    public abstract void AddEvent(BattleEvent? battleEvent);

    /// Runs an event now, past the queue.
    public abstract void ImmediateExcuteEvent(BattleEvent battleEvent);

    public abstract void OnUpdate(float time);

    /// One failing event must not hold up the others, nor run twice.
    protected static void Report(BattleEvent battleEvent, Exception error) =>
        Log.Error($"{battleEvent.GetType().Name} {battleEvent.GetID()} failed", error);
}
