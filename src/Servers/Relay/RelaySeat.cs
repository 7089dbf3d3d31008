namespace Servers;

/// A member's place in the relay without a network between them. Disposed of, he is gone.
public sealed class RelaySeat : IDisposable
{
    readonly Relay relay;
    readonly RelayMember member;
    readonly Func<RelayGuest?> know;

    internal RelaySeat(Relay relay, RelayGuest guest, Func<RelayGuest?> know, Action<byte[]> hears)
    {
        (this.relay, this.know) = (relay, know);
        member = new(relay.Clock, guest, message =>
        {
            var packet = new MemoryStream();
            RelayPacket.TryAdd(packet, message);
            hears(packet.ToArray());
        }, static () => { });
    }

    /// The relay has closed the connection.
    public bool IsOut => member.IsOut;

    /// A packet from him. What is none ends the connection, like whatever goes over a bound.
    public void Say(byte[] packet)
    {
        try
        {
            foreach (var message in RelayPacket.Read(packet))
            {
                if (!member.MaySay(message)) break;
                if (RelayMember.IsEntering(message))
                    if (know() is { } now) member.Guest = now;
                    else member.Close();
                relay.Hear(member, message);
            }
        }
        catch (InvalidDataException) { member.Close(); }
        if (member.IsOut) relay.Forget(member);
    }

    public void Dispose() => relay.Forget(member);
}
