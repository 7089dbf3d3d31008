using System.Net.NetworkInformation;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Engine;

/// The network of this machine.
public sealed class Internet : INetwork
{
    readonly HttpMessageInvoker client;
    readonly RemoteCertificateValidationCallback trusts;

    /// One for all, so that connections are used again.
    public static Internet Instance { get; } = new();

    /// Known: a server that shows this certificate is trusted, whoever issued it.
    public Internet(X509Certificate2? known = null)
    {
        trusts = (_, shown, _, errors) => errors == SslPolicyErrors.None || known != null && shown?.GetRawCertData().AsSpan().SequenceEqual(known.RawData) == true;
        client = new(new SocketsHttpHandler { UseCookies = false, AllowAutoRedirect = false, Proxy = OutwardProxy.Instance, SslOptions = { RemoteCertificateValidationCallback = trusts } });
    }

    public bool Reaches(string address) => (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback) || NetworkInterface.GetIsNetworkAvailable();

    public Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end) => client.SendAsync(message, end);

    public ISocket Connect(Uri address, string cookies, byte[] pulse, int most) => new InternetSocket(address, cookies, pulse, most, trusts);
}
