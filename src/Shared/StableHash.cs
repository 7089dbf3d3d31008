using System.Text;

namespace Shared;

/// A 32-bit hash of a text that is the same in every run and on every machine: FNV-1a over UTF-8. File names, caches and
/// look-ups that outlive the process stand on it; string.GetHashCode changes with every start.
public static class StableHash
{
    public static int Of(string text)
    {
        uint hash = 2166136261;
        Span<byte> bytes = stackalloc byte[4];
        foreach (var rune in text.EnumerateRunes())
        {
            int count = rune.EncodeToUtf8(bytes);
            foreach (byte one in bytes[..count]) hash = (hash ^ one) * 16777619;
        }
        return (int)hash;
    }
}
