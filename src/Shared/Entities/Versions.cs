namespace TQ.ServerApis.Responses.Entities;

/// The versions of the game for one platform: the newest, the oldest that is not asked to renew itself, and the oldest that may play.
public sealed class EntityAppVersion
{
    public string platform = "", currentVersion = "", recommendVersion = "", coerceVersion = "";

    public override string ToString() => $"platform: {platform}, version: {currentVersion}";
}

/// Where versions play that are not out yet.
public sealed class EntityRedirectServer
{
    public string platform = "", url = "";
}

/// Which house answers: its public key, and what it signed with it. Base64.
public sealed class EntityHouse
{
    public string key = "", proof = "";
}
