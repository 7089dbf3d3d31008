using System.Text;

namespace Shared;

/// Keys that both sides derive from texts which they know.
public static class AesKey
{
    const int SeedKeyBytes = 32;

    /// The text's first characters, or the text with "$" before it, as ASCII.
    public static byte[] FromText(string text, int bytes) =>
        Encoding.ASCII.GetBytes(text.Length > bytes ? text[..bytes] : text.PadLeft(bytes, '$'));

    /// Of a request, from its path, and of a book that is downloaded, from its version and id. 32 bytes: the seed's Base64 text
    /// without its first character, backwards, filled up with "$".
    public static byte[] FromSeed(string seed)
    {
        char[] text = Convert.ToBase64String(Encoding.UTF8.GetBytes(seed)).Skip(1).Reverse().Take(SeedKeyBytes).ToArray();
        return Encoding.ASCII.GetBytes(new string(text).PadRight(SeedKeyBytes, '$'));
    }
}
