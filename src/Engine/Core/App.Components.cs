namespace Engine;

/// Every component of the application by its class, so that a search looks only where something can be.
public sealed partial class App
{
    static int slots;

    readonly List<List<Component>?> byKind = [];
    object?[] cells = new object?[32];
    long serials;

    /// The oldest live component of a type, or none. Costs a few nanoseconds: managers are asked for in every frame.
    public T? Only<T>() where T : class
    {
        Component? oldest = null;
        foreach (int kind in Covered<T>.Kinds)
            if (kind < byKind.Count && byKind[kind] is { } all)
                foreach (var component in all)
                    if (!component.IsGone && component.Object.ActiveInTree)
                    {
                        if (oldest == null || component.Serial < oldest.Serial) oldest = component;
                        break;
                    }
        return oldest as T;
    }

    /// All components of a type, the oldest first.
    public List<T> All<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<Component>();
        foreach (int kind in Covered<T>.Kinds)
            if (kind < byKind.Count && byKind[kind] is { } all)
                foreach (var component in all)
                    if (!component.IsGone && (inactiveToo || component.Object.ActiveInTree)) found.Add(component);
        found.Sort(BySerial.Instance);
        return found.ConvertAll(static component => (component as T)!);
    }

    /// Adds all that are on, in no order. For what runs every frame.
    internal void Collect<T>(List<T> found) where T : class
    {
        foreach (int kind in Covered<T>.Kinds)
            if (kind < byKind.Count && byKind[kind] is { } all)
                foreach (var component in all)
                    if (component.IsLive && component is T one) found.Add(one);
    }

    /// All of a class, the oldest first, also those that are off.
    internal List<Component>? Known(int kind) => kind < byKind.Count ? byKind[kind] : null;

    /// The first object of that name that is on.
    public SceneObject? Find(string name)
    {
        foreach (var root in Scenes.SelectMany(scene => scene.Roots).Concat(Kept))
            if (Find(root, name) is { } found) return found;
        return null;
    }

    internal static int NewSlot() => Interlocked.Increment(ref slots) - 1;

    internal ref object? Slot(int slot)
    {
        if (slot >= cells.Length) Array.Resize(ref cells, Math.Max(slot + 1, cells.Length * 2));
        return ref cells[slot];
    }

    internal void Register(Component component)
    {
        component.Serial = ++serials;
        int kind = component.Kind.Index;
        while (byKind.Count <= kind) byKind.Add(null);
        (byKind[kind] ??= []).Add(component);
        Hooks.Add(component);
    }

    internal void Bury(Component component)
    {
        if (component.IsBuried) return;
        component.CallHidden();
        component.CallDestroyed();
        if (component.IsBuried) return; // its own hook took the whole object along
        component.StopSteps();
        (component.Gone, component.IsBuried) = (true, true);
        component.Object.ComponentList.Remove(component);
        var all = byKind[component.Kind.Index]!;
        all.RemoveAt(all.BinarySearch(component, BySerial.Instance));
        Hooks.Remove(component);
    }

    static SceneObject? Find(SceneObject at, string name)
    {
        if (!at.ActiveInTree) return null;
        if (at.Name == name) return at;
        foreach (var child in at.ChildList)
            if (Find(child, name) is { } found) return found;
        return null;
    }

    sealed class BySerial : IComparer<Component>
    {
        internal static readonly BySerial Instance = new();
        public int Compare(Component? a, Component? b) => a!.Serial.CompareTo(b!.Serial);
    }
}
