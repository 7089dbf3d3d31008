using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Server;

/// A server of this machine that answers as the test wants. Its answers are made on threads of its own.
sealed class LoopbackServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly TQServerApiEncryptor encryptor = new();

    /// Every attempt that arrived, in order.
    public readonly ConcurrentQueue<Asked> Requests = new();

    /// None: it stays silent.
    public Func<Asked, Reply?> Answer = static _ => new("");

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";

    /// Plain: what the envelope held.
    public sealed record Asked(string Line, Dictionary<string, string> Headers, string Body, string Plain)
    {
        public string Path => Line.Split(' ')[1].TrimStart('/');
    }

    public sealed record Reply(string Body, string Status = "200 OK", string Headers = "")
    {
        public byte[] Bytes { get; init; } = Encoding.UTF8.GetBytes(Body);
    }

    public LoopbackServer()
    {
        listener.Start();
        Start(() =>
        {
            while (true)
            {
                var client = listener.AcceptTcpClient();
                Start(() => Serve(client));
            }
        });
    }

    /// A record in its envelope.
    public Reply Send<T>(string path, T record) => new(ServerJson.Write(new ResponseEncrypted { message = encryptor.Encrypt(path, ServerJson.Write(record)) }));

    public void Dispose() => listener.Dispose();

    void Serve(TcpClient client)
    {
        using (client)
        {
            var stream = client.GetStream();
            var head = new StringBuilder();
            while (!head.ToString().EndsWith("\r\n\r\n", StringComparison.Ordinal)) head.Append((char)Read(stream));
            string[] lines = head.ToString().TrimEnd().Split("\r\n");
            var headers = lines[1..].Select(line => line.Split(": ", 2)).ToDictionary(pair => pair[0], pair => pair[1], StringComparer.OrdinalIgnoreCase);
            var bytes = new byte[int.Parse(headers.GetValueOrDefault("Content-Length", "0"))];
            stream.ReadExactly(bytes);
            string body = Encoding.UTF8.GetString(bytes), message = body == "" ? "" : ServerJson.Read<ResponseEncrypted>(body).message;
            var asked = new Asked(lines[0], headers, body, "");
            if (message != "") asked = asked with { Plain = encryptor.Decrypt(asked.Path, message) };
            Requests.Enqueue(asked);
            if (Answer(asked) is { } reply)
                stream.Write([.. Encoding.UTF8.GetBytes($"HTTP/1.1 {reply.Status}\r\n{reply.Headers}Content-Length: {reply.Bytes.Length}\r\nConnection: close\r\n\r\n"), .. reply.Bytes]);
            else Read(stream); // until the client gives up
        }
    }

    static int Read(NetworkStream stream) => stream.ReadByte() is >= 0 and var one ? one : throw new IOException("The client is gone.");

    static void Start(Action action) => new Thread(() =>
    {
        try { action(); }
        catch (Exception error) when (error is SocketException or IOException or InvalidOperationException) { }
    }) { IsBackground = true }.Start();
}
