namespace Servers;

/// A member's place in the relay without a network between them. Disposed of, he is gone.
public sealed class RelaySeat : IDisposable
{
    readonly Relay relay;
    readonly RelayMember member;

    internal RelaySeat(Relay relay, string publicId, Action<byte[]> hears)
    {
        this.relay = relay;
        member = new(publicId, message =>
        {
            var packet = new MemoryStream();
            RelayPacket.TryAdd(packet, message);
            hears(packet.ToArray());
        });
    }

    /// A packet from him. Throws an InvalidDataException for what is none.
    public void Say(byte[] packet)
    {
        foreach (var message in RelayPacket.Read(packet)) relay.Hear(member, message);
    }

    public void Dispose() => relay.Forget(member);
}
