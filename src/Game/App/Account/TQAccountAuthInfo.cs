using System.Text.Json;
using Morvale.Enc;
using Morvale.IO;

/// Who the player is in the house where he plays, and how he signed in. Whoever has this file has the account.
public sealed class TQAccountAuthInfo
{
    public enum AuthType { Guest = 0, FirebaseGooglePlayGames = 3, FirebaseAppleId = 5 }

    const string FILE_NAME = "instance";

    static readonly PerApp<MVLocalDataStorage> storage = new(static () => new(Settings.AccountSeed, "TQAccountInfo"));

    public AuthType authType;

    /// Empty: none yet.
    public string accountId = "";

    /// Of the last sign-in, for the login of the same run.
    public string firebaseToken = "";

    public EntityAccountLinkInfo? linkInfo = new();

    /// There is a record that nobody can read. It is kept aside.
    [NotSaved] public bool isDamaged;

    static MVLocalDataStorage localDataStorage => storage.Value;

    /// Takes the type and the id. A missing file is a new player.
    public void LoadFromStorage()
    {
        bool exists = localDataStorage.ExistsFile(FILE_NAME, MVFileManager.PathType.PERSISTENT);
        var stored = exists ? Stored() : null;
        isDamaged = exists && stored == null;
        (authType, accountId) = stored == null ? (AuthType.Guest, "") : (stored.authType, stored.accountId);
    }

    /// The record of another account is kept aside, and one that nobody can read: perhaps nothing else leads back to it.
    /// False: this one could not be kept. The disk may be full.
    public bool SaveToStorage()
    {
        if (localDataStorage.ExistsFile(FILE_NAME, MVFileManager.PathType.PERSISTENT) && Stored()?.accountId is var former && former != accountId)
            localDataStorage.KeepAside(FILE_NAME, MVFileManager.PathType.PERSISTENT, former == null ? "damaged" : "former");
        localDataStorage.SaveToPersistentStorage(FILE_NAME, Engine.Json.Write(this));
        return localDataStorage.ExistsFile(FILE_NAME, MVFileManager.PathType.PERSISTENT) && Stored()?.accountId == accountId;
    }

    public void DeleteFromStorage() => localDataStorage.DeleteToPersistentStorage(FILE_NAME);

    /// None when it can't be read, or names nobody.
    static TQAccountAuthInfo? Stored()
    {
        if (localDataStorage.LoadFromPersistentStorage(FILE_NAME) is not { } text) return null;
        try
        {
            if (Engine.Json.Read<TQAccountAuthInfo>(text) is { accountId.Length: > 0 } stored) return stored;
        }
        catch (JsonException) { }
        localDataStorage.KeepAside(FILE_NAME, MVFileManager.PathType.PERSISTENT, "damaged");
        return null;
    }
}
