/// Makes an object one that all members of a room have. Its other components hear calls, and write and read streams.
public sealed class RelayView : Component
{
    IRelayStreamed[]? streamed;
    readonly RelayStream stream = new();

    public int Id { get; internal set; }

    /// None: it is the room's.
    public RelayPlayer? Owner { get; internal set; }

    /// Who asked for the call that runs now.
    public RelayPlayer Caller { get; private set; } = null!;

    internal RelayClient? Client { get; set; }

    /// This client moves it and speaks for it.
    public bool IsMine => Client == null || (Owner == null ? Client.IsMaster : Owner.IsLocal);

    public void Call(string name, RelayTarget target, params object[] values) => Send(name, target, null, values);

    /// To one member, who may be ourselves. To none if he is gone.
    public void Call(string name, RelayPlayer? player, params object[] values)
    {
        if (player != null) Send(name, RelayTarget.One, player, values);
    }

    void Send(string name, RelayTarget target, RelayPlayer? player, object[] values)
    {
        if (Client != null) Client.Call(this, name, target, player, values);
        else if (target != RelayTarget.Others) Run(name, values, from: null);
    }

    /// From: none when it is ourselves.
    internal void Run(string name, object?[] values, RelayPlayer? from)
    {
        foreach (var component in Object.Components)
            if (RelayCalls.Find(component.GetType(), name) is { } call)
            {
                if (!call.Takes(values) || (from != null && !call.IsFor(from, values, from == Client!.Master))) break;
                var before = Caller;
                Caller = from ?? Client?.LocalPlayer!;
                try { call.Run(component, values); }
                catch (Exception error) { Log.Error($"The call {name} failed", error); }
                finally { Caller = before; }
                return;
            }
        Log.Warning($"A call that nobody takes: {RelayClient.Plain(name)}, from {from?.Name ?? "ourselves"}");
    }

    internal void Tell(RelayMessageInfo info)
    {
        foreach (var component in Object.Components.ToArray())
            if (component is IRelayMade made)
                try { made.OnRelayInstantiate(info); }
                catch (Exception error) { Log.Error($"{component} failed as it was shared", error); }
    }

    /// What each component wrote; none if none did.
    internal object?[]? Write()
    {
        object?[]? all = null;
        var components = Streamed;
        for (int i = 0; i < components.Length; i++)
        {
            stream.Begin(null);
            components[i].OnRelaySerializeView(stream, new(Client!.LocalPlayer, this, []));
            if (stream.End() is { } written) (all ??= new object?[components.Length])[i] = written;
        }
        return all;
    }

    internal void Read(object?[] all, RelayPlayer from)
    {
        var components = Streamed;
        for (int i = 0; i < components.Length && i < all.Length; i++)
            if (all[i] is object?[] written)
            {
                stream.Begin(written);
                components[i].OnRelaySerializeView(stream, new(from, this, []));
            }
    }

    IRelayStreamed[] Streamed => streamed ??= [.. Object.Components.OfType<IRelayStreamed>()];
}
