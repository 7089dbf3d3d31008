/*
 * Connects the objects of one prefab after they are built. Name, Refer and Bind only record, since
 * a reference may point to an object that is made later; Resolve then does the work. References
 * that are written out are looked up by name, objects whose name matches a field are offered to
 * the components around them, and events are bound to methods. What is not found goes to Open, as
 * a nesting file may still supply it, while a clear mistake goes to the faults of the build.
 */
namespace Engine;

/// References of a prefab, settled when all of its objects are there: written out, or by an object's own name.
sealed class PrefabLinks(App app, bool previews, List<Fault> faults)
{
    /// <summary>
    /// Kept in the order of naming, which decides between names of equal depth.
    /// </summary>
    readonly List<Named> names = [];
    readonly List<Reference> references = [], events = [];
    /// <summary>
    /// Fields with a written reference, which a matching name must not fill, even if that reference
    /// finds nothing.
    /// </summary>
    readonly HashSet<(object, Saved)> written = [];
    /// <summary>
    /// Candidates for each field, all gathered before one is chosen, because the choice compares
    /// their depths.
    /// </summary>
    readonly Dictionary<(Component, Saved), List<Named>> found = [];

    /// Handlers and references that may stand in a file that nests this one.
    internal List<Fault> Open { get; } = [];

    /// Those that were found, in the words that Open would use.
    internal HashSet<(string, int, string)> Settled { get; } = [];

    /// <summary>
    /// Depth counts the templates around the object: a plain text written in the prefab's own file
    /// has 1, and one that a kit element used there brings along has 2 or more.
    /// </summary>
    readonly record struct Named(string Name, SceneObject Object, Component? Component, int Depth, Markup At);

    readonly record struct Reference(object Target, Saved Field, Given Given, SceneObject Around);

    /// A named component stands for itself, else the name is the object's.
    internal void Name(SceneObject one, Component? component, string name, int depth, Markup at) => names.Add(new(name, one, component, depth, at));

    internal void Refer(object target, Saved field, Given given, SceneObject around)
    {
        written.Add((target, field));
        references.Add(new(target, field, given, around));
    }

    internal void Bind(object target, Saved field, Given given, SceneObject around) => events.Add(new(target, field, given, around));

    /// <summary>
    /// Must follow the last Name, Refer and Bind. All names are offered before Fill runs, or a
    /// field would be filled from an incomplete list.
    /// </summary>
    internal void Resolve()
    {
        foreach (var reference in references) Settle(reference);
        foreach (var named in names) Offer(named);
        foreach (var (place, all) in found) Fill(place.Item1, place.Item2, all);
        foreach (var one in events) Settle(one, Handlers.Parse(one.Given.Value));
    }

    /// An object fills the field of its name in the nearest component around it that has one.
    void Offer(in Named named)
    {
        Component? unfit = null;
        // A plain object starts at its parent, so its own components do not take it; a named
        // component starts at its own object, where a neighbour may want it.
        for (var at = named.Component == null ? named.Object.Parent : named.Object; at != null; at = at.Parent)
            foreach (var component in at.ComponentList)
            {
                if (component == named.Component || Classes.Field(component.GetType(), named.Name) is not { } field || Target(field) is not { } type) continue;
                // The search ends here too: a name whose field is written out is not passed on to
                // components further out.
                if (written.Contains((component, field))) return;
                // A field of the wrong type does not stop the search. Only the first is
                // remembered, and it becomes a fault if the search reaches the top without a
                // taker.
                if (Fit(named, type) == null) { unfit ??= component; continue; }
                if (!found.TryGetValue((component, field), out var all)) found[(component, field)] = all = [];
                all.Add(named);
                return;
            }
        if (unfit != null)
            faults.Add(new(named.At.File, named.At.Line, $"'{named.Name}' is no {Target(Classes.Field(unfit.GetType(), named.Name)!)!.Name}, as {unfit.GetType().Name} wants"));
    }

    void Fill(Component component, Saved field, List<Named> all)
    {
        // The least depth wins, so an object in the outer text beats one of the same name inside a
        // nested template. With depths 1, 2 and 1, a list takes the two of depth 1; a single field
        // takes the first of them and reports the second, unless previews are on.
        int depth = all.Min(one => one.Depth);
        var type = Target(field)!;
        var best = all.FindAll(one => one.Depth == depth);
        if (field.What is Saved.Kind.List or Saved.Kind.Array) { SetAll(component, field, [.. best.Select(one => Fit(one, type)!)]); return; }
        if (best.Count > 1 && !previews)
            faults.Add(new(best[1].At.File, best[1].At.Line, $"'{best[0].Name}' of {component.GetType().Name} could be several objects: write {best[0].Name}=\"…\" there"));
        field.Field.SetValue(component, Fit(best[0], type));
    }

    void Settle(in Reference reference)
    {
        var (target, field, given, around) = reference;
        var type = Target(field)!;
        bool many = field.What is Saved.Kind.List or Saved.Kind.Array;
        var values = new List<object>();
        // For a list, "a, , b" gives the names a and b; a single field takes its value whole.
        foreach (string name in many ? given.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) : [given.Value])
        {
            // An empty value leaves a single field as it was, whereas a list still becomes empty
            // below.
            if (name == "") continue;
            var value = Find(name, type, around);
            if (value != null) values.Add(value);
            Note(given, $"there is no {type.Name} '{name}'", value != null);
        }
        // Names that were not found are left out of the list, so it may be shorter than what was
        // written.
        if (many) SetAll(target, field, values);
        else if (values.Count > 0) field.Field.SetValue(target, values[0]);
    }

    /// The nearest one below the object or what is around it, else the prefab of that name.
    object? Find(string name, Type type, SceneObject around)
    {
        if (Nearest(name, around, type) is { } near) return near;
        // A prefab has no named component here, so its first component of the type is taken, and
        // without one the name counts as not found.
        return app.Prefabs.Find(name) is { } prefab ? Fit(prefab, null, type) : null;
    }

    object? Nearest(string name, SceneObject around, Type type)
    {
        // Widens the search one parent at a time and stops at the first level with a match, so a
        // near object wins over a distant one of lesser depth. Within a level the least depth
        // wins, then the one named first.
        for (var at = around; at != null; at = at.Parent)
        {
            Named? best = null;
            foreach (var named in names)
                if (named.Name == name && IsUnder(named.Object, at) && Fit(named, type) != null && (best == null || named.Depth < best.Value.Depth)) best = named;
            if (best != null) return Fit(best.Value, type);
        }
        return null;
    }

    /// An event calls the nearest method of that name around the object, or one of an object that is named.
    void Settle(in Reference reference, in Handlers.Call call)
    {
        var (target, field, given, around) = reference;
        if (given.Value == "") return;
        var values = EventBase.ValuesOf(field.Type);
        string? wrong = null;
        string missing = $"nothing around has a method '{call.Method}'";
        // Any named object fits here. If the named one is missing, the loop below does not run and
        // the call is noted as open.
        var from = call.Object == null ? around : Nearest(call.Object, around, typeof(SceneObject)) as SceneObject;
        // A call without an object climbs through the parents; one with an object looks at that
        // object alone.
        for (var at = from; at != null; at = call.Object == null ? at.Parent : null)
            foreach (var component in at.ComponentList)
            {
                // The component that holds the event is not its own handler.
                if (component == target) continue;
                if (Handlers.Find(app, component, call, values, ref wrong) is not { } binding) continue;
                var own = (EventBase?)field.Field.GetValue(target) ?? (EventBase)Activator.CreateInstance(field.Type)!;
                own.Bind(binding);
                field.Field.SetValue(target, own);
                Note(given, missing, isThere: true);
                return;
            }
        // A reason from Handlers.Find counts only when no other component could be bound, and is
        // then a fault at once.
        if (wrong != null) faults.Add(new(given.File, given.Line, $"{given.Name}=\"{given.Value}\": {wrong}"));
        else Note(given, missing, isThere: false);
    }

    /// What a template misses alone may be around it where it is used.
    void Note(Given given, string missing, bool isThere)
    {
        // PrefabCheck drops an open fault when a settled one has the same file, line and words, so
        // both cases must build the same text. The place is that of use, which stays the same
        // wherever a template is nested.
        missing = $"{given.Name}=\"{given.Value}\": {missing}";
        if (isThere) Settled.Add((given.Use.File, given.Use.Line, missing));
        else Open.Add(new(given.Use.File, given.Use.Line, missing));
    }

    static void SetAll(object target, Saved field, List<object> all)
    {
        // The array needs the exact element type, because the list is made by its constructor that
        // takes a sequence. What the field held before is replaced.
        var values = Array.CreateInstance(Target(field)!, all.Count);
        for (int i = 0; i < all.Count; i++) values.SetValue(all[i], i);
        field.Field.SetValue(target, field.Type.IsArray ? values : Activator.CreateInstance(field.Type, values));
    }

    /// The class of objects or components that a field, or a list's elements, refer to.
    static Type? Target(Saved field)
    {
        // Null means that the field holds no reference: a list of strings gives null, a list of
        // Text gives Text.
        var type = field.What switch
        {
            Saved.Kind.Object or Saved.Kind.Component => field.Type,
            Saved.Kind.Array => field.Type.GetElementType()!,
            Saved.Kind.List => field.Type.GetGenericArguments()[0],
            _ => null
        };
        return type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) ? type : null;
    }

    static object? Fit(in Named named, Type type) => Fit(named.Object, named.Component, type);

    static object? Fit(SceneObject one, Component? component, Type type)
    {
        if (type == typeof(SceneObject)) return one;
        // A named component stands only for itself; others on its object are not tried in its
        // place.
        if (component != null) return type.IsInstanceOfType(component) ? component : null;
        return one.ComponentList.Find(type.IsInstanceOfType);
    }

    /// <summary>
    /// An object counts as under itself, so Nearest can also find the object that it starts from.
    /// </summary>
    static bool IsUnder(SceneObject one, SceneObject above)
    {
        for (var at = one; at != null; at = at.Parent)
            if (at == above) return true;
        return false;
    }
}
