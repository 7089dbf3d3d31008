namespace TQ.ServerApis.Responses.Entities;

/// Where downloads are, and the signed cookie that opens them: a credential, which is sent and never logged.
public sealed class EntityCloudFrontAccessInfo
{
    /// Ends in "/".
    public string baseUrl = "";
    public string distributionDomain = "";
    public EntityKeyValuePair policy = new(), keyPairId = new(), signature = new();
    /// Milliseconds of the server's clock.
    public long expiredTime;

    public string CookieValue => $"distributionDomain={distributionDomain};{policy.ToCookie()};{keyPairId.ToCookie()};{signature.ToCookie()};";

    /// A renewed access takes the old one's place, for all who hold it.
    public void Set(EntityCloudFrontAccessInfo other) =>
        (baseUrl, distributionDomain, policy, keyPairId, signature, expiredTime) =
        (other.baseUrl, other.distributionDomain, other.policy, other.keyPairId, other.signature, other.expiredTime);
}

public sealed class EntityKeyValuePair
{
    public string Key = "", Value = "";

    public string ToCookie() => $"{Key}={Value}";
}
