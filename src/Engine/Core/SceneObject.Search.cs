namespace Engine;

/// Components and objects, by type and name. Searches go through the tree in its order and pass by what is destroyed and,
/// unless told otherwise, what is off.
public sealed partial class SceneObject
{
    /// Adds a component. SetUp fills what it needs before its Created runs.
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        Take(component);
        setUp?.Invoke(component);
        component.CallCreated();
        component.CallShown();
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Take(component);
        component.CallCreated();
        component.CallShown();
        return component;
    }

    /// The component of this object. Throws where there is none.
    public T Get<T>() where T : class =>
        Own<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}.");

    /// The component of this object, or none.
    public T? Own<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.Gone) return found;
        return null;
    }

    /// The first one on this object or below it.
    public T? Find<T>(bool inactiveToo = false) where T : class
    {
        if (Gone || !inactiveToo && !ActiveInTree && !IsTemplate) return null;
        if (Own<T>() is { } own) return own;
        foreach (var child in children)
            if ((inactiveToo || child.Active) && child.Find<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// The nearest one on this object or above it.
    public T? FindAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Own<T>() is { } found) return found;
        return null;
    }

    /// All on this object and below it.
    public List<T> All<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        AddTo(found, inactiveToo);
        return found;
    }

    /// By names from here down, such as "Grid/TopWall".
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == name && !child.Gone);
            if (at == null) return null;
        }
        return at;
    }

    internal void Take(Component component)
    {
        component.Object = this;
        components.Add(component);
        if (!IsTemplate) App.Register(component);
    }

    void AddTo<T>(List<T> found, bool inactiveToo) where T : class
    {
        if (Gone || !inactiveToo && !Active) return;
        foreach (var component in components)
            if (component is T one && !component.Gone) found.Add(one);
        foreach (var child in children) child.AddTo(found, inactiveToo);
    }
}

public static class Existence
{
    extension(SceneObject? one)
    {
        /// There is one, and it is not destroyed. A plain null test still sees a destroyed object.
        public bool Exists => one is { Gone: false };
    }

    extension(Component? one)
    {
        public bool Exists => one is { IsGone: false };
    }
}
