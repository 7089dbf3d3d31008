using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Connections;

namespace Servers;

/// By which visitors know that they speak with this house, and nobody listens.
public sealed class HouseCertificate
{
    /// With which every safe connection begins.
    const byte Handshake = 22;

    static readonly byte[] refusal = "HTTP/1.1 426 Upgrade Required\r\nUpgrade: TLS/1.2\r\nConnection: Upgrade, close\r\nContent-Length: 0\r\n\r\n"u8.ToArray();

    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly X509Certificate2 own;
    readonly X509Certificate2Collection chain;

    /// PEM with certificate, issuers and key in one file, or PKCS #12 without a password. Throws a CryptographicException for others.
    public HouseCertificate(string file)
    {
        if (!File.ReadAllText(file).Contains("-----BEGIN"))
        {
            chain = X509CertificateLoader.LoadPkcs12CollectionFromFile(file, null);
            own = chain.FirstOrDefault(static one => one.HasPrivateKey) ?? throw new CryptographicException("There is no key in it.");
            return;
        }
        chain = [];
        chain.ImportFromPemFile(file);
        using var pem = X509Certificate2.CreateFromPemFile(file);
        own = X509CertificateLoader.LoadPkcs12(pem.Export(X509ContentType.Pkcs12), null); // some systems want a key that is stored
    }

    /// What visitors see of it.
    public byte[] Shown => own.RawData;

    /// Whether it vouches for that name itself. One that is for a whole domain vouches for the neighbours' houses, too.
    internal bool Names(string host) => Uri.CheckHostName(host) == UriHostNameType.Dns && own.MatchesHostname(host, allowWildcards: false);

    /// Whoever speaks openly hears that he may not, in place of silence. Others go on.
    internal static async Task Turn(ConnectionContext connection, ConnectionDelegate next)
    {
        using var limit = new CancellationTokenSource(patience);
        var input = connection.Transport.Input;
        var said = (await input.ReadAsync(limit.Token)).Buffer;
        bool isOpen = said.Length > 0 && said.FirstSpan[0] != Handshake;
        input.AdvanceTo(said.Start);
        if (!isOpen)
        {
            await next(connection);
            return;
        }
        await connection.Transport.Output.WriteAsync(refusal, limit.Token);
        for (bool isOver = false; !isOver;) // he hears nothing if the line is cut while he speaks
        {
            var rest = await input.ReadAsync(limit.Token);
            isOver = rest.IsCompleted;
            input.AdvanceTo(rest.Buffer.End);
        }
    }

    internal SslServerAuthenticationOptions Options => field ??= new() { ServerCertificateContext = SslStreamCertificateContext.Create(own, chain) };
}
