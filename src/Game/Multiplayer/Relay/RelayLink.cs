using System.Collections.Concurrent;
using System.Net;
using System.Net.WebSockets;
using ByteChannel = System.Threading.Channels.Channel<byte[]>;

/// One connection to the relay. It works on other threads, so that it stays alive while the game loads; the game takes what has come.
sealed class RelayLink : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10), pause = TimeSpan.FromSeconds(2);

    readonly ClientWebSocket socket = new();
    readonly CancellationTokenSource end = new();
    readonly ByteChannel outgoing = System.Threading.Channels.Channel.CreateUnbounded<byte[]>();
    readonly ConcurrentQueue<RelayMessage> heard = new();
    volatile int cause;

    public RelayLink(Uri address, CookieContainer cookies)
    {
        socket.Options.Cookies = cookies;
        socket.Options.KeepAliveInterval = TimeSpan.Zero;
        socket.Options.CollectHttpResponseDetails = true;
        var place = new UriBuilder(address) { Scheme = address.Scheme == Uri.UriSchemeHttps ? Uri.UriSchemeWss : Uri.UriSchemeWs };
        _ = Task.Run(() => Run(place.Uri));
    }

    /// Why it is over, or none.
    public RelayCause? Cause => cause == 0 ? null : (RelayCause)cause;

    public bool TryHear(out RelayMessage message) => heard.TryDequeue(out message);

    public void Send(byte[] packet) => outgoing.Writer.TryWrite(packet);

    /// What was sent before still goes out.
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
            using var pulse = new Timer(_ => Send(Ping()), null, pause, pause);
            var speaking = Speak();
            await Listen();
            await speaking;
        }
        catch (OperationCanceledException) { cause = (int)RelayCause.TimeOut; }
        catch (Exception error) when (error is WebSocketException or InvalidDataException or IOException)
        {
            cause = (int)(socket.HttpStatusCode == HttpStatusCode.Unauthorized ? RelayCause.InvalidAuthentication : RelayCause.Lost);
        }
        finally
        {
            if (cause == 0) cause = (int)RelayCause.Lost;
            end.Cancel();
            socket.Dispose();
        }
    }

    async Task Listen()
    {
        byte[] buffer = new byte[RelayPacket.Most];
        while (await RelayPacket.Hear(socket, buffer, patience, end.Token) is { } messages)
            foreach (var message in messages)
                if (message.Word != RelayWord.Pong) heard.Enqueue(message);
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

    static byte[] Ping()
    {
        var packet = new MemoryStream();
        RelayPacket.TryAdd(packet, new RelayMessage(RelayWord.Ping).ToBytes());
        return packet.ToArray();
    }
}
