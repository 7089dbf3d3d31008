/*
 * Turns the text that a file writes for an event into a method to call on a component. Parse cuts
 * the text into object, method and constant, and Find then searches the component's class by
 * reflection for a method that fits. Find answers with a Binding, or with null and, where only the
 * name matched, a message in wrong. Choosing the component that the object part names is left to
 * the caller.
 */
using System.Reflection;

namespace Engine;

/// Methods that a file binds to an event.
static class Handlers
{
    const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// "OnYes", "OnToggleSort(BASIC)", "etcUI.OpenPlayerInformation".
    internal readonly record struct Call(string? Object, string Method, string? Constant);

    internal static Call Parse(string text)
    {
        int open = text.IndexOf('(');
        string? constant = open > 0 && text.EndsWith(')') ? text[(open + 1)..^1].Trim() : null;
        string path = open > 0 ? text[..open].Trim() : text.Trim();
        // Only the part before the bracket is searched, so the dot in "Move(1.5)" splits nothing,
        // while "a.b.Go" gives object "a.b" and method "Go".
        int dot = path.LastIndexOf('.');
        return new(dot < 0 ? null : path[..dot], path[(dot + 1)..], constant == "" ? null : constant);
    }

    /// Says what is wrong where the name is right and the method is not.
    internal static Binding? Find(App app, Component component, in Call call, Type[] values, ref string? wrong)
    {
        Binding? plain = null;
        // DeclaredOnly yields one class at a time, so the most derived one goes first and private
        // methods of base classes are found too.
        for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
            foreach (var method in type.GetMethods(own))
            {
                if (method.Name != call.Method || method.IsAbstract || method.ContainsGenericParameters) continue;
                var parameters = method.GetParameters();
                // At least one parameter is let through even for an event without values, because
                // a constant in brackets can fill it.
                if (parameters.Length > Math.Max(1, values.Length)) continue;
                // Only remembered, not returned: an overload that takes the event's values wins,
                // even when it stands in a base class.
                if (parameters.Length == 0) { if (call.Constant == null) plain ??= new(component, method); }
                else if (call.Constant != null)
                {
                    if (parameters.Length > 1) continue;
                    if (PrefabValues.Read(app, parameters[0].ParameterType, call.Constant) is { } constant) return new(component, method, constant);
                    wrong = $"expected {PrefabValues.Describe(parameters[0].ParameterType)} in ( )";
                }
                else if (method.ReturnType == typeof(void) && Array.ConvertAll(parameters, one => one.ParameterType).AsSpan().SequenceEqual(values)) return new(component, method);
                wrong ??= $"{type.Name}.{call.Method} takes {(parameters.Length == 0 ? "nothing" : $"a {string.Join(" and a ", parameters.Select(one => one.ParameterType.Name))}")}";
            }
        // A usable method without parameters makes complaints about its overloads void.
        if (plain != null) wrong = null;
        return plain;
    }
}
