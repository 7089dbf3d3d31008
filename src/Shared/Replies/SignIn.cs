namespace TQ.ServerApis.Responses.Central;

/// To the identity service. Key: a PasswordKey. OldHash: asked for once, of people who signed up when passwords still came as they are.
[Call("identity/signin")]
public sealed record RequestSignIn(string name, int loginType, string key, string? oldHash = null) : Request<ResponseSignIn>;

/// Neither when name or password are wrong. With a salt, the old hash made with it must be shown.
public sealed record ResponseSignIn(string? idToken = null, string? salt = null);
