using System.Net.WebSockets;
using System.Threading.Channels;

namespace Servers;

/// A member's connection over the network.
sealed class RelayLine
{
    /// A client says something every few seconds.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// Whoever is so far behind is not there any more.
    const int Waiting = 10_000;

    readonly Relay relay;
    readonly WebSocket socket;
    readonly RelayMember member;
    readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(Waiting);
    readonly CancellationTokenSource end = new();

    public RelayLine(Relay relay, WebSocket socket, string publicId)
    {
        (this.relay, this.socket) = (relay, socket);
        member = new(publicId, Send);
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
            relay.Forget(member);
            outgoing.Writer.TryComplete();
            end.Cancel();
            await speaking;
            end.Dispose();
        }
    }

    void Send(byte[] bytes)
    {
        if (!outgoing.Writer.TryWrite(bytes)) end.Cancel();
    }

    async Task Listen(CancellationToken closing)
    {
        byte[] buffer = new byte[RelayPacket.Most];
        while (await RelayPacket.Hear(socket, buffer, patience, closing) is { } messages)
            foreach (var message in messages) relay.Hear(member, message);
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
