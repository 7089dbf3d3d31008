using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Servers;

/// Opens the downloads for a while to whoever shows the four cookies that the central server gave him.
public sealed class DownloadAccess(string key)
{
    const string Domain = "distributionDomain", Policy = "Access-Policy", KeyPairId = "Access-Key-Pair-Id", Signature = "Access-Signature";

    static readonly TimeSpan life = TimeSpan.FromHours(6);

    readonly byte[] key = Convert.FromBase64String(key);

    /// Says which key signed, and nothing of the key.
    string KeyId => Encode(SHA256.HashData(SHA256.HashData(key)).AsSpan(0, 8));

    public EntityCloudFrontAccessInfo Grant(string baseUrl, DateTimeOffset now)
    {
        string domain = new Uri(baseUrl).Authority;
        long end = (now + life).ToUnixTimeMilliseconds();
        string policy = Encode(Encoding.UTF8.GetBytes(ServerJson.Write(new Terms { domain = domain, end = end })));
        return new()
        {
            baseUrl = baseUrl + ServerHost.Content, distributionDomain = domain, expiredTime = end, policy = new() { Key = Policy, Value = policy },
            keyPairId = new() { Key = KeyPairId, Value = KeyId }, signature = new() { Key = Signature, Value = Encode(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(policy))) }
        };
    }

    /// Given a way to look up cookies.
    public bool Opens(Func<string, string?> cookie, DateTimeOffset now)
    {
        if (cookie(Policy) is not { } policy || cookie(Signature) is not { } signature || cookie(KeyPairId) != KeyId) return false;
        byte[] expected = Encoding.UTF8.GetBytes(Encode(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(policy))));
        if (!CryptographicOperations.FixedTimeEquals(expected, Encoding.UTF8.GetBytes(signature))) return false;
        var terms = ServerJson.Read<Terms>(Encoding.UTF8.GetString(Base64Url.DecodeFromChars(policy)));
        return terms.domain == cookie(Domain) && now.ToUnixTimeMilliseconds() <= terms.end;
    }

    static string Encode(ReadOnlySpan<byte> bytes) => Base64Url.EncodeToString(bytes);

    /// What was signed.
    sealed class Terms
    {
        public string domain = "";
        public long end;
    }
}
