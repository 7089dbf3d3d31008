using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Servers;

/// Stands in for a platform: people sign in with a name and a password, and get an ID token signed with this installation's key.
public sealed class LocalIdentity(Store store, string key) : IIdentity
{
    const string Kind = "person", Audience = "morvale", Header = """{"alg":"ES256","typ":"JWT"}""";
    const int MostCharacters = 100;

    static readonly TimeSpan life = TimeSpan.FromHours(1);

    readonly ECDsa signer = Read(key);

    /// By a PasswordKey. A name that nobody used before becomes the caller's, however he writes it.
    public ResponseSignIn SignIn(string name, string key, string? oldHash, int loginType, DateTimeOffset now)
    {
        name = PasswordKey.NameOf(name);
        if (name.Length is 0 or > MostCharacters || key.Length is 0 or > MostCharacters) return new();
        var person = store.Read<Person>(Kind, name) ?? Register(name, key);
        if (!person.hasKey && oldHash == null) return new(salt: person.salt);
        if (!IsSame(person.hasKey ? PasswordKey.Hash(key, person.salt) : oldHash!, person.hash)) return new();
        if (!person.hasKey) store.Write(Kind, name, NewPerson(person.subject, key));
        return new(Sign(new Claims { aud = Audience, sub = person.subject, loginType = loginType, exp = (now + life).ToUnixTimeSeconds() }));
    }

    /// Whom tokens for this name are about.
    internal static string? SubjectOf(Store store, string name) => store.Read<Person>(Kind, PasswordKey.NameOf(name))?.subject;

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
    Person Register(string name, string key)
    {
        var person = NewPerson(Accounts.NewId(), key);
        return store.Together(() =>
        {
            if (store.Read<Person>(Kind, name) is { } other) return other;
            store.Write(Kind, name, person);
            return person;
        });
    }

    static Person NewPerson(string subject, string key)
    {
        string salt = Convert.ToBase64String(RandomNumberGenerator.GetBytes(16));
        return new() { subject = subject, salt = salt, hash = PasswordKey.Hash(key, salt), hasKey = true };
    }

    static bool IsSame(string a, string b) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(a), Encoding.UTF8.GetBytes(b));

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

        /// The hash is that of a key. Otherwise it is the password's own.
        public bool hasKey;
    }
}
