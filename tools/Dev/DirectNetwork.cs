/*
 * Answers the game's requests and sockets from a DirectHost by plain calls. Requests pass through
 * an invoker around the host; each socket is a seat there, whose packets wait in a queue until
 * TryHear takes them.
 */
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using Engine;
using Servers;

namespace Dev;

/// Servers in the game's own thread. An answer is there in the frame after the question, however busy the machine is.
sealed class DirectNetwork(DirectHost servers) : INetwork
{
    readonly HttpMessageInvoker web = new(servers, disposeHandler: false);

    public bool Reaches(string address) => true;

    /// <summary>
    /// A foreign address gives a failed task instead of throwing here, so the caller meets the
    /// error when it awaits.
    /// </summary>
    public Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end) => message.RequestUri!.AbsoluteUri.StartsWith(DirectHost.Url, StringComparison.Ordinal)
        ? web.SendAsync(message, end) : Task.FromException<HttpResponseMessage>(new HttpRequestException("There is nobody else."));

    public ISocket Connect(Uri address, string cookies, byte[] pulse, int most) => new Seat(servers, cookies);

    sealed class Seat : ISocket
    {
        readonly ConcurrentQueue<byte[]> heard = new();
        /// <summary>
        /// Null if the host gave no seat: End then says Refused, and Send and Dispose do nothing.
        /// </summary>
        readonly RelaySeat? seat;

        public Seat(DirectHost servers, string cookies) => seat = servers.Enter(cookies, heard.Enqueue);

        public SocketEnd? End => seat == null ? SocketEnd.Refused : seat.IsOut ? SocketEnd.Lost : null;
        public void Send(byte[] packet) => seat?.Say(packet);
        public bool TryHear([NotNullWhen(true)] out byte[]? packet) => heard.TryDequeue(out packet);
        public void Dispose() => seat?.Dispose();
    }
}
