using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.WebSockets;
using ByteChannel = System.Threading.Channels.Channel<byte[]>;

namespace Engine;

/// It works on other threads.
sealed class InternetSocket : ISocket
{
    /// A line that was cut is tried again after twice the time, each time: after eight seconds without it, nothing comes for thirteen.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(15), pause = TimeSpan.FromSeconds(2);

    readonly ClientWebSocket socket = new();
    readonly CancellationTokenSource end = new();
    readonly ByteChannel outgoing = System.Threading.Channels.Channel.CreateUnbounded<byte[]>();
    readonly ConcurrentQueue<byte[]> heard = new();
    readonly byte[] pulse;
    readonly int most;
    volatile int why;

    public InternetSocket(Uri address, string cookies, byte[] pulse, int most, System.Net.Security.RemoteCertificateValidationCallback trusts)
    {
        (this.pulse, this.most) = (pulse, most);
        socket.Options.RemoteCertificateValidationCallback = trusts;
        socket.Options.SetRequestHeader("Cookie", cookies);
        socket.Options.Proxy = OutwardProxy.Instance;
        socket.Options.KeepAliveInterval = TimeSpan.Zero;
        socket.Options.CollectHttpResponseDetails = true;
        var place = new UriBuilder(address) { Scheme = address.Scheme == Uri.UriSchemeHttps ? Uri.UriSchemeWss : Uri.UriSchemeWs };
        _ = Task.Run(() => Run(place.Uri));
    }

    public SocketEnd? End => why == 0 ? null : (SocketEnd)why;

    public bool TryHear([NotNullWhen(true)] out byte[]? packet) => heard.TryDequeue(out packet);

    public void Send(byte[] packet) => outgoing.Writer.TryWrite(packet);

    public void Dispose()
    {
        outgoing.Writer.TryComplete();
        end.CancelAfter(pause);
    }

    async Task Run(Uri address)
    {
        try
        {
            using (var waiting = CancellationTokenSource.CreateLinkedTokenSource(end.Token))
            {
                waiting.CancelAfter(patience);
                await socket.ConnectAsync(address, waiting.Token);
            }
            using var beat = new Timer(_ => Send(pulse), null, pause, pause);
            var speaking = Speak();
            await Listen();
            await speaking;
        }
        catch (OperationCanceledException) { why = (int)SocketEnd.TimeOut; }
        catch (Exception error) when (error is WebSocketException or InvalidDataException or IOException)
        {
            why = (int)(socket.HttpStatusCode == HttpStatusCode.Unauthorized ? SocketEnd.Refused : SocketEnd.Lost);
        }
        finally
        {
            if (why == 0) why = (int)SocketEnd.Lost;
            end.Cancel();
            socket.Dispose();
        }
    }

    async Task Listen()
    {
        byte[] buffer = new byte[most];
        while (await Hear(buffer) is { } packet) heard.Enqueue(packet);
    }

    /// None when the other side has closed. Throws when it is silent for too long, or says too much.
    async Task<byte[]?> Hear(byte[] buffer)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        silence.CancelAfter(patience);
        for (int length = 0; ;)
        {
            if (length == buffer.Length) throw new InvalidDataException("It is too long.");
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), silence.Token);
            if (part.MessageType != WebSocketMessageType.Binary) return null;
            length += part.Count;
            if (part.EndOfMessage) return buffer[..length];
        }
    }

    async Task Speak()
    {
        try
        {
            await foreach (byte[] packet in outgoing.Reader.ReadAllAsync(end.Token)) await socket.SendAsync(packet, WebSocketMessageType.Binary, true, end.Token);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end.Token);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException) { end.Cancel(); }
    }
}
