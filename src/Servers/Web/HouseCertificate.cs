using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Servers;

/// By which visitors know that they speak with this house, and nobody listens.
public sealed class HouseCertificate
{
    readonly X509Certificate2 own;
    readonly X509Certificate2Collection chain = [];

    /// PEM with certificate, issuers and key in one file, or PKCS #12 without a password. Throws a CryptographicException for others.
    public HouseCertificate(string file)
    {
        if (!File.ReadAllText(file).Contains("-----BEGIN"))
        {
            own = X509CertificateLoader.LoadPkcs12FromFile(file, null);
            return;
        }
        chain.ImportFromPemFile(file);
        using var pem = X509Certificate2.CreateFromPemFile(file);
        own = X509CertificateLoader.LoadPkcs12(pem.Export(X509ContentType.Pkcs12), null); // some systems want a key that is stored
    }

    internal SslServerAuthenticationOptions Options => field ??= new() { ServerCertificateContext = SslStreamCertificateContext.Create(own, chain) };
}
