/*
 * Changes the values that a view's options hand to their badge rules. The public methods all go
 * through _SetValue, which overwrites all four values, so what a caller leaves out falls back to
 * -1 or empty text.
 */
namespace Morvale.Badge;

/// What the rules are asked about. A change counts from the next look on.
public abstract partial class MVBadgeView<S, T>
{
    /// <summary>
    /// Gives the same key as an untouched option, "-1--1--", since null and empty text print alike.
    /// </summary>
    public void ClearValue(T type) => _SetValue(type, -1, -1, "", "");
    public void SetValue(T type, int intValue) => _SetValue(type, intValue, -1, "", "");
    public void SetValue(T type, int intValue, int intValue2) => _SetValue(type, intValue, intValue2, "", "");
    public void SetValue(T type, string stringValue) => _SetValue(type, -1, -1, stringValue, "");
    public void SetValue(T type, int intValue, string stringValue) => _SetValue(type, intValue, -1, stringValue, "");
    public void SetValue(T type, string stringValue, string stringValue2) => _SetValue(type, -1, -1, stringValue, stringValue2);

    public void SetValue(T type, int intValue, string stringValue, string stringValue2) =>
        _SetValue(type, intValue, -1, stringValue, stringValue2);

    /// Of the first option of that type.
    void _SetValue(T type, int intValue, int intValue2, string stringValue, string stringValue2)
    {
        foreach (var option in options)
        {
            // Options of other types are passed over; if none matches, nothing changes.
            if (!EqualityComparer<T>.Default.Equals(option.type, type)) continue;
            var value = option.value;
            // Each setter drops the cached key, so the next GetKey builds a new one: 7 alone gives
            // "7--1--".
            value.IntValue = intValue;
            value.IntValue2 = intValue2;
            value.StringValue = stringValue;
            value.StringValue2 = stringValue2;
            return;
        }
    }
}
