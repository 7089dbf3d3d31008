/// <summary>
/// Keeps the names, addresses and contacts that players see, with the lookups over them. Mail
/// address and terms are sought by exact language first, and then among the AUTO entries, of which
/// the last one serves. If neither is there, the address is an empty text but the terms are null,
/// so callers of GetTos must check. Community links go by platform alone, and an entry not in use
/// is passed over, so that a later one can answer.
/// </summary>
public enum CommunityPlatform { DISCORD = 1, FACEBOOK = 2, TWITTER = 3 }

/// Names and addresses that players see. The entries for AUTO serve every language without one of its own.
[Saved]
public sealed class TQSettingsSharedInfo
{
    [Saved]
    public sealed class CS
    {
        public TQLanguageType language;
        public string email = "";
    }

    [Saved]
    public sealed class TOS
    {
        public TQLanguageType language;
        public string termUrl = "", privacyUrl = "";
    }

    [Saved]
    public sealed class Community
    {
        public CommunityPlatform platform;
        public string url = "";
        public bool isUse = true;
    }

    public string companyName = "COMPANY", productName = "PRODUCT_NAME", packageName = "PACKAGE_NAME";
    public string playStoreURL = "", itunesURL = "";
    public CS[] cs = [];
    /// Who agreed to older terms is asked again.
    public int tosVersion = 1;
    public TOS[] tos = [];
    public Community[] communities = [];

    public string GetCSEmail(TQLanguageType langType) =>
        (Array.Find(cs, one => one.language == langType) ?? Array.FindLast(cs, one => one.language == TQLanguageType.AUTO))?.email ?? "";

    public TOS? GetTos(TQLanguageType langType) =>
        Array.Find(tos, one => one.language == langType) ?? Array.FindLast(tos, one => one.language == TQLanguageType.AUTO);

    public string GetCommunityURL(CommunityPlatform platform) => Array.Find(communities, one => one.platform == platform && one.isUse)?.url ?? "";

    public string GetMarketURL() => playStoreURL;
}
