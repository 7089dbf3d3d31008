using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// Records as JSON: public fields and private ones marked [Saved], those of base classes first, in the order of their
/// declaration; no properties. Enumerations are numbers. Reading takes names to the letter, passes by unknown ones and
/// leaves what is missing as the constructor set it.
public static class Json
{
    static readonly JsonSerializerOptions compact = Make(indented: false), indented = Make(indented: true);

    public static string Write(object value, bool pretty = false) =>
        JsonSerializer.Serialize(value, value.GetType(), pretty ? indented : compact);

    /// Throws a JsonException, with the place, for text that is no JSON of that shape.
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, compact);

    public static object? Read(Type type, string text) => JsonSerializer.Deserialize(text, type, compact);

    static JsonSerializerOptions Make(bool indented) => new()
    {
        WriteIndented = indented,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { TakeFields } }
    };

    static void TakeFields(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object) return;
        info.Properties.Clear();
        if (info.CreateObject == null && !info.Type.IsAbstract) info.CreateObject = () => Activator.CreateInstance(info.Type, nonPublic: true)!;
        foreach (var field in FieldsOf(info.Type))
        {
            var property = info.CreateJsonPropertyInfo(field.FieldType, field.Name);
            property.Get = field.GetValue;
            property.Set = field.SetValue;
            info.Properties.Add(property);
        }
    }

    static IEnumerable<FieldInfo> FieldsOf(Type? type)
    {
        if (type == null || type == typeof(object)) return [];
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return FieldsOf(type.BaseType).Concat(type.GetFields(own).OrderBy(field => field.MetadataToken).Where(IsSaved));
    }

    static bool IsSaved(FieldInfo field) =>
        !field.IsInitOnly && !field.IsDefined(typeof(NotSavedAttribute))
        && (field.IsPublic || field.IsDefined(typeof(SavedAttribute)));
}
