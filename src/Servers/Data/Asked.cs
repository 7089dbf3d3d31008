using System.Text.Json;

namespace Servers;

/// What a call says. Whatever is missing or of another kind refuses the call.
public readonly struct Asked(JsonElement body)
{
    public long Long(string name) => this[name] is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out long number) ? number : throw new Refused(Refused.Invalid);

    public string Text(string name)
    {
        if (this[name] is not { ValueKind: JsonValueKind.String } value) throw new Refused(Refused.Invalid);
        try { return value.GetString()!; }
        catch (InvalidOperationException) { throw new Refused(Refused.Invalid); } // half a character
    }

    /// None when there is no such field.
    public JsonElement? this[string name] => body.ValueKind == JsonValueKind.Object && body.TryGetProperty(name, out var value) ? value : null;
}
