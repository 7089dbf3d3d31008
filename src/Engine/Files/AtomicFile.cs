namespace Engine;

/// Writes beside the old file and renames: a process killed at any moment leaves the old content or the new.
public static class AtomicFile
{
    /// Nobody writes one file for that long: what is older was left by a process that was killed.
    static readonly TimeSpan leftAfter = TimeSpan.FromHours(1);

    /// How often something is tried, and milliseconds between.
    const int Tries = 20, Pause = 15;

    /// OwnerOnly: nobody else on this machine may read it. ToDisk: waits until a power cut cannot take it either, which may last
    /// longer than a frame.
    public static void Write(string path, ReadOnlySpan<byte> content, bool ownerOnly = false, bool toDisk = true)
    {
        string folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        Directory.CreateDirectory(folder);
        string beside = $"{path}.{Environment.ProcessId}.{Guid.NewGuid():N}.new";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, Share = FileShare.None };
            if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var file = new FileStream(beside, options))
            {
                file.Write(content);
                file.Flush(toDisk);
            }
            Patiently(path, () => File.Move(beside, path, overwrite: true));
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
        ClearLeft(folder, Path.GetFileName(path));
    }

    /// With File.ReadAllBytes, for example.
    public static T Read<T>(string path, Func<string, T> read)
    {
        T content = default!;
        Patiently(path, () => content = read(path));
        return content;
    }

    /// A copy of what is about to be replaced, under a name of its own and for its owner only. The same content is kept once. What others
    /// own, and we may not read, goes there itself. Gives its name.
    public static string KeepAside(string path, string ending)
    {
        byte[]? content = null;
        try { content = Read(path, File.ReadAllBytes); }
        catch (UnauthorizedAccessException) { }
        for (int number = 1; ; number++)
        {
            string aside = number == 1 ? $"{path}.{ending}" : $"{path}.{ending}{number}";
            if (!File.Exists(aside))
                if (content == null) File.Move(path, aside);
                else Write(aside, content, ownerOnly: true, toDisk: false);
            else if (content == null || !File.ReadAllBytes(aside).AsSpan().SequenceEqual(content)) continue;
            return aside;
        }
    }

    /// Those who look for viruses and those who save copies hold a file for a moment. It must not count as lost for that. Windows calls it
    /// forbidden to replace such a file.
    static void Patiently(string path, Action action)
    {
        for (int attempt = 1; ; attempt++)
            try
            {
                action();
                return;
            }
            catch (Exception error) when (attempt < Tries && (error is IOException || OperatingSystem.IsWindows() && error is UnauthorizedAccessException) && File.Exists(path))
            {
                Thread.Sleep(Pause);
            }
    }

    static void ClearLeft(string folder, string name)
    {
        try
        {
            foreach (string left in Directory.EnumerateFiles(folder, name + ".*.new"))
                if (DateTime.UtcNow - File.GetLastWriteTimeUtc(left) > leftAfter) File.Delete(left);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"What was left beside {name} stays: {error.Message}"); }
    }
}
