namespace Morvale.Badge;

/// What a badge's rule is asked about, such as one card's number. Equal values share their answer.
[Saved]
public sealed class MVBadgeViewOptionValue
{
    [Saved] int intValue = -1, intValue2 = -1;
    [Saved] string? stringValue, stringValue2;

    string? key;

    public int IntValue { get => intValue; set => (intValue, key) = (value, null); }
    public int IntValue2 { get => intValue2; set => (intValue2, key) = (value, null); }
    public string? StringValue { get => stringValue; set => (stringValue, key) = (value, null); }
    public string? StringValue2 { get => stringValue2; set => (stringValue2, key) = (value, null); }

    public string GetKey() => key ??= string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{intValue}-{intValue2}-{stringValue}-{stringValue2}");
}
