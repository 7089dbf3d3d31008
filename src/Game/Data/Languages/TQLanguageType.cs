using System.Globalization;

/// The numbers are stored, the names too.
public enum TQLanguageType
{
    AUTO = 0, EN = 1, JA = 3, KO = 6, CT = 7, CS = 8, DE = 9, FR = 10, RU = 13, IT = 14, ES = 20, PT = 30, VI = 40, TR = 41, TH = 42, ID = 43
}

public static class TQLanguageTypeUtil
{
    static readonly TQLanguageType[] languages = Enum.GetValues<TQLanguageType>();

    public static IReadOnlyList<TQLanguageType> GetLangTypes() => languages;

    /// The device's language, or English where the game does not speak it. Chinese counts only with its script.
    public static TQLanguageType GetDefaultLang() => Of(CultureInfo.CurrentUICulture);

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
