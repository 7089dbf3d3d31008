using Morvale.Enc;
using Morvale.IO;

/// Who the player is, and how he signed in. Whoever has this file has the account.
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

    static MVLocalDataStorage localDataStorage => storage.Value;

    /// Takes the type and the id. A missing file is a new player.
    public void LoadFromStorage()
    {
        var stored = localDataStorage.ExistsFile(FILE_NAME, MVFileManager.PathType.PERSISTENT)
            && localDataStorage.LoadFromPersistentStorage(FILE_NAME) is { Length: > 0 } text ? Engine.Json.Read<TQAccountAuthInfo>(text) : null;
        (authType, accountId) = stored == null ? (AuthType.Guest, "") : (stored.authType, stored.accountId);
    }

    public void SaveToStorage() => localDataStorage.SaveToPersistentStorage(FILE_NAME, Engine.Json.Write(this));

    public void DeleteFromStorage() => localDataStorage.DeleteToPersistentStorage(FILE_NAME);
}
