namespace Servers;

/// A call that is not carried out. The client shows the text of "API_ERR_" and the code, or acts on it. Nothing that the call
/// changed before is kept.
public sealed class Refused(string code, string details = "") : Exception
{
    public const string Invalid = "INVALID_REQUEST";

    /// By a fault of the servers.
    public const string Failed = "Failed";

    public string Code => code;
    public override string Message => code;

    /// For the client, as JSON.
    public string Details => details;
}
