using System.Security.Cryptography;

namespace Morvale.Net.Http.Session;

/// Gives the RSA key pair of a session.
public abstract class MVWebServiceSessionKeyGen
{
    public abstract RSAParameters GenerateKey();
}

/// A new pair each time.
public sealed class MVWebServiceSessionKeyGenDynamic : MVWebServiceSessionKeyGen
{
    public override RSAParameters GenerateKey()
    {
        using var rsa = RSA.Create(1024);
        return rsa.ExportParameters(includePrivateParameters: true);
    }
}
