/*
 * Turns a prefab path into a tree of objects within the constructor, so that a finished builder is
 * a finished build. The library expands the path to blueprints, and Make walks them from parent to
 * child, giving each object its looks, then its written components, then whatever attributes are
 * left. PrefabLinks gathers names on the way and resolves references once the whole tree stands.
 * Mistakes found here are added to Faults and building goes on.
 */
namespace Engine;

/// Makes the objects of a blueprint, fills their components, and gathers what is wrong.
sealed partial class PrefabBuilder
{
    readonly App app;
    readonly PrefabLinks links;
    readonly HashSet<ISavedListener> listeners = [];

    /// <summary>
    /// The expander, the links and this builder add to the same list, so faults stand in the order
    /// in which they were found.
    /// </summary>
    internal List<Fault> Faults { get; } = [];

    internal SceneObject Root { get; }

    internal PrefabLinks Links => links;

    /// With where each is written.
    internal List<(Component Component, Markup At)> Components { get; } = [];

    internal List<(SceneObject Object, Markup At)> Objects { get; } = [];

    internal PrefabBuilder(App app, string path)
    {
        this.app = app;
        links = new(app, app.Prefabs.Previews, Faults);
        var blueprint = app.Prefabs.Library.Expand(path, app.Prefabs.Previews, Faults);
        Root = Make(blueprint, null);
        // Make has named a root without an id after its kind; here "Popups/PopupConfirm" becomes
        // "PopupConfirm".
        if (blueprint.Id == null) Root.Name = Path.GetFileName(path);
        links.Resolve();
        // Listeners are told last, so that they see the references that Resolve has set.
        foreach (var listener in listeners) listener.OnAfterDeserialize();
    }

    SceneObject Make(Blueprint from, SceneObject? parent)
    {
        var made = new SceneObject(app, from.Id ?? from.Kind, template: true)
        {
            Position = from.Position, Scale = from.Scale, Angle = from.Angle, Active = !from.IsOff
        };
        if (parent != null) made.PlaceUnder(parent);
        Objects.Add((made, from.At));
        if (from.Style != null) made.Box = new(made, from.Style) { Pivot = from.Pivot };
        if (from.Id != null) links.Name(made, null, from.Id, from.Depth, from.At);
        // A copy, because AddLooks removes what it uses, while the library may keep the blueprint
        // and hand it to later builds.
        var rest = new List<Given>(from.Attributes);
        AddLooks(made, from, rest);
        foreach (var piece in from.Pieces) AddPiece(made, piece);
        // A plate takes the size of its box; other content with a size of its own gives the box its own.
        if (made.Box is { Flow: Flow.Stack } box && made.ComponentList.Exists(static one => one is IMeasured and not Picture)) box.Flow = Flow.Text;
        // Comes after the pieces, so that a leftover attribute can also reach a field of a
        // component that was written out.
        foreach (var given in rest) SetLater(made, from, given);
        foreach (var child in from.Children) Make(child, made);
        return made;
    }

    void AddPiece(SceneObject made, Piece piece)
    {
        var component = Add(made, piece.Name, piece.At);
        if (component != null) FillFields(component, piece, made);
    }

    /// What is left belongs to a component of the object that has such a field. A press needs a button.
    void SetLater(SceneObject made, Blueprint from, Given given)
    {
        // The expander marks a value as spent when the template itself uses that name, so it is no
        // mistake if no component wants it.
        if (given.IsSpent) return;
        foreach (var component in made.ComponentList)
            if (Classes.Field(component.GetType(), given.Name) != null) { Set(component, given, given.Name); return; }
        if (given.Name == "onClick") Set(Add(made, "Button", from.At), given, given.Name);
        else Faults.Add(new(given.File, given.Line, $"'{from.Kind}' has no '{given.Name}'"));
    }

    /// <summary>
    /// Attributes that need the same component share it: fill and line on a box end up on one
    /// Picture.
    /// </summary>
    T One<T>(SceneObject made, Markup at) where T : Component => made.Own<T>() ?? (T)Add(made, typeof(T).Name, at)!;

    /// <summary>
    /// Gives null and a fault if no class has the name, which AddPiece must test for, as its names
    /// come from files.
    /// </summary>
    Component? Add(SceneObject made, string name, Markup at)
    {
        if (Classes.Find(name) is not { } type)
        {
            Faults.Add(new(at.File, at.Line, $"there is no component '{name}'"));
            return null;
        }
        var component = (Component)Activator.CreateInstance(type)!;
        made.Take(component);
        Components.Add((component, at));
        foreach (var field in Saved.Of(type)) Begin(component, field);
        return component;
    }

    /// A text or list that a file leaves out is empty, not missing.
    static void Begin(object target, Saved field)
    {
        // Other types are left alone, and so is a value that the class has already set for itself.
        if (field.Type != typeof(string) && field.What is not (Saved.Kind.List or Saved.Kind.Array) || field.Field.GetValue(target) != null) return;
        field.Field.SetValue(target, field.What switch
        {
            Saved.Kind.List => Activator.CreateInstance(field.Type),
            Saved.Kind.Array => Array.CreateInstance(field.Type.GetElementType()!, 0),
            _ => ""
        });
    }

    void Unknown(object target, string name, string file, int line) =>
        Faults.Add(new(file, line, $"{target.GetType().Name} has no field '{name}'"));

    /// <summary>
    /// An expectation that starts with "there is" stands as it is; others get a word before them,
    /// as in line="red": expected a colour and a width.
    /// </summary>
    void Wrong(Given given, string expected) =>
        Faults.Add(new(given.File, given.Line, $"{given.Name}=\"{given.Value}\": {(expected.StartsWith("there is") ? "" : "expected ")}{expected}"));
}
