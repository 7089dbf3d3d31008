namespace ZP.Game.Battle.Logic;

/// A change to a running battle, carried out when its time has come.
public class BattleEvent
{
    protected int eventID = -1;

    /// Seconds from queuing until it is due.
    protected float eventDelay;

    /// When it is due, on the queue's clock.
    protected float eventProcessTime;

    /// Ids of an object or of a side, as each event says.
    protected int eventSender, eventReciever;

    public BattleEvent(IBattleEventManager eventManager, float delay) => (eventID, eventDelay) = (eventManager.GetEventNo(), delay);

    public virtual void Excute() { }

    public virtual void Dispose() { }

    /// For the battle's log: who does it to whom.
    public override string ToString() => $"{GetType().Name} {eventID}: {eventSender} > {eventReciever}";

    public int GetID() => eventID;

    public void SetEventSender(int sender) => eventSender = sender;

    public void SetEventReciever(int reciever) => eventReciever = reciever;

    public int GetEventSender() => eventSender;

    public int GetEventReciever() => eventReciever;

    public void SetEventProcessTime(float now) => eventProcessTime = eventDelay + now;

    public float GetEventProcessTime() => eventProcessTime;
}
