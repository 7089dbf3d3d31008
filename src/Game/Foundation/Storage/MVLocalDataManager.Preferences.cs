using System.Security.Cryptography;
using Morvale.Enc;

namespace Morvale.IO;

public static partial class MVLocalDataManager
{
    public const string KEY_TERM_VERSION = "KEY_TERM_VERSION";
    public const string KeyGameLange = "GAME_LANG";
    public const string KeyMusicVol = "MUSIC_VOL";
    const string HouseKey = "HOUSE_AT_";

    static readonly PerApp<Action<TQLanguageType>?> languageListeners = new();

    public static event Action<TQLanguageType> onChangedLanguageType
    {
        add => languageListeners.Value += value;
        remove => languageListeners.Value -= value;
    }

    /// Each house has terms of its own.
    static string TermKey => KEY_TERM_VERSION + House.Mark;

    /// Of the terms that the player has accepted; the smallest number when there are none.
    public static int GetTermVersion() => ReadOr(int.MinValue, static () => EncryptPrefs.GetInt(TermKey, int.MinValue));

    public static void SetTermVersion(int version) => EncryptPrefs.SetInt(TermKey, version);

    public static void DeleteTermVersion() => EncryptPrefs.DeleteKey(TermKey);

    /// The house that was found at an address the last time, or none.
    internal static string? GetHouseAt(string address) => ReadOr(null, () => EncryptPrefs.GetString(HouseKey + address));

    internal static void SetHouseAt(string address, string mark) => EncryptPrefs.SetString(HouseKey + address, mark);

    /// The player's choice, or else the device's language.
    public static TQLanguageType GetLanguageType() => GetChosenLanguage() ?? TQLanguageTypeUtil.GetDefaultLang();

    /// None where he never chose any.
    public static TQLanguageType? GetChosenLanguage()
    {
        string? name = ReadOr(null, static () => EncryptPrefs.GetString(KeyGameLange));
        foreach (var language in TQLanguageTypeUtil.GetLangTypes())
            if (language.ToString() == name) return language;
        return null;
    }

    public static void SetLanguageType(TQLanguageType language)
    {
        EncryptPrefs.SetString(KeyGameLange, language.ToString());
        languageListeners.Value?.Invoke(language);
    }

    public static void DeleteLanguageType() => EncryptPrefs.DeleteKey(KeyGameLange);

    public static void SaveMusicVolume(float volume) => EncryptPrefs.SetFloat(KeyMusicVol, volume);

    public static float LoadMusicVolume() =>
        ReadOr(1, static () => EncryptPrefs.HasKey(KeyMusicVol) ? EncryptPrefs.GetFloat(KeyMusicVol, float.MinValue) : 1);

    /// The game must start whatever became of the preferences: a damaged value counts as missing.
    static T ReadOr<T>(T missing, Func<T> read)
    {
        try { return read(); }
        catch (Exception error) when (error is CryptographicException or FormatException)
        {
            Error($"A preference cannot be read and counts as missing: {error.Message}");
            return missing;
        }
    }
}
