using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Central;

public class ResponseCentral
{
    public ResponseCentralHeader header = new();

    public bool isSuccess => header.result == ResponseCentralHeader.Status.Success;
}

public sealed class ResponseCentralHeader
{
    public enum Status
    {
        Success = 200, Forbidden = 1000, ReauthenticationRequired = 1001, NoSuchAccount = 1100, NoSuchPlayer = 1101, NoSuchKey = 1102,
        AccessToDisabled = 1400, BannedAccount = 1401, UnderConstruct = 2001, AccountIdDuplicated = 10000, PlayerIdDuplicated = 10001,
        KeyDuplicated = 10100, Failed = 999999
    }

    public Status result;

    /// Details of a failure as JSON, or nothing.
    public string errorBody = "";

    /// Milliseconds since 1970, UTC.
    public long serverTimestamp;

    public string ToLog() => $"[ResponseCentralHeader] result= {result}\n- errorBody= {errorBody}";

    /// None when there are no details.
    public T? ParseErrorBody<T>() where T : class => string.IsNullOrEmpty(errorBody) ? null : ServerJson.Read<T>(errorBody);
}

[Call("auth/create/guest", IsBare = true)]
public sealed record RequestCreateGuest : Request<ResponseCreateAccount>;

/// For those who run the servers and know their secret.
[Call("auth/create/guest/super")]
public sealed record RequestCreateGuestSuper(string secret) : Request<ResponseCreateAccount>;

public sealed class ResponseCreateAccount : ResponseCentral
{
    public string accountId = "";
}

/// With what the player has just agreed to, or not.
public abstract record RequestVerify : Request<ResponseVerifyAccount>, IConsents
{
    public int? agreeToTermsAndConditions { get; init; }
    public int? optInOutConsent { get; init; }
    public int? pushConsent { get; init; }
    public int? pushNightTimeConsent { get; init; }
    public int? marketingConsent { get; init; }
}

[Call("auth/verify/guest")]
public sealed record RequestVerifyGuest(string accountId) : RequestVerify;

[Call("auth/verify/firebase")]
public sealed record RequestVerifyFirebase(string? platform = null, string idToken = "") : RequestVerify;

/// Answers with the account that the code is for.
[Call("auth/verify/recoverycode")]
public sealed record RequestRecoveryCode(string recoveryCode) : RequestVerify;

/// What a client needs to go on.
public sealed class ResponseVerifyAccount : ResponseCentral
{
    public string accountId = "";
    public EntityAccountLinkInfo? accountLink;
    public string gameServerUrl = "";
    public EntityCloudFrontAccessInfo? cloudFrontAccessInfo;
    public List<EntityBookDataVersion>? bookDataVersions;
    public List<EntityGameConstant>? gameConstants;
    public List<EntityAssetBundleContentVersion>? assetBundleContentVersions;
    public List<EntityLangPackVersion>? langPackVersions;
    public EntityForbiddenWordsVersion? forbiddenWordsVersion;
    public EntityPrivacy? privacy;
}

/// For loading the game's content.
[Call("auth/renew/accessinfo")]
public sealed record RequestRenewAccessInfo(string accountId) : Request<ResponseRenewAccessInfo>;

public sealed class ResponseRenewAccessInfo : ResponseCentral
{
    public EntityCloudFrontAccessInfo? cloudFrontAccessInfo;
}

[Call("appversion", IsBare = true)]
public sealed record RequestAppVersion : Request<ResponseAppVersion>;

public sealed class ResponseAppVersion : ResponseCentral
{
    public EntityAppVersion[]? appVersions;
    public EntityRedirectServer[]? reviewServers;

    /// For visitors who ask: the house, then those that it was copied from, and where it heard the question. Older houses tell none.
    public EntityHouse[]? houses;
    public string? place;
}
