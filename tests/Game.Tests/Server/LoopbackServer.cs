using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Text;

namespace Game.Tests.Server;

/// A server that answers as the test wants, in the very call: the game hears it in its next frame. There is no port.
sealed class LoopbackServer : IDisposable
{
    static readonly ConcurrentDictionary<int, LoopbackServer> all = [];
    static int made;

    readonly TQServerApiEncryptor encryptor = new();
    readonly int port = Interlocked.Increment(ref made);
    readonly Queue<Action> held = new();

    /// For hosts: the way to all of them.
    public static INetwork Network { get; } = new Loopback();

    /// Every attempt that arrived, in order.
    public readonly ConcurrentQueue<Asked> Requests = new();

    /// None: it stays silent.
    public Func<Asked, Reply?> Answer = static _ => new("");

    /// What it is asked must wait until it holds nothing any more.
    public bool Holds
    {
        get;
        set
        {
            field = value;
            while (!Holds && held.TryDequeue(out var answer)) answer();
        }
    }

    public string Address => $"http://127.0.0.1:{port}/";

    /// Plain: what the envelope held.
    public sealed record Asked(string Line, Dictionary<string, string> Headers, string Body, string Plain)
    {
        public string Path => Line.Split(' ')[1].TrimStart('/');
    }

    /// Bytes: the body, where it is no text.
    public sealed record Reply(string Body, string Status = "200 OK", string Headers = "", byte[]? Bytes = null);

    public LoopbackServer() => all[port] = this;

    /// A record in its envelope.
    public Reply Send<T>(string path, T record) => new(ServerJson.Write(new ResponseEncrypted { message = encryptor.Encrypt(path, ServerJson.Write(record)) }));

    /// What the one request of this path held, whatever else was asked.
    public string Sent(string path)
    {
        var sent = Requests.Where(asked => asked.Path == path).ToArray();
        Assert.True(sent.Length == 1, $"'{path}' came {sent.Length} times among: {string.Join(' ', Requests.Select(static asked => asked.Path))}");
        return sent[0].Plain;
    }

    public void Dispose() => all.TryRemove(port, out _);

    Task<HttpResponseMessage> Hear(HttpRequestMessage message, CancellationToken end)
    {
        var asked = Read(message);
        Requests.Enqueue(asked);
        var answer = new TaskCompletionSource<HttpResponseMessage>();
        end.Register(() => answer.TrySetCanceled(end));
        if (Holds) held.Enqueue(Tell);
        else Tell();
        return answer.Task;

        void Tell()
        {
            if (Answer(asked) is { } reply) answer.TrySetResult(Write(reply));
        }
    }

    Asked Read(HttpRequestMessage message)
    {
        var headers = message.Headers.Concat(message.Content?.Headers.AsEnumerable() ?? []).ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
        string body = message.Content?.ReadAsStringAsync().Result ?? "", sealedText = body == "" ? "" : ServerJson.Read<ResponseEncrypted>(body).message;
        var asked = new Asked($"{message.Method} {message.RequestUri!.PathAndQuery}", headers, body, "");
        return sealedText == "" ? asked : asked with { Plain = encryptor.Decrypt(asked.Path, sealedText) };
    }

    static HttpResponseMessage Write(Reply reply)
    {
        var message = new HttpResponseMessage((HttpStatusCode)int.Parse(reply.Status.Split(' ')[0])) { Content = new ByteArrayContent(reply.Bytes ?? Encoding.UTF8.GetBytes(reply.Body)) };
        foreach (string line in reply.Headers.Split("\r\n", StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(": ", 2);
            if (!message.Headers.TryAddWithoutValidation(parts[0], parts[1])) message.Content.Headers.TryAddWithoutValidation(parts[0], parts[1]);
        }
        return message;
    }

    sealed class Loopback : INetwork
    {
        public bool Reaches(string address) => true;

        public Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end) => all.TryGetValue(message.RequestUri!.Port, out var server)
            ? server.Hear(message, end) : Task.FromException<HttpResponseMessage>(new HttpRequestException("Nobody is there."));

        public ISocket Connect(Uri address, string cookies, byte[] pulse, int most) => new Nobody();
    }

    /// There is no relay.
    sealed class Nobody : ISocket
    {
        public SocketEnd? End => SocketEnd.Lost;
        public void Send(byte[] packet) { }
        public void Dispose() { }

        public bool TryHear([NotNullWhen(true)] out byte[]? packet)
        {
            packet = null;
            return false;
        }
    }
}
