using System.Security.Cryptography;
using System.Text;
using TQ.ServerApis.Responses.Entities;

namespace Shared;

/// Houses move: a router gives them another address, and theirs to somebody else. So a visitor asks in his first call who is there, and the
/// house signs his question together with the place where it hears him. Whoever only passes the question on stands at another place.
public static class HouseProof
{
    /// Of the call that asks. Anything that nobody asked before.
    public const string Question = "X-House-Question";

    public static string NewQuestion() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static EntityHouse Of(ECDsa key, string question, string place) =>
        new() { key = Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()), proof = Convert.ToBase64String(key.SignData(Text(question, place), HashAlgorithmName.SHA256)) };

    /// The name of the house that answered, which no other can take. None when it has not proved it.
    public static string? NameOf(EntityHouse house, string question, string place)
    {
        try
        {
            byte[] shown = Convert.FromBase64String(house.key);
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(shown, out _);
            return key.VerifyData(Text(question, place), Convert.FromBase64String(house.proof), HashAlgorithmName.SHA256)
                ? Convert.ToHexStringLower(SHA256.HashData(key.ExportSubjectPublicKeyInfo()).AsSpan(0, 16)) : null;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or PlatformNotSupportedException or ArgumentNullException) { return null; }
    }

    static byte[] Text(string question, string place) => Encoding.UTF8.GetBytes($"house\n{question}\n{place}");
}
