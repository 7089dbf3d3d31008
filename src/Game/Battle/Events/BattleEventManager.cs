namespace ZP.Game.Battle.Logic;

/// Runs events when its own clock has reached their time: for battles that one machine decides.
public sealed class BattleEventManager : IBattleEventManager
{
    /// Seconds, without pauses.
    float passedTime;

    /// By the clock; and those of this moment, who join the others when the clock goes on.
    readonly Dictionary<float, List<EventRecordData>> recorder = [];
    readonly List<EventRecordData> records = [];

    readonly List<BattleEvent> battleEvents = [], walk = [], completed = [];

    internal IReadOnlyDictionary<float, List<EventRecordData>> Recorder
    {
        get
        {
            KeepRecords();
            return recorder;
        }
    }

    public override IReadOnlyList<BattleEvent> Waiting => battleEvents;

    public override void Dispose()
    {
        battleEvents.Clear();
        records.Clear();
        foreach (var kept in recorder.Values) kept.Clear();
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
        KeepRecords();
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
        RemoveCompleted();
        walk.Clear();
    }

    /// Both lists have the same order.
    void RemoveCompleted()
    {
        int left = 0, next = 0;
        for (int i = 0; i < battleEvents.Count; i++)
            if (next < completed.Count && battleEvents[i] == completed[next]) next++;
            else battleEvents[left++] = battleEvents[i];
        battleEvents.RemoveRange(left, battleEvents.Count - left);
        completed.Clear();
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
        if (recoredEvent) records.Add(new(passedTime, one.GetID(), one.GetEventSender(), one.GetEventReciever(), one));
    }

    /// Lists that grow by themselves would take three times the memory.
    void KeepRecords()
    {
        if (records.Count == 0) return;
        if (recorder.TryGetValue(passedTime, out var kept)) kept.AddRange(records);
        else recorder.Add(passedTime, [.. records]);
        records.Clear();
    }
}

/// What ran, and when on the queue's clock.
public readonly record struct EventRecordData(double time, int eventID, int senderID, int recieverID, BattleEvent battleEvent);
