/*
 * Turns the text of an attribute into a boxed value of a field's type. Read strips a nullable type
 * to its inner one and tries the known types in order; then come the readers registered with
 * Prefabs.Reads, and last plain conversion. Unreadable text gives null instead of an exception,
 * and Describe supplies the words for a message.
 */
using System.Globalization;

namespace Engine;

/// From the text of a file to the value of a field.
static class PrefabValues
{
    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    /// None when the text is no such value.
    internal static object? Read(App app, Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return text switch { "1" or "on" or "true" => true, "0" or "off" or "false" or "" => false, _ => null };
        // TryParse accepts numbers no member has, so "99" must pass IsDefined. Text with a comma
        // is let through, because a combination of flags need not be a defined member.
        if (type.IsEnum) return Enum.TryParse(type, text, out var value) && (Enum.IsDefined(type, value) || text.Contains(',')) ? value : null;
        if (type == typeof(Colour)) return app.Prefabs.Palette.TryFind(text, out var colour) ? colour : null;
        if (type == typeof(Sprite)) return text == "" ? null : app.Prefabs.FindSprite(text);
        if (type == typeof(Vector2)) return Numbers(text, 2) is { } two ? new Vector2(two[0], two[1]) : null;
        if (type == typeof(Vector3)) return Numbers(text, 3) is { } three ? new Vector3(three[0], three[1], three[2]) : null;
        if (type == typeof(float)) return Length.TryNumber(text, out float single) ? single : null;
        if (type == typeof(Length)) return Length.TryParse(text, out var length) ? length : null;
        if (type == typeof(Padding)) return Padding.TryParse(text, out var padding) ? padding : null;
        // Asked after the built-in types, so a reader registered for one of those above is not
        // reached.
        if (Prefabs.Reader(type) is { } reader) return reader(app, text);
        // "1.5" for an int or "300" for a byte throws inside and comes back as null.
        try { return type.IsPrimitive || type == typeof(decimal) ? Convert.ChangeType(text, type, plain) : null; }
        catch (Exception error) when (error is FormatException or OverflowException) { return null; }
    }

    /// For messages.
    internal static string Describe(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) return string.Join(", ", Enum.GetNames(type).Take(12));
        if (type == typeof(bool)) return "1 or 0";
        if (type == typeof(Colour)) return "a colour such as amber2, night1/60 or #FFB730";
        if (type.IsPrimitive) return "a number";
        return type.IsValueType ? $"a {type.Name}" : $"there is no such {type.Name}";
    }

    /// <summary>
    /// Null unless there are exactly so many numbers; repeated blanks between them do not count.
    /// </summary>
    static float[]? Numbers(string text, int count)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        if (parts.Length != count) return null;
        for (int i = 0; i < count; i++)
            if (!Length.TryNumber(parts[i], out numbers[i])) return null;
        return numbers;
    }
}
