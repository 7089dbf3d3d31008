using System.Net.WebSockets;
using System.Threading.Channels;

namespace Servers;

/// One client of the relay, from his first word until he is gone. Whoever goes over a bound loses his own connection.
sealed class RelayMember(Relay relay, WebSocket socket, RelayGuest guest, Func<Task<RelayGuest?>> lookAgain)
{
    /// A client says something every few seconds.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// Bytes that may wait for him, with what each message takes beside its own. All others of his room can't say as much until he is out
    /// of patience.
    const int MostWaiting = 16 << 20, Beside = 64;

    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource end = new();
    readonly RelayBudget budget = new(relay.Clock);
    int waiting;

    /// As he was when he came, or last wanted into a room.
    public RelayGuest Guest { get; private set; } = guest;
    public string PublicId => Guest.PublicId;
    public string Name => Guest.Name;

    /// Application, region and version: players of different ones never meet. None before he said hello.
    public string? House { get; set; }
    public RelayRoom? Room { get; set; }
    public int Number { get; set; }
    public Dictionary<string, object?> Properties { get; set; } = [];

    public bool IsOut { get; private set; }

    public void Send(RelayWord word, params object?[] values) => Send(new RelayMessage(word, values).ToBytes());

    public void Send(byte[] bytes)
    {
        if (Interlocked.Add(ref waiting, bytes.Length + Beside) > MostWaiting) Close();
        else outgoing.Writer.TryWrite(bytes);
    }

    /// His connection ends, but not here and now: somebody may just be speaking to the whole room.
    public void Close()
    {
        IsOut = true;
        _ = end.CancelAsync();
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
            Close();
            await speaking;
        }
    }

    async Task Listen(CancellationToken closing)
    {
        byte[] buffer = new byte[RelayPacket.Most];
        while (await RelayPacket.Hear(socket, buffer, patience, closing) is { } messages)
            foreach (var message in messages)
            {
                bool enters = message.Word is RelayWord.Create or RelayWord.Join or RelayWord.JoinRandom;
                if (IsOut || !budget.Take(message.Length, enters ? RelayBudget.Entering : 1)) return;
                if (enters)
                {
                    if (await lookAgain() is not { } now) return;
                    Guest = now;
                }
                relay.Hear(this, message);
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
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException) { Close(); }
    }
}
