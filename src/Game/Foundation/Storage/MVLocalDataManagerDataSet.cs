using System.Globalization;
using System.Text;
using System.Text.Json;
using Morvale.Net;

namespace Morvale.IO;

/// Records that belong to one player, in one encrypted file each. What another player wrote, or what was saved later than the
/// server's clock shows, does not count. A concrete set calls Save after every change.
public abstract class MVLocalDataManagerDataSet<T> where T : MVLocalDataManagerDataSet<T>, new()
{
    const MVFileManager.PathType Place = MVFileManager.PathType.CACHE;

    static readonly PerApp<T?> _instance = new();

    [Saved] int version;
    [Saved] double serverTimeSec;
    [Saved] string? encPlayerID;

    readonly string key;
    readonly int currentVersion;
    readonly string ROOT_PATH = MVLocalDataManager.HashText("MVLocalDataManagerDataSet");
    string? currentEncPlayerID, currentPlayerID;
    byte[] aesKey = [];

    protected MVLocalDataManagerDataSet(string key, int version)
    {
        (this.key, currentVersion) = (key, version);
        Clear();
    }

    /// None while the application ends: then the last stamp stays, for a guess after the server's time would spoil the record.
    static double? ServerTime => MVServerTimeManager.Instance?.ServerTimeSec;

    /// None while nobody is signed in.
    protected abstract string? playerId { get; }

    /// Takes the concrete fields of a loaded record.
    protected abstract void Write(T from);

    protected abstract void Clear();

    /// The shared set, with the current player's values.
    public static T GetInstance()
    {
        var instance = _instance.Value ??= new T();
        instance.Load();
        return instance;
    }

    /// Reads the file only when the player has changed.
    public void Load()
    {
        string? player = playerId;
        if (player == currentPlayerID) return;
        currentPlayerID = player;
        EncryptPlayerID(key);
        if (player != null && LoadFromStorage() is { encPlayerID: not null } record && record.encPlayerID == currentEncPlayerID
            && record.serverTimeSec <= (ServerTime ?? double.MaxValue)) Write(record);
        else Clear();
    }

    /// Nothing is written before the first Load. ToDisk: false for what is saved so often that it must not hold up a frame.
    public void Save(bool toDisk = true)
    {
        if (currentPlayerID == null) return;
        encPlayerID = currentEncPlayerID;
        version = currentVersion;
        serverTimeSec = ServerTime ?? serverTimeSec;
        byte[] record = Encoding.UTF8.GetBytes(Engine.Json.Write(this));
        MVLocalDataManager.SaveToStorage(GetFilePath(), aesKey, record, Place, toDisk);
    }

    public void DeleteToStorage() => MVLocalDataManager.DeleteToStorage(GetFilePath(), Place);

    public string GetFilePath() => $"{ROOT_PATH}/{MVLocalDataManager.HashText(key + currentEncPlayerID)}.ldata";

    T? LoadFromStorage()
    {
        if (!MVLocalDataManager.ExistsFile(GetFilePath(), Place)) return null;
        if (MVLocalDataManager.LoadText(GetFilePath(), aesKey, Place) is not { Length: > 0 } text) return null;
        try { return Engine.Json.Read<T>(text); }
        catch (JsonException error)
        {
            MVLocalDataManager.KeepAside(GetFilePath(), Place);
            MVLocalDataManager.Error($"The record '{key}' is damaged and counts as missing: {error.Message}");
            return null;
        }
    }

    void EncryptPlayerID(string key)
    {
        int sum = unchecked(StableHash.Of(key) + StableHash.Of(currentPlayerID ?? ""));
        aesKey = MVLocalDataManagerDataSetEncryptor.CreateAESKey(sum.ToString(CultureInfo.InvariantCulture), 16);
        currentEncPlayerID = Convert.ToBase64String(aesKey);
    }
}

/// The smallest concrete set.
public sealed class MVLocalDataManagerDataSetSample() : MVLocalDataManagerDataSet<MVLocalDataManagerDataSetSample>("MVLocalDataManagerDataSetSample", 1)
{
    public bool isOpen;

    protected override string playerId => "TEMP";

    protected override void Write(MVLocalDataManagerDataSetSample from) => isOpen = from.isOpen;

    protected override void Clear() => isOpen = false;
}
