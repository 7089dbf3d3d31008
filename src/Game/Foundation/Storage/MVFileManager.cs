using System.Globalization;
using System.Text;
using Morvale.Templates;
using Morvale.Utils;

namespace Morvale.IO;

/// Files and folders below the application's roots. A failure is logged and passed on: the caller decides what it means.
public sealed partial class MVFileManager : Singleton<MVFileManager>
{
    /// Nothing but the game clears either of the first two: unfinished battles lie in the cache.
    public enum PathType { PERSISTENT = 0, CACHE = 1, DATA_PATH = 2 }

    readonly Encoding defaultEncoding = Encoding.Default;
    readonly MVLogger logger = new("MVFileManager", MVLogger.LogType.Debug | MVLogger.LogType.Warning | MVLogger.LogType.Error, MVLogger.OutputType.Console);

    MVFileManager()
    {
        Debug("==== MVFileManager init / start ====");
        Debug($" > persistentDataPath Path : {Root(PathType.PERSISTENT)}");
        Debug($" > temporaryCachePath Path : {Root(PathType.CACHE)}");
        Debug($" > dataPath Path : {Root(PathType.DATA_PATH)}");
        Debug("==== MVFileManager int / end ====");
    }

    public static string GetLocalPath(PathType pathType, string extraPath)
    {
        string root = Root(pathType);
        return root != "" ? Path.Combine(root, extraPath) : throw new IOException("This application was started without a folder for its files.");
    }

    public bool ExistsFile(PathType pathType, string path) => Root(pathType) != "" && File.Exists(GetLocalPath(pathType, path));

    public bool ExistsDirectory(PathType pathType, string path) => Root(pathType) != "" && Directory.Exists(GetLocalPath(pathType, path));

    public void CheckExistsFolderAndCreate(string fullPath) => Directory.CreateDirectory(Path.GetDirectoryName(fullPath)!);

    /// The old content stays until the new one is complete. Nobody else on this machine reads it.
    public void WriteBytes(PathType pathType, string path, byte[] bytes, bool toDisk = true) =>
        Guard("Write char[]", () => AtomicFile.Write(GetLocalPath(pathType, path), bytes, ownerOnly: true, toDisk: toDisk));

    public byte[] ReadBytes(PathType pathType, string path) => Guard("Read char[]", () => AtomicFile.Read(GetLocalPath(pathType, path), File.ReadAllBytes));

    public void Write(PathType pathType, string path, string text) =>
        Guard("Write", () => AtomicFile.Write(GetLocalPath(pathType, path), defaultEncoding.GetBytes(text)));

    public string Read(PathType pathType, string path) => Guard("Read", () => AtomicFile.Read(GetLocalPath(pathType, path), full => File.ReadAllText(full, defaultEncoding)));

    public void DeleteFile(PathType pathType, string path) => Guard("Delete", () =>
    {
        string full = GetLocalPath(pathType, path);
        File.Delete(full);
        Debug($"Delete File : {full}");
    });

    public void DeleteDirectory(PathType pathType, string path, bool recursive) => Guard("Delete", () =>
    {
        string full = GetLocalPath(pathType, path);
        Directory.Delete(full, recursive);
        Debug($"Delete Directory : {full}");
    });

    /// Size: bytes.
    public static string ToFileSizeColorString(long size)
    {
        if (size <= 10240) return $"<b><color=#ffdd44>{size} bytes</color></b>";
        string colour = size switch { > 1048576 => "ff0044", > 409600 => "ff4444", > 102400 => "ff8844", _ => "ffbb44" };
        return string.Create(CultureInfo.InvariantCulture, $"<b><color=#{colour}>{size / 1024.0} kb</color></b>");
    }

    public void Debug(object? message) => logger.Debug($"<b><color=#33a3ff>Log</color></b>: {message}");
    public void Warning(object? message) => logger.Warning($"<b><color=#ffc933>Warnig</color></b>: {message}");
    public void Error(object? message) => logger.Error($"<b><color=#ff3358>Error</color></b>: {message}");

    static string Root(PathType pathType)
    {
        var host = App.Current.Host;
        if (pathType is not (PathType.PERSISTENT or PathType.CACHE)) return host.Content;
        return host.Data == "" ? "" : Path.Combine(host.Data, House.Folder, pathType == PathType.CACHE ? "cache" : "");
    }

    void Guard(string what, Action action) => Guard(what, () => { action(); return true; });

    T Guard<T>(string what, Func<T> action)
    {
        try { return action(); }
        catch (Exception error)
        {
            Error($"{what} :: \n{error.Message}\n{error.StackTrace}");
            throw;
        }
    }
}
