using System.Security.Cryptography;

namespace Content;

/// The builder's own source, as far as its project embeds it.
static class SourceCode
{
    /// Changes with any file of the folder.
    public static byte[] Hash(string folder)
    {
        var assembly = typeof(SourceCode).Assembly;
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string name in assembly.GetManifestResourceNames().Where(name => name.StartsWith(folder + "/")).Order(StringComparer.Ordinal))
        {
            using var source = assembly.GetManifestResourceStream(name)!;
            byte[] bytes = new byte[source.Length];
            source.ReadExactly(bytes);
            hash.AppendData(bytes);
        }
        return hash.GetHashAndReset();
    }
}
