namespace Morvale.Enc;

/// The two settings files of a running application.
public static class Settings
{
    static readonly PerApp<SettingsFile> build = new(() => new(PathOfBuild(App.Current.Host.Content)));
    static readonly PerApp<SettingsFile> player = new(() => new(In(App.Current.Host.Data), Build));

    /// Made with the content: what was locked when it was built, and the addresses and keys of the services behind this build.
    public static SettingsFile Build => build.Value;

    /// Made at the player's first run, from the build's values where there are any, and never changed by a later build: the
    /// player's own files are locked with it.
    public static SettingsFile Player => player.Value;

    /// Of the account file.
    public static string AccountSeed => Player.Key("account.seed", 15);

    /// Around the storage key of an embedded copy's kind: the seed of its key.
    public static string EmbeddedPrefix => Build.Key("embedded.prefix", 1);
    public static string EmbeddedSuffix => Build.Key("embedded.suffix", 11);

    /// Of the embedded copies of one kind of content.
    public static byte[] EmbeddedKey(string kind) => AesKey.FromText(EmbeddedPrefix + EmbeddedCode(kind) + EmbeddedSuffix, 16);

    public static string EmbeddedCode(string kind) => Build.Key($"embedded.{kind}", 3);

    /// Of the books with the tables' first rows.
    public static byte[] TableKey => AesKey.FromText(Build.Key("tables.key", 16), 16);

    /// Of the files with RSA keys.
    public static string KeyFilePhrase => Build.Key("keyfiles.phrase", 10);
    public static string KeyFileSalt => Build.Key("keyfiles.salt", 13);

    /// Where the content builder puts them.
    public static string? PathOfBuild(string content) => In(content == "" ? "" : Path.Combine(content, "TARN"));

    static string? In(string folder) => folder == "" ? null : Path.Combine(folder, "settings.json");
}
