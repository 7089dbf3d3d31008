using System.Globalization;

/// The numbers are stored, the names too.
public enum TQLanguageType
{
    AUTO = 0, EN = 1, JA = 3, KO = 6, CT = 7, CS = 8, DE = 9, FR = 10, RU = 13, IT = 14, ES = 20, PT = 30, VI = 40, TR = 41, TH = 42, ID = 43
}

/// As the servers number them.
public enum TQServerLanguageType
{
    KO = 1, EN = 2, JA = 3, CS = 4, CT = 5, DE = 6, FR = 7, ES = 8, PT = 9, IT = 10, RU = 11, VI = 12, TR = 13, TH = 14, ID = 15
}

public static class TQLanguageTypeUtil
{
    static readonly TQLanguageType[] languages = Enum.GetValues<TQLanguageType>();

    public static IReadOnlyList<TQLanguageType> GetLangTypes() => languages;

    /// The device's language, or English where the game does not speak it. Chinese counts only with its script.
    public static TQLanguageType GetDefaultLang() => Of(CultureInfo.CurrentUICulture);

    /// As its speakers call it.
    public static string GetLanguageName(TQLanguageType language) => language switch
    {
        TQLanguageType.EN => "English",
        TQLanguageType.JA => "日本語",
        TQLanguageType.KO => "한국어",
        TQLanguageType.CT => "繁體中文",
        TQLanguageType.CS => "简体中文",
        TQLanguageType.DE => "Deutsch",
        TQLanguageType.FR => "Français",
        TQLanguageType.RU => "Русский",
        TQLanguageType.IT => "Italiano",
        TQLanguageType.ES => "Español",
        TQLanguageType.PT => "Português",
        TQLanguageType.VI => "tiếng Việt",
        TQLanguageType.TR => "Türkçe",
        TQLanguageType.TH => "ภาษาไทย",
        TQLanguageType.ID => "Indonesian",
        _ => "AUTO"
    };

    /// English for what is no language.
    public static TQServerLanguageType ConvertToServerLangType(TQLanguageType language)
    {
        if (language == TQLanguageType.AUTO) language = GetDefaultLang();
        return Enum.TryParse(Enum.GetName(language), out TQServerLanguageType server) ? server : TQServerLanguageType.EN;
    }

    internal static TQLanguageType Of(CultureInfo culture)
    {
        for (var at = culture; at.Name != ""; at = at.Parent)
            switch (at.Name)
            {
                case "zh-Hans": return TQLanguageType.CS;
                case "zh-Hant": return TQLanguageType.CT;
            }
        return culture.TwoLetterISOLanguageName switch
        {
            "fr" => TQLanguageType.FR,
            "de" => TQLanguageType.DE,
            "id" => TQLanguageType.ID,
            "it" => TQLanguageType.IT,
            "ja" => TQLanguageType.JA,
            "ko" => TQLanguageType.KO,
            "pt" => TQLanguageType.PT,
            "ru" => TQLanguageType.RU,
            "es" => TQLanguageType.ES,
            "th" => TQLanguageType.TH,
            "tr" => TQLanguageType.TR,
            "vi" => TQLanguageType.VI,
            _ => TQLanguageType.EN
        };
    }
}
