/*
 * Keeps encrypted files below one hashed root folder, each under the relative path and key that
 * the caller brings; a load needs the same key as the save. Loads, saves and deletes run as
 * actions inside Guard, which logs an exception and lets the call return normally. LoadText builds
 * on LoadFromStorage and adds a UTF-8 check. When either finds content that it cannot decode,
 * KeepAside puts a copy of the file by and the load yields null.
 */
using System.Globalization;
using System.Text;
using Morvale.Utils;

namespace Morvale.IO;

/// The folder of all encrypted ".ldata" files. Its failures never reach the caller: a load then gives nothing.
public static partial class MVLocalDataManager
{
    const MVFileManager.PathType FILE_PATH_TYPE = MVFileManager.PathType.CACHE;

    internal static readonly MVLocalDataManagerDataSetEncryptor encryptor = new();
    /// <summary>
    /// Throws on invalid bytes, where Encoding.UTF8 would put replacement characters in their place
    /// and let damaged text pass as good.
    /// </summary>
    static readonly UTF8Encoding strict = new(false, throwOnInvalidBytes: true);
    static readonly string FILE_FOLDER = HashText("LocalDataManager");
    static readonly MVLogger logger = new("MVLocalDataManager", MVLogger.LogType.Debug | MVLogger.LogType.Warning | MVLogger.LogType.Error, MVLogger.OutputType.Console);

    internal static string Root => FILE_FOLDER;

    public static string GetFilePath(string path) => FILE_FOLDER + "/" + path;

    public static bool ExistsFile(string path, MVFileManager.PathType pathType) => MVFileManager.Instance.ExistsFile(pathType, GetFilePath(path));

    public static byte[]? LoadFromStorage(string path, byte[] key, MVFileManager.PathType pathType)
    {
        string file = GetFilePath(path);
        byte[]? content = null;
        Guard("LoadFromStorage", path, () =>
        {
            byte[] encrypted = MVFileManager.Instance.ReadBytes(pathType, file);
            // Only a failed decryption keeps the file aside; a failed read has no content to
            // judge. The rethrow hands the error to Guard for the log, and content stays null.
            try { content = encryptor.DecryptBytes(encrypted, key); }
            catch
            {
                KeepAside(path, pathType);
                throw;
            }
            // A byte array prints as its type name here, so the decrypted bytes do not reach the
            // log.
            Debug($"LoadFromStorage : {file} <color=#abd9ff><b>at</b></color> {file}\n{content}");
        });
        return content;
    }

    /// The same for texts. Damage that still decrypts shows in what is no UTF-8 any more.
    internal static string? LoadText(string path, byte[] key, MVFileManager.PathType pathType)
    {
        // Null means that the load has failed and is logged already. Zero bytes are not null: they
        // go on and give an empty text.
        if (LoadFromStorage(path, key, pathType) is not { } bytes) return null;
        try { return strict.GetString(bytes); }
        catch (DecoderFallbackException error)
        {
            KeepAside(path, pathType);
            Error($"{path} is damaged and counts as missing: {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// Encryption runs inside the guarded action too, so its errors are logged like those of the
    /// disk. The caller gets no sign of a failed save.
    /// </summary>
    public static void SaveToStorage(string path, byte[] key, byte[] bytes, MVFileManager.PathType pathType, bool toDisk = true) =>
        Guard("SaveToStorage", path, () => MVFileManager.Instance.WriteBytes(pathType, GetFilePath(path), encryptor.EncryptBytes(bytes, key), toDisk));

    public static void DeleteToStorage(string path, MVFileManager.PathType pathType) =>
        Guard("DeleteToStorage", path, () => MVFileManager.Instance.DeleteFile(pathType, GetFilePath(path)));

    public static void ClearStorage(string path, MVFileManager.PathType pathType) =>
        Guard("ClearStorage", path, () => MVFileManager.Instance.DeleteDirectory(pathType, GetFilePath(path), recursive: true));

    /// <summary>
    /// Removes the root under the cache path only; files saved with another path type stay.
    /// </summary>
    public static void DeleteLocalDataManagerFiles() =>
        Guard("DeleteDirectory", "", () => MVFileManager.Instance.DeleteDirectory(FILE_PATH_TYPE, FILE_FOLDER, recursive: true));

    /// A copy of a file that cannot be read or is given up, for the next save overwrites it.
    internal static void KeepAside(string path, MVFileManager.PathType pathType, string ending = "damaged")
    {
        string full = MVFileManager.GetLocalPath(pathType, GetFilePath(path));
        try { Warning($"A file is kept aside as {AtomicFile.KeepAside(full, ending)}"); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Error($"{full} could not be kept aside: {error.Message}"); }
    }

    /// The names of files and folders. Nothing else could find them again after a restart.
    internal static string HashText(string text) => StableHash.Of(text).ToString(CultureInfo.InvariantCulture);

    internal static void Error(object? message) => logger.Error($"<b><color=#ff3358>Error</color></b>: {message}");
    static void Warning(object? message) => logger.Warning($"<b><color=#ffc933>Warnig</color></b>: {message}");
    static void Debug(object? message) => logger.Debug($"<b><color=#33a3ff>Log</color></b>: {message}");

    static void Guard(string what, string path, Action action)
    {
        // The action runs at once on the caller's thread, so a local that it sets is ready when
        // Guard returns, or keeps its earlier value after an exception.
        try { action(); }
        catch (Exception error) { Error($"{what} : {path}\nError Message : {error.Message}\nStackTrace : {error.StackTrace}"); }
    }
}
