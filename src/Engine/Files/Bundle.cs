using System.IO.Compression;

namespace Engine;

/// Data files in one archive: pictures, sounds, tables. Never code. Nothing is unpacked to the disk.
public sealed class Bundle : IDisposable
{
    readonly ZipArchive archive;

    /// Throws an InvalidDataException for bytes that are no bundle.
    public Bundle(byte[] content) => archive = new(new MemoryStream(content, writable: false), ZipArchiveMode.Read);

    public IEnumerable<string> Names => archive.Entries.Select(entry => entry.FullName);

    /// None when it is missing.
    public byte[]? Read(string name)
    {
        if (archive.GetEntry(name) is not { } entry) return null;
        using var from = entry.Open();
        using var to = new MemoryStream();
        from.CopyTo(to);
        return to.ToArray();
    }

    public void Dispose() => archive.Dispose();
}
