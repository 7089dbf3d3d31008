namespace ZP.Game.Battle.Logic;

/// Runs events when its own clock has reached their time: for battles that one machine decides.
public sealed class BattleEventManager : IBattleEventManager
{
    /// Seconds, without pauses.
    float passedTime;

    readonly Dictionary<float, List<EventRecordData>> recorder = [];
    readonly List<BattleEvent> battleEvents = [], walk = [], completed = [];

    internal IReadOnlyDictionary<float, List<EventRecordData>> Recorder => recorder;

    public override void Dispose()
    {
        battleEvents.Clear();
        foreach (var records in recorder.Values) records.Clear();
        recorder.Clear();
    }

    public override void AddEvent(BattleEvent? battleEvent)
    {
        if (battleEvent == null) return;
        battleEvent.SetEventProcessTime(passedTime);
        battleEvents.Add(battleEvent);
    }

    public override void ImmediateExcuteEvent(BattleEvent battleEvent)
    {
        battleEvent.Excute();
        Record(battleEvent);
    }

    /// Due events run in the order in which they were queued. What they queue waits for the next update.
    public override void OnUpdate(float time)
    {
        if (pause) return;
        passedTime += time;
        if (battleEvents.Count == 0) return;
        walk.AddRange(battleEvents);
        foreach (var one in walk)
        {
            if (pause) break;
            if (one.GetEventProcessTime() > passedTime) continue;
            Run(one);
            completed.Add(one);
            Record(one);
        }
        foreach (var one in completed) battleEvents.Remove(one);
        completed.Clear();
        walk.Clear();
    }

    static void Run(BattleEvent one)
    {
        try
        {
            try { one.Excute(); }
            finally { one.Dispose(); }
        }
        catch (Exception error) { Report(one, error); }
    }

    void Record(BattleEvent one)
    {
        Ran?.Invoke(one, passedTime);
        if (!recorder.TryGetValue(passedTime, out var records)) recorder.Add(passedTime, records = []);
        if (recoredEvent) records.Add(new(passedTime, one.GetID(), one.GetEventSender(), one.GetEventReciever(), one));
    }
}

/// What ran, and when on the queue's clock.
public readonly record struct EventRecordData(double time, int eventID, int senderID, int recieverID, BattleEvent battleEvent);
