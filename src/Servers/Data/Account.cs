namespace Servers;

/// Who may play, and how he shows that it is him.
public sealed class Account
{
    public enum Standing { Good, Disabled, Banned }

    /// Kinds of sign-in, as the client numbers them.
    public const int GooglePlayGames = 3, AppleId = 5;

    /// A credential: never logged, never sent to others.
    public string id = "";
    public Standing standing;
    public long createdTime, lastLoginTime;
    public EntityPrivacy privacy = new()
    {
        agreeToTermsAndConditions = EntityPrivacy.Status.None, optInOutConsent = EntityPrivacy.Status.None, pushConsent = EntityPrivacy.Status.None,
        pushNightTimeConsent = EntityPrivacy.Status.None, marketingConsent = EntityPrivacy.Status.None
    };

    /// Plays also while the servers rest.
    public bool isPrivileged;

    /// Sign-ins that lead here, by their kind: whom the identity service names.
    public Dictionary<int, string> identities = [];

    public EntityAccountLinkInfo Links => new()
    {
        hasFirebaseGooglePlayGamesId = identities.ContainsKey(GooglePlayGames), hasFirebaseAppleId = identities.ContainsKey(AppleId)
    };

    /// What the player agreed to. What the call leaves out, or has as -1, stays.
    public void Consent(IConsents asked, long time)
    {
        Answer(ref privacy.agreeToTermsAndConditions, ref privacy.lastModifiedAgreeToTermsAndConditionsTime, asked.agreeToTermsAndConditions);
        Answer(ref privacy.optInOutConsent, ref privacy.lastModifiedOptInOutConsentTime, asked.optInOutConsent);
        Answer(ref privacy.pushConsent, ref privacy.lastModifiedPushConsentTime, asked.pushConsent);
        Answer(ref privacy.pushNightTimeConsent, ref privacy.lastModifiedPushConsentTime, asked.pushNightTimeConsent);
        Answer(ref privacy.marketingConsent, ref privacy.lastModifiedPushConsentTime, asked.marketingConsent);

        void Answer(ref EntityPrivacy.Status status, ref long changed, int? answer)
        {
            var next = (EntityPrivacy.Status)(answer ?? (int)EntityPrivacy.Status.None);
            if (next == EntityPrivacy.Status.None) return;
            if (!Enum.IsDefined(next)) throw new Refused(Refused.Invalid);
            (status, changed) = (next, time);
        }
    }
}
