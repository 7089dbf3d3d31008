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

public sealed class ResponseCreateAccount : ResponseCentral
{
    public string accountId = "";
}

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

public sealed class ResponseRenewAccessInfo : ResponseCentral
{
    public EntityCloudFrontAccessInfo? cloudFrontAccessInfo;
}

public sealed class ResponseAppVersion : ResponseCentral
{
    public EntityAppVersion[]? appVersions;
    public EntityRedirectServer[]? reviewServers;
}
