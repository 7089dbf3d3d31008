using System.Security.Cryptography;
using System.Text;

namespace Shared;

/// What stands for a player's password between his game and a house: the password itself never leaves his device.
public static class PasswordKey
{
    const int Rounds = 600_000, HouseRounds = 100_000, Bytes = 32;

    /// Takes some tenths of a second, and always gives the same. Base64.
    public static string Of(string name, string password) =>
        Convert.ToBase64String(Rfc2898DeriveBytes.Pbkdf2(password, Encoding.UTF8.GetBytes("morvale:" + NameOf(name)), Rounds, HashAlgorithmName.SHA256, Bytes));

    /// As houses keep it with a salt of their own. Earlier ones did so with the password itself. Both are Base64.
    public static string Hash(string password, string salt) =>
        Convert.ToBase64String(Rfc2898DeriveBytes.Pbkdf2(password, Convert.FromBase64String(salt), HouseRounds, HashAlgorithmName.SHA256, Bytes));

    /// Under which a house knows him, however he writes it.
    public static string NameOf(string name) => name.Trim().ToLowerInvariant();
}
