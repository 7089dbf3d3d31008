namespace Servers;

/// Whom a sign-in names: the kind of sign-in (a TQAccountAuthInfo.AuthType), and his name there.
public readonly record struct Identity(int LoginType, string Subject);

/// Checks the ID tokens of players who sign in. Only one with a good signature, for this game and not expired names anyone.
public interface IIdentity
{
    Identity? Verify(string token, DateTimeOffset now);
}
