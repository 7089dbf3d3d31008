/*
 * Gives its owner a subfolder and a key, both derived once from the constructor's texts, and
 * leaves the file work and error handling to MVLocalDataManager. Text saves become UTF-8 bytes and
 * take the byte path; text loads go through LoadText, which checks them. Cache and persistent
 * files have separate methods but share names and key.
 */
using System.Text;

namespace Morvale.IO;

/// A folder of encrypted files with a key of its own.
public sealed class MVLocalDataStorage(string keyValue, string rootName)
{
    const MVFileManager.PathType Cache = MVFileManager.PathType.CACHE, Persistent = MVFileManager.PathType.PERSISTENT;

    /// <summary>
    /// Another keyValue gives another key, with which files saved before cannot be read.
    /// </summary>
    public byte[] aesKey { get; } = MVLocalDataManagerDataSetEncryptor.CreateAESKey(keyValue, 16);

    public string ROOT_PATH { get; } = MVLocalDataManager.HashText(rootName);

    /// <summary>
    /// The path is relative to the manager's root, which is put before it later. File names appear
    /// only as hashes, so a folder listing does not give them back.
    /// </summary>
    public string GetFilePath(string fileName) => $"{ROOT_PATH}/{MVLocalDataManager.HashText(fileName)}.ldata";

    /// <summary>
    /// Ask with the path type that the load will use: the same name can exist in the cache, in the
    /// persistent place, or in both.
    /// </summary>
    public bool ExistsFile(string fileName, MVFileManager.PathType pathType) => MVLocalDataManager.ExistsFile(GetFilePath(fileName), pathType);

    /// None when it is missing or cannot be read.
    public string? LoadFromStorage(string fileName) => MVLocalDataManager.LoadText(GetFilePath(fileName), aesKey, Cache);

    /// <summary>
    /// Raw bytes, without the UTF-8 check of the text load.
    /// </summary>
    public byte[]? LoadFromStorage2(string fileName) => MVLocalDataManager.LoadFromStorage(GetFilePath(fileName), aesKey, Cache);

    public void SaveToStorage(string fileName, string text) => SaveToStorage2(fileName, Encoding.UTF8.GetBytes(text));

    public void SaveToStorage2(string fileName, byte[] bytes) => MVLocalDataManager.SaveToStorage(GetFilePath(fileName), aesKey, bytes, Cache);

    public void DeleteToStorage(string fileName) => MVLocalDataManager.DeleteToStorage(GetFilePath(fileName), Cache);

    /// Only what lies in the cache.
    public void ClearStorage() => MVLocalDataManager.ClearStorage(ROOT_PATH, Cache);

    public string? LoadFromPersistentStorage(string fileName) => MVLocalDataManager.LoadText(GetFilePath(fileName), aesKey, Persistent);

    public void SaveToPersistentStorage(string fileName, string text) => SaveToPersistentStorage(fileName, Encoding.UTF8.GetBytes(text));

    public void SaveToPersistentStorage(string fileName, byte[] bytes) => MVLocalDataManager.SaveToStorage(GetFilePath(fileName), aesKey, bytes, Persistent);

    public void DeleteToPersistentStorage(string fileName) => MVLocalDataManager.DeleteToStorage(GetFilePath(fileName), Persistent);

    /// A copy, for whoever misses it later.
    public void KeepAside(string fileName, MVFileManager.PathType pathType, string ending) => MVLocalDataManager.KeepAside(GetFilePath(fileName), pathType, ending);
}
