using System.Reflection;

namespace Engine;

/// The components that files can name, and their fields, found once for the process.
static class Classes
{
    static readonly Dictionary<string, Type> byName = [];
    static readonly HashSet<Assembly> known = [];
    static readonly Dictionary<Type, Dictionary<string, Saved>> fields = [];
    static readonly Lock gate = new();

    internal static void Know(Assembly assembly)
    {
        lock (gate)
        {
            if (!known.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || !typeof(Component).IsAssignableFrom(type)) continue;
                byName.TryAdd(type.Name, type);
                byName.TryAdd(type.FullName!.Replace('+', '.'), type);
            }
        }
    }

    /// By its name alone, or with its namespace where two classes share one. The engine's own go first.
    internal static Type? Find(string name)
    {
        Know(typeof(Classes).Assembly);
        lock (gate) return byName.GetValueOrDefault(name);
    }

    internal static Saved? Field(Type type, string name)
    {
        lock (gate)
        {
            if (!fields.TryGetValue(type, out var own))
            {
                fields[type] = own = [];
                foreach (var field in Saved.Of(type)) own[field.Field.Name] = field;
            }
            return own.GetValueOrDefault(name);
        }
    }
}
