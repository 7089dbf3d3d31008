using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Servers;

/// Stands in for a platform: people sign in with a name and a password, and get an ID token signed with this installation's key.
public sealed class LocalIdentity(Store store, string key) : IIdentity
{
    const string Kind = "person", Audience = "morvale", Header = """{"alg":"ES256","typ":"JWT"}""";
    const int Rounds = 100_000, HashBytes = 32, MostCharacters = 100;

    static readonly TimeSpan life = TimeSpan.FromHours(1);

    readonly ECDsa signer = Read(key);

    /// A name that nobody used before becomes the caller's, however he writes it. None when the password is wrong.
    public string? SignIn(string name, string password, int loginType, DateTimeOffset now)
    {
        name = name.Trim().ToLowerInvariant();
        if (name.Length is 0 or > MostCharacters || password.Length is 0 or > MostCharacters) return null;
        var person = store.Read<Person>(Kind, name) ?? Register(name, password);
        if (!CryptographicOperations.FixedTimeEquals(Hash(password, person.salt), Convert.FromBase64String(person.hash))) return null;
        return Sign(new Claims { aud = Audience, sub = person.subject, loginType = loginType, exp = (now + life).ToUnixTimeSeconds() });
    }

    public Identity? Verify(string token, DateTimeOffset now)
    {
        if (token.Split('.') is not [var header, var body, var signature] || header != Encode(Encoding.UTF8.GetBytes(Header))) return null;
        try
        {
            lock (signer)
                if (!signer.VerifyData(Encoding.ASCII.GetBytes($"{header}.{body}"), Base64Url.DecodeFromChars(signature), HashAlgorithmName.SHA256)) return null;
            var claims = ServerJson.Read<Claims>(Encoding.UTF8.GetString(Base64Url.DecodeFromChars(body)));
            return claims.aud == Audience && claims.exp > now.ToUnixTimeSeconds() ? new(claims.loginType, claims.sub) : null;
        }
        catch (Exception error) when (error is FormatException or JsonException or CryptographicException) { return null; }
    }

    internal string Sign(Claims claims)
    {
        string text = $"{Encode(Encoding.UTF8.GetBytes(Header))}.{Encode(Encoding.UTF8.GetBytes(ServerJson.Write(claims)))}";
        lock (signer) return $"{text}.{Encode(signer.SignData(Encoding.ASCII.GetBytes(text), HashAlgorithmName.SHA256))}";
    }

    /// Whoever comes first: of two at the same time, the other must know his password.
    Person Register(string name, string password)
    {
        string salt = Convert.ToBase64String(RandomNumberGenerator.GetBytes(16));
        var person = new Person { subject = Accounts.NewId(), salt = salt, hash = Convert.ToBase64String(Hash(password, salt)) };
        return store.Together(() =>
        {
            if (store.Read<Person>(Kind, name) is { } other) return other;
            store.Write(Kind, name, person);
            return person;
        });
    }

    static byte[] Hash(string password, string salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, Convert.FromBase64String(salt), Rounds, HashAlgorithmName.SHA256, HashBytes);

    static string Encode(byte[] bytes) => Base64Url.EncodeToString(bytes);

    static ECDsa Read(string key)
    {
        var signer = ECDsa.Create();
        signer.ImportPkcs8PrivateKey(Convert.FromBase64String(key), out _);
        return signer;
    }

    /// What a token says. `exp` is in seconds since 1970.
    internal sealed class Claims
    {
        public string aud = "", sub = "";
        public int loginType;
        public long exp;
    }

    sealed class Person
    {
        public string subject = "", salt = "", hash = "";
    }
}
