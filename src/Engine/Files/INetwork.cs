using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// The way to servers. In the game it is the internet; tests and pictures bring servers that answer in the very call.
public interface INetwork
{
    /// Whether there is a way to an address at all.
    bool Reaches(string address);

    /// Headers go out as they are, also cookies, and redirects are the caller's business. The answer's body may still be on its way.
    Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end);

    /// A lasting connection. The pulse is said again and again, so that nobody takes the other one for gone. Most: bytes of the longest packet.
    ISocket Connect(Uri address, string cookies, byte[] pulse, int most);
}

/// Packets arrive whole and in their order. It lives on while no frames run; what was sent before it is disposed of still goes out.
public interface ISocket : IDisposable
{
    /// Why it is over, or none.
    SocketEnd? End { get; }

    void Send(byte[] packet);

    bool TryHear([NotNullWhen(true)] out byte[]? packet);
}

/// Refused: the server does not know who calls.
public enum SocketEnd { Lost = 1, TimeOut, Refused }
