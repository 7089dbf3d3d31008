namespace Engine;

/// A node of the scene's tree: a name, a place, and components that give it looks and behaviour.
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool destroyed, buried;

    public App App { get; }

    public string Name { get; set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// The scene of a root object; none for one that is kept across scenes.
    public Scene? Scene { get; internal set; }

    /// The rectangle of an interface object; none for one of the world.
    public Box? Box { get; internal set; }

    /// In a prefab, which never runs: only its clones do.
    internal bool IsTemplate { get; }

    internal bool Gone { get; private set; }

    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    /// A new object that is on: in the running scene, or under a parent.
    public SceneObject(string name, SceneObject? parent = null) : this(parent?.App ?? App.Current, name, parent?.IsTemplate ?? false)
    {
        Attach(parent);
        Refresh();
    }

    internal SceneObject(App app, string name, bool template) => (App, Name, IsTemplate) = (app, name, template);

    /// On, as far as it is up to this object.
    public bool Active
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Changed();
            Refresh();
        }
    } = true;

    /// On, with everything above it.
    public bool ActiveInTree { get; private set; }

    /// Place among the parent's children. Later ones lie on top.
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Changed();
        }
    }

    /// Names from the root down, for messages.
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    public void MoveUnder(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (parent == Parent && parent != null) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new ArgumentException($"'{Path}' cannot move under itself.");
        var (place, angle, scale) = keepWorldPlace ? (WorldPosition, WorldAngle, WorldScale) : default;
        Detach();
        if (Gone && !destroyed && parent?.Gone != true) Revive();
        Attach(parent);
        if (keepWorldPlace) SetWorld(place, angle, scale);
        Refresh();
    }

    /// Survives the loading of scenes. Only a root object can; it is moved to the top when it is none.
    public void KeepAcrossScenes()
    {
        if (Parent != null) MoveUnder(null, keepWorldPlace: true);
        Scene?.Roots.Remove(this);
        if (Scene != null) App.Kept.Add(this);
        Scene = null;
    }

    /// Switches the object off at once; it leaves at the end of the frame.
    public void Destroy()
    {
        if (destroyed) return;
        destroyed = true;
        Refresh();
        Doom();
        App.Doom(this);
    }

    /// Everything that Destroy does, before it returns.
    public void DestroyNow()
    {
        if (!destroyed) { destroyed = true; Refresh(); Doom(); }
        Bury();
    }

    public override string ToString() => Path;

    /// Something changed that a layout above may depend on.
    partial void Changed();

    List<SceneObject> Siblings => Parent?.children ?? Scene?.Roots ?? (IsTemplate ? [this] : App.Kept);

    void Attach(SceneObject? parent)
    {
        (Parent, SeenAt) = (parent, 0);
        if (parent != null) parent.children.Add(this);
        else if (!IsTemplate) (Scene = App.Scene).Roots.Add(this);
        Changed();
    }

    void Detach()
    {
        Changed();
        Siblings.Remove(this);
        (Parent, Scene) = (null, null);
    }

    /// Brings a tree in line with what is on. First all of it counts as on, then whatever was never on is created, parents
    /// first, then all of it is shown.
    internal void Refresh()
    {
        bool on = Active && !destroyed && !IsTemplate && (Parent?.ActiveInTree ?? true);
        if (on == ActiveInTree) return;
        Mark(on);
        using var all = App.Collect(this);
        if (on)
        {
            foreach (var component in all) component.CallCreated();
            foreach (var component in all) component.CallShown();
        }
        else
        {
            App.Focus.Lose();
            foreach (var component in all) component.StopSteps();
            foreach (var component in all) component.CallHidden();
        }
    }

    void Mark(bool on)
    {
        ActiveInTree = on;
        foreach (var child in children)
            if (child.ActiveInTree != (on && child.Active && !child.destroyed)) child.Mark(!child.ActiveInTree);
    }

    void Doom()
    {
        Gone = true;
        foreach (var child in children) child.Doom();
    }

    void Revive()
    {
        Gone = false;
        foreach (var child in children)
            if (!child.destroyed) child.Revive();
    }

    /// Parents first. What a Destroyed hook moves out of the dying tree lives on. A hook may ask for its own end once more.
    internal void Bury()
    {
        if (!Gone || buried) return;
        buried = true;
        while (components.Count > 0) App.Bury(components[0]);
        while (children.Find(static child => !child.buried) is { } child)
        {
            child.destroyed = true;
            if (!child.Gone) child.Doom(); // a hook moved it into the dying tree
            child.Bury();
        }
        Detach();
    }
}
