using System.Net.WebSockets;
using System.Threading.Channels;

namespace Servers;

/// One client of the relay, from his first word until he is gone. The id is that of his login: he can have no other here.
sealed class RelayMember(Relay relay, WebSocket socket, string publicId)
{
    /// A client says something every few seconds.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// Whoever is so far behind is not there any more.
    const int Waiting = 10_000;

    readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(Waiting);
    readonly CancellationTokenSource end = new();

    public string PublicId => publicId;

    /// Application, region and version: players of different ones never meet. None before he said hello.
    public string? House { get; set; }
    public RelayRoom? Room { get; set; }
    public int Number { get; set; }
    public string Name { get; set; } = "";
    public Dictionary<string, object?> Properties { get; set; } = [];

    public void Send(RelayWord word, params object?[] values) => Send(new RelayMessage(word, values).ToBytes());

    public void Send(byte[] bytes)
    {
        if (!outgoing.Writer.TryWrite(bytes)) end.Cancel();
    }

    /// Until one of both has enough.
    public async Task Stay(CancellationToken closing)
    {
        using var any = CancellationTokenSource.CreateLinkedTokenSource(closing, end.Token);
        var speaking = Speak(any.Token);
        try { await Listen(any.Token); }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or InvalidDataException or IOException) { }
        finally
        {
            relay.Forget(this);
            outgoing.Writer.TryComplete();
            end.Cancel();
            await speaking;
            end.Dispose();
        }
    }

    async Task Listen(CancellationToken closing)
    {
        byte[] buffer = new byte[RelayPacket.Most];
        while (await RelayPacket.Hear(socket, buffer, patience, closing) is { } messages)
            foreach (var message in messages) relay.Hear(this, message);
    }

    async Task Speak(CancellationToken closing)
    {
        try
        {
            var packet = new MemoryStream();
            while (await outgoing.Reader.WaitToReadAsync(closing))
            {
                packet.SetLength(0);
                while (outgoing.Reader.TryPeek(out byte[]? next) && RelayPacket.TryAdd(packet, next)) outgoing.Reader.TryRead(out _);
                await socket.SendAsync(packet.GetBuffer().AsMemory(0, (int)packet.Length), WebSocketMessageType.Binary, true, closing);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException) { end.Cancel(); }
    }
}
