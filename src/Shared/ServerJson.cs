using System.Text.Json;
using System.Text.Json.Serialization;

namespace Shared;

/// JSON as both sides write it: fields by their names, enumerations as numbers. Unknown keys are ignored, absent ones leave what
/// the record was made with.
public static class ServerJson
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true, IgnoreReadOnlyProperties = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, options);

    /// Throws a JsonException for what doesn't fit.
    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options) ?? throw new JsonException("It is null.");
}
