using System.Globalization;
using System.Reflection;

namespace Engine;

/// Finds what the events of clips call: the method of that name on the nearest component, on the player's object or above it.
sealed class ClipCalls(SceneObject around)
{
    readonly Dictionary<ClipEvent, Action?> known = [];

    internal void Call(ClipEvent what)
    {
        if (!known.TryGetValue(what, out var action)) known[what] = action = Find(what);
        try { action?.Invoke(); }
        catch (Exception error) { Log.Error($"'{what.Method}', called by a clip of '{around.Path}', failed", error); }
    }

    Action? Find(ClipEvent what)
    {
        for (var at = around; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (MethodOf(component.GetType(), what) is { } method)
                    return Engine.Call.Make(new(component, method, Constant(what.Constant, method)));
        Log.Warning($"A clip of '{around.Path}' calls '{what.Method}', which nothing there has.");
        return null;
    }

    static MethodInfo? MethodOf(Type? type, ClipEvent what)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (; type != null && type != typeof(Component); type = type.BaseType)
            foreach (var method in type.GetMethods(own))
                if (method.Name == what.Method && method.GetParameters().Length == (what.Constant == null ? 0 : 1)) return method;
        return null;
    }

    static object? Constant(string? text, MethodInfo method)
    {
        if (text == null) return null;
        var type = method.GetParameters()[0].ParameterType;
        return type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
    }
}
