using System.Text.Json;
using System.Text.Json.Nodes;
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

    /// For what may come from anybody.
    static readonly JsonSerializerOptions strict = new(options) { RespectRequiredConstructorParameters = true, RespectNullableAnnotations = true };

    static readonly JsonElement nothing = JsonSerializer.SerializeToElement(new JsonObject());

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, options);

    /// Throws a JsonException for what doesn't fit.
    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options) ?? throw new JsonException("It is null.");

    public static JsonElement Element<T>(T value) => JsonSerializer.SerializeToElement(value, options);

    /// The body of a request; none when it has none.
    public static JsonObject? Body<TReply>(Request<TReply> request) where TReply : class
    {
        var type = request.GetType();
        return CallAttribute.Of(type).IsBare ? null : (JsonObject)JsonSerializer.SerializeToNode(request, type, options)!;
    }

    /// A request as it came. Throws a JsonException when something that it needs is missing or of another kind.
    public static T ReadRequest<T>(JsonElement body) where T : class
    {
        try { return (body.ValueKind == JsonValueKind.Object ? body : nothing).Deserialize<T>(strict)!; }
        catch (InvalidOperationException error) { throw new JsonException("A text holds half a character.", error); }
    }
}
