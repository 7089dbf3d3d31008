namespace Servers;

/// Who may play, and how he shows that it is him.
public sealed class Account
{
    public enum Standing { Good, Disabled, Banned }

    /// A credential: never logged, never sent to others.
    public string id = "";
    public Standing standing;
    public long createdTime, lastLoginTime;
    public EntityPrivacy privacy = new();

    /// Sign-ins that lead here, by TQAccountAuthInfo.AuthType: whom the identity service names.
    public Dictionary<int, string> identities = [];
}
