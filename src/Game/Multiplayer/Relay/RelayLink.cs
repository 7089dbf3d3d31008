using System.Net;

/// One connection to the relay. The game takes what has come.
sealed class RelayLink(INetwork network, Uri address, CookieContainer cookies) : IDisposable
{
    static readonly byte[] ping = Ping();

    readonly ISocket socket = network.Connect(address, cookies.GetCookieHeader(address), ping, RelayPacket.Most);
    readonly Queue<RelayMessage> heard = new();
    bool isGarbled;

    /// Why it is over, or none.
    public RelayCause? Cause => socket.End switch
    {
        SocketEnd.TimeOut => RelayCause.TimeOut,
        SocketEnd.Refused => RelayCause.InvalidAuthentication,
        SocketEnd.Lost => RelayCause.Lost,
        _ => isGarbled ? RelayCause.Lost : null
    };

    public bool TryHear(out RelayMessage message)
    {
        while (!heard.TryDequeue(out message))
        {
            if (isGarbled || !socket.TryHear(out byte[]? packet)) return false;
            try
            {
                foreach (var one in RelayPacket.Read(packet))
                    if (one.Word != RelayWord.Pong) heard.Enqueue(one);
            }
            catch (InvalidDataException) { isGarbled = true; }
        }
        return true;
    }

    public void Send(byte[] packet) => socket.Send(packet);

    public void Dispose() => socket.Dispose();

    static byte[] Ping()
    {
        var packet = new MemoryStream();
        RelayPacket.TryAdd(packet, new RelayMessage(RelayWord.Ping).ToBytes());
        return packet.ToArray();
    }
}
