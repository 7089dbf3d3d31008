namespace Servers;

/// When the servers rest. Only the operator says so.
public sealed class Maintenance(Store store)
{
    const string Kind = "maintenance", Next = "next";

    /// None: there is none.
    public EntityMaintenance? Plan
    {
        get => store.Read<EntityMaintenance>(Kind, Next);
        set
        {
            if (value == null) store.Remove(Kind, Next);
            else store.Write(Kind, Next, value);
        }
    }

    /// The one that is to come.
    public EntityMaintenance? Reserved(long time) => Plan is { } plan && plan.startDate > time ? plan : null;

    /// The one that is going on.
    public EntityMaintenance? Running(long time) => Plan is { } plan && plan.startDate <= time && time < plan.endDate ? plan : null;

    /// Lets nobody into the central server meanwhile.
    public void Check(DateTimeOffset now)
    {
        if (Running(now.ToUnixTimeMilliseconds()) is { } plan) throw new NoEntry(ResponseCentralHeader.Status.UnderConstruct, ServerJson.Write(plan));
    }
}
