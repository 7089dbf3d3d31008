/*
 * Maps a culture to the upper-case language code that the game uses, with Chinese told apart by
 * script before the two-letter code is looked at.
 */
using System.Globalization;

namespace Morvale.Utils;

public static class MVLocaleUtil
{
    const string Known = "AF AR EU BG CA ZH CS DA NL EN ET FO FI FR DE EL HU IS IT JA KO LV LT NO PL PT RO RU SK SL ES SV TH TR UK VI";

    /// Of the device's language, "EN" for any that is not known. Some codes are older than today's standard.
    public static string Get2LetterISOCodeFromSystemLanguage() => Code(CultureInfo.CurrentUICulture);

    internal static string Code(CultureInfo culture)
    {
        // Climbs to the parents, as zh-TW names its script only there: zh-TW, then zh-Hant. The
        // invariant culture's empty name ends the walk.
        for (var at = culture; at.Name != ""; at = at.Parent)
            switch (at.Name)
            {
                case "zh-Hans": return "ZH_CN";
                case "zh-Hant": return "ZH_TW";
            }
        string code = culture.TwoLetterISOLanguageName.ToUpperInvariant();
        // Renamed codes are matched before the list, so their results need not stand in Known.
        return code switch
        {
            "BE" => "BY",
            "HE" => "IW",
            "ID" => "IN",
            "NB" or "NN" => "NO",
            "SR" or "HR" or "BS" => "SH",
            _ => Known.Split(' ').Contains(code) ? code : "EN"
        };
    }
}
