using System.Reflection;

namespace Engine;

/// On a class: a clone gets a copy of its own. On a private field: it is saved like a public one.
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

/// On a public field: it is state, which neither prefabs nor clones carry.
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// For a class marked [Saved] that keeps its content in another form than its fields.
public interface ISavedListener
{
    /// The fields are about to be read.
    void OnBeforeSerialize();

    /// The fields have been filled.
    void OnAfterDeserialize();
}

/// Never changes after loading, so a clone shares it: pictures, clips, fonts.
public interface IShared;

/// The fields of a class that prefabs fill and clones carry: values, texts, objects, components, events, shared data,
/// classes marked [Saved], and arrays and lists of these. All else is state.
public sealed class Saved
{
    public enum Kind : byte { Value, Object, Component, Event, Copy, List, Array }

    static readonly Dictionary<Type, Saved[]> known = [];
    static readonly Lock gate = new();

    public FieldInfo Field { get; }
    public Kind What { get; }
    public Type Type => Field.FieldType;

    Saved(FieldInfo field, Kind what) => (Field, What) = (field, what);

    /// Base classes first, in the order of their declaration.
    public static Saved[] Of(Type type)
    {
        lock (gate)
        {
            if (known.TryGetValue(type, out var fields)) return fields;
            return known[type] = [.. Find(type)];
        }
    }

    public static Kind? KindOf(Type type)
    {
        if (type == typeof(SceneObject)) return Kind.Object;
        if (typeof(Component).IsAssignableFrom(type)) return Kind.Component;
        if (typeof(EventBase).IsAssignableFrom(type)) return Kind.Event;
        if (type == typeof(string) || type.IsValueType || typeof(IShared).IsAssignableFrom(type) || IsRecord(type)) return Kind.Value;
        if (type.IsArray) return KindOf(type.GetElementType()!) == null ? null : Kind.Array;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return KindOf(type.GetGenericArguments()[0]) == null ? null : Kind.List;
        return type.IsDefined(typeof(SavedAttribute), inherit: false) ? Kind.Copy : null;
    }

    static IEnumerable<Saved> Find(Type type)
    {
        if (type.BaseType is { } above && above != typeof(object) && above != typeof(Component))
            foreach (var field in Of(above)) yield return field;
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var field in type.GetFields(own).OrderBy(field => field.MetadataToken))
        {
            if (field.IsInitOnly || field.IsDefined(typeof(NotSavedAttribute))) continue;
            if (!field.IsPublic && !field.IsDefined(typeof(SavedAttribute))) continue;
            if (KindOf(field.FieldType) is { } kind) yield return new(field, kind);
        }
    }

    static bool IsRecord(Type type) => type.GetMethod("<Clone>$") != null;
}
