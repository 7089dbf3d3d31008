using System.Collections.Concurrent;
using System.Reflection;

/// Others may call this method by its name. Its parameters are whole numbers, floats, flags and texts.
[AttributeUsage(AttributeTargets.Method)]
public sealed class RelayCallAttribute : Attribute
{
    /// Only from the room's master.
    public bool FromMaster { get; init; }

    /// The parameter that names the caller's side. Only the master calls for others.
    public int Player { get; init; } = -1;
}

/// What the members of a room may have each other do.
static class RelayCalls
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, RelayCall>> byType = new();

    public static RelayCall? Find(Type type, string name) => byType.GetOrAdd(type, Collect).GetValueOrDefault(name);

    static Dictionary<string, RelayCall> Collect(Type type)
    {
        var calls = new Dictionary<string, RelayCall>();
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (method.GetCustomAttribute<RelayCallAttribute>() is { } rights) calls.Add(method.Name, new(method, rights));
        return calls;
    }
}

sealed class RelayCall(MethodInfo method, RelayCallAttribute rights)
{
    readonly MethodInvoker invoker = MethodInvoker.Create(method);
    readonly Type[] types = [.. method.GetParameters().Select(parameter => parameter.ParameterType)];

    public bool Takes(object?[] values)
    {
        if (values.Length != types.Length) return false;
        for (int i = 0; i < values.Length; i++)
            if (values[i]?.GetType() != types[i]) return false;
        return true;
    }

    public bool IsFor(RelayPlayer from, object?[] values, bool isMaster) =>
        isMaster || (!rights.FromMaster && (rights.Player < 0 || (values[rights.Player] is int id && from.IsMyBattleID(id))));

    public void Run(Component target, object?[] values) => invoker.Invoke(target, values.AsSpan());
}
