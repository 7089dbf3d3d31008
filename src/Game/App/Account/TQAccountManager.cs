/// The account of this run.
public sealed class TQAccountManager
{
    public readonly TQAccountAuthInfo authInfo = new();
    public readonly TQAccountPrivacyInfo privacy = new();

    /// Answers that the next verification takes along.
    public readonly RequestVerifyPrivacyParam privacyParams = new();

    public readonly TQPlayer player = new();
}

/// What the player agreed to, as the server last told. Times are the server's.
public sealed class TQAccountPrivacyInfo
{
    public EntityPrivacy.Status agreeToTermsAndConditions = EntityPrivacy.Status.None;
    public long lastModifiedAgreeToTermsAndConditionsTime;
    public EntityPrivacy.Status optInOutConsent = EntityPrivacy.Status.None;
    public long lastModifiedOptInOutConsentTime;
    public EntityPrivacy.Status pushConsent = EntityPrivacy.Status.None, marketingConsent = EntityPrivacy.Status.None, pushNightTimeConsent = EntityPrivacy.Status.None;
    public long lastModifiedPushConsentTime;

    public void Set(EntityPrivacy? source)
    {
        if (source == null) return;
        agreeToTermsAndConditions = source.agreeToTermsAndConditions;
        lastModifiedAgreeToTermsAndConditionsTime = source.lastModifiedAgreeToTermsAndConditionsTime;
        optInOutConsent = source.optInOutConsent;
        lastModifiedOptInOutConsentTime = source.lastModifiedOptInOutConsentTime;
        pushConsent = source.pushConsent;
        marketingConsent = source.marketingConsent;
        pushNightTimeConsent = source.pushNightTimeConsent;
        lastModifiedPushConsentTime = source.lastModifiedPushConsentTime;
    }
}
