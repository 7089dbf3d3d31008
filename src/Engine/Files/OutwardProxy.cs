using System.Net;

namespace Engine;

/// The machine's proxy, for everybody but the machine itself: it cannot reach the servers that the game starts beside its window.
sealed class OutwardProxy(IWebProxy machine) : IWebProxy
{
    public static OutwardProxy Instance { get; } = new(HttpClient.DefaultProxy);

    public ICredentials? Credentials
    {
        get => machine.Credentials;
        set => machine.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => machine.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || machine.IsBypassed(host);
}
