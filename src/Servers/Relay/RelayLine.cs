using System.Net.WebSockets;
using System.Threading.Channels;

namespace Servers;

/// A member's connection over the network.
sealed class RelayLine
{
    /// A client says something every few seconds, and is heard again some time after his line is back.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(15);

    /// Bytes that may wait for him, with what each message takes beside its own. All others of his room can't say as much until he is out
    /// of patience.
    const int MostWaiting = 16 << 20, Beside = 64;

    readonly Relay relay;
    readonly WebSocket socket;
    readonly RelayMember member;
    readonly Func<Task<RelayGuest?>> know;
    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource end = new();
    int waiting;

    public RelayLine(Relay relay, WebSocket socket, RelayGuest guest, Func<Task<RelayGuest?>> know)
    {
        (this.relay, this.socket, this.know) = (relay, socket, know);
        // Not here and now: somebody may just be speaking to the whole room.
        member = new(relay.Clock, guest, Send, () => _ = end.CancelAsync());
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
            member.Close();
            await speaking;
        }
    }

    void Send(byte[] bytes)
    {
        if (Interlocked.Add(ref waiting, bytes.Length + Beside) > MostWaiting) member.Close();
        else outgoing.Writer.TryWrite(bytes);
    }

    async Task Listen(CancellationToken closing)
    {
        byte[] buffer = new byte[RelayPacket.Most];
        while (await RelayPacket.Hear(socket, buffer, patience, closing) is { } messages)
            foreach (var message in messages)
            {
                if (!member.MaySay(message)) return;
                if (RelayMember.IsEntering(message))
                {
                    if (await know() is not { } now) return;
                    member.Guest = now;
                }
                relay.Hear(member, message);
            }
    }

    async Task Speak(CancellationToken closing)
    {
        try
        {
            var packet = new MemoryStream();
            while (await outgoing.Reader.WaitToReadAsync(closing))
            {
                packet.SetLength(0);
                while (outgoing.Reader.TryPeek(out byte[]? next) && RelayPacket.TryAdd(packet, next))
                {
                    outgoing.Reader.TryRead(out _);
                    Interlocked.Add(ref waiting, -next.Length - Beside);
                }
                await socket.SendAsync(packet.GetBuffer().AsMemory(0, (int)packet.Length), WebSocketMessageType.Binary, true, closing);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException) { member.Close(); }
    }
}
