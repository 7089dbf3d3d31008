/*
 * Holds a player's consents with the times they last changed, the links to outside accounts, and a
 * nickname lock time.
 */
namespace TQ.ServerApis.Responses.Entities;

/// What the player agreed to, and when.
public sealed class EntityPrivacy
{
    /// <summary>
    /// A new EntityPrivacy starts at Reject, not None, since unset fields are 0.
    /// </summary>
    public enum Status { None = -1, Reject = 0, Agree = 1 }

    public Status agreeToTermsAndConditions;
    public long lastModifiedAgreeToTermsAndConditionsTime;
    public Status optInOutConsent;
    public long lastModifiedOptInOutConsentTime;
    public Status pushConsent, pushNightTimeConsent, marketingConsent;
    public long lastModifiedPushConsentTime;
}

public sealed class EntityAccountLinkInfo
{
    public bool hasAppleGameCenterId, hasAppleId, hasFacebookId, hasFirebaseAppleId, hasFirebaseFacebookId;
    public bool hasFirebaseGooglePlayGamesId, hasGoogleId, hasGooglePlayGamesId, hasTwitterId;

    /// <summary>
    /// Two flags decide: with hasGoogleId alone it is false.
    /// </summary>
    public bool isLinked => hasFirebaseAppleId || hasFirebaseGooglePlayGamesId;
}

/// Why a new nickname was refused.
public sealed class EntityNicknameLocked
{
    public long nicknameLockTime;
}
