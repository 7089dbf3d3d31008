namespace Shared;

/// On a field of a raw record: it names rows of another table by their first key, one or several between "|". Nothing, "N/A"
/// and numbers below 1 name none. The content check finds those that are missing.
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefersAttribute(string book) : Attribute
{
    public string Book => book;
}
