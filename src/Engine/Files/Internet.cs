using System.Net.NetworkInformation;

namespace Engine;

/// The network of this machine.
public sealed class Internet : INetwork
{
    readonly HttpMessageInvoker client = new(new SocketsHttpHandler { UseCookies = false, AllowAutoRedirect = false, Proxy = OutwardProxy.Instance });

    /// One for all, so that connections are used again.
    public static Internet Instance { get; } = new();

    Internet() { }

    public bool Reaches(string address) => (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback) || NetworkInterface.GetIsNetworkAvailable();

    public Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end) => client.SendAsync(message, end);

    public ISocket Connect(Uri address, string cookies, byte[] pulse, int most) => new InternetSocket(address, cookies, pulse, most);
}
