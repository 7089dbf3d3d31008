using System.Reflection;

namespace Engine;

/// Components with a lower order get their frame first; among equals the older does.
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int value) : Attribute
{
    public int Value => value;
}

[Flags]
enum Hook
{
    None = 0, Started = 1, Frame = 2, LateFrame = 4, FixedFrame = 8, Paused = 16, Quitting = 32,
    Pressed = 64, Released = 128, Clicked = 256, Entered = 512, Exited = 1024, DragStarted = 2048, Dragged = 4096, DragEnded = 8192,
    Hears = Pressed | Released | Clicked | Entered | Exited | DragStarted | Dragged | DragEnded
}

/// What the engine needs to know of a class of components, found once. Hooks that a class does not have are never called.
sealed class Kind
{
    static readonly Dictionary<Type, Kind> all = [];
    static readonly Lock gate = new();
    static volatile Kind[] list = [];

    internal readonly Type Type;
    internal readonly int Index, Order;
    internal readonly Hook Hooks;
    internal readonly Saved[] Saved;

    Kind(Type type, int index)
    {
        (Type, Index) = (type, index);
        Saved = Engine.Saved.Of(type);
        Order = type.GetCustomAttribute<OrderAttribute>()?.Value ?? 0;
        for (var hook = Hook.Started; hook <= Hook.DragEnded; hook = (Hook)((int)hook << 1))
            if (Overrides(hook.ToString())) Hooks |= hook;
    }

    internal static Kind[] All => list;

    internal static Kind Of(Type type)
    {
        lock (gate)
        {
            if (all.TryGetValue(type, out var kind)) return kind;
            kind = all[type] = new Kind(type, list.Length);
            list = [.. list, kind];
            return kind;
        }
    }

    bool Overrides(string hook) =>
        Type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);
}

/// Indices of the classes that a type covers, so that a search looks only where something can be.
static class Covered<T>
{
    /// Both change together: applications on other threads look here too.
    sealed record State(int[] Indices, int Known);

    static volatile State state = new([], 0);

    internal static int[] Kinds
    {
        get
        {
            var (all, now) = (Kind.All, state);
            if (now.Known == all.Length) return now.Indices;
            int count = 0;
            foreach (var kind in all)
                if (typeof(T).IsAssignableFrom(kind.Type)) count++;
            int[] indices = count == now.Indices.Length ? now.Indices : [.. all.Where(kind => typeof(T).IsAssignableFrom(kind.Type)).Select(kind => kind.Index)];
            state = new(indices, all.Length);
            return indices;
        }
    }
}
