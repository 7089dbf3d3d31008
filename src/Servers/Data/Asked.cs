using System.Text.Json;

namespace Servers;

/// What a call says. Whatever is missing or of another kind refuses the call.
public readonly struct Asked(JsonElement body)
{
    public int Int(string name) => this[name] is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number) ? number : throw new Refused(Refused.Invalid);

    public long Long(string name) => this[name] is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out long number) ? number : throw new Refused(Refused.Invalid);

    public string Text(string name)
    {
        if (this[name] is not { ValueKind: JsonValueKind.String } value) throw new Refused(Refused.Invalid);
        try { return value.GetString()!; }
        catch (InvalidOperationException) { throw new Refused(Refused.Invalid); } // half a character
    }

    public bool Flag(string name) => this[name] is { ValueKind: JsonValueKind.True or JsonValueKind.False } value ? value.GetBoolean() : throw new Refused(Refused.Invalid);

    public int[] Ints(string name) => this[name] is { ValueKind: JsonValueKind.Array } value
        ? [.. value.EnumerateArray().Select(one => one.ValueKind == JsonValueKind.Number && one.TryGetInt32(out int number) ? number : throw new Refused(Refused.Invalid))]
        : throw new Refused(Refused.Invalid);

    public int IntOr(string name, int otherwise) => this[name] == null ? otherwise : Int(name);

    public string TextOr(string name, string otherwise) => this[name] == null ? otherwise : Text(name);

    /// None when there is no such field.
    public JsonElement? this[string name] => body.ValueKind == JsonValueKind.Object && body.TryGetProperty(name, out var value) ? value : null;
}
