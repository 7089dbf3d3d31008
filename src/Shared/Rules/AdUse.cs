namespace Shared.Rules;

/// How often an advertisement can be watched for the same help.
[Book("AD_USE")]
public sealed class AdUse
{
    /// The path of its calls, without "/flag" and "/cost".
    public string kind = "";

    /// In each battle, or on each day.
    public int uses;
    public string each = "";
}
