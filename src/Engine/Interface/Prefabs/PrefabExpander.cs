namespace Engine;

/// Replaces templates by what they build on, down to the kinds that the engine knows.
sealed class PrefabExpander(PrefabLibrary library, bool previews, List<Fault> faults)
{
    const int Deepest = 50;

    static readonly HashSet<string> kinds = ["box", "row", "col", "grid", "list", "scroll", "text", "img", "view", "thing"];

    /// Words that mean the object itself, also where something inside it has that name.
    static readonly HashSet<string> words =
    [
        "id", "w", "h", "minw", "minh", "maxw", "maxh", "x", "y", "z", "at", "off", "pad", "gap", "rowgap", "pack", "align", "cols", "pivot",
        "rot", "scale", "flip", "alpha", "grey", "clip", "nine", "fill", "line", "r", "ppu", "tint", "sprite", "key", "text", "sample",
        "size", "min", "wrap", "color", "ink", "grad", "font", Value
    ];

    /// What an override by id alone gives: the text of a text, the sprite of a picture.
    internal const string Value = "=";

    internal static bool IsKind(string name) => kinds.Contains(name);

    internal Blueprint Expand(string path)
    {
        var template = library.Find(path)!;
        return Build(path, [], [], [], template.Root, template.Root, 0);
    }

    /// The text of a template in one use: values of its parameters, overrides by id, and what goes into its slot.
    sealed class Scope(PrefabTemplate template, List<Given> given, List<Part> slot, int depth)
    {
        internal readonly PrefabTemplate Template = template;
        internal readonly List<Given> Given = given;
        internal readonly List<Part> Slot = slot;
        internal readonly List<Override> Overrides = [];
        internal readonly int Depth = depth;
    }

    /// An element waits with the scope of the file it stands in.
    readonly record struct Part(Markup Element, Scope Scope);

    readonly record struct Override(string? Id, Markup? Element, Given Given);

    void Add(List<Blueprint> into, Markup element, Scope scope)
    {
        if (element.Name == "slot")
            foreach (var part in scope.Slot) Add(into, part.Element, part.Scope);
        else if (element.Name == "sample")
        {
            if (!previews) return;
            foreach (var child in element.Children) Add(into, child, scope);
        }
        else
        {
            var given = new List<Given>();
            foreach (var attribute in element.Attributes) given.Add(Fill(attribute, element, scope));
            string? id = given.Find(one => one.Name == "id")?.Value;
            foreach (var change in scope.Overrides)
                if (change.Element == element || change.Id != null && change.Id == id) Set(given, change.Given);
            into.Add(Build(element.Name, given, Pieces(element, scope), Parts(element, scope), element, element, scope.Depth));
        }
    }

    /// At is where the object is written, by where the name of what it builds on is.
    Blueprint Build(string name, List<Given> given, List<Piece> pieces, List<Part> parts, Markup at, Markup by, int depth)
    {
        if (IsKind(name)) return Finish(name, given, pieces, parts, at, depth);
        var template = library.Find(name);
        if (template == null || depth > Deepest)
        {
            faults.Add(new(by.File, by.Line, template == null ? $"there is no element '{name}'" : $"'{name}' builds on itself"));
            return new("box", at);
        }
        var scope = new Scope(template, given, parts, depth + 1);
        var below = Route(given, scope);
        var root = template.Root;
        foreach (var attribute in root.Attributes)
            if (attribute.Name != "name" && !given.Exists(one => one.Name == attribute.Name)) below.Add(Fill(attribute, root, scope) with { IsSpent = template.Uses(attribute.Name) });
        var inside = Parts(root, scope);
        if (!template.HasSlot) inside.AddRange(parts);
        return Build(root.Name, below, [.. Pieces(root, scope), .. pieces], inside, depth == 0 ? root : at, root, depth + 1);
    }

    /// Sends overrides to the objects they name: in this template's text, else in what it builds on, else in its parts.
    List<Given> Route(List<Given> given, Scope scope)
    {
        var below = new List<Given>();
        var template = scope.Template;
        foreach (var one in given)
        {
            int dot = one.Name.IndexOf('.');
            string id = dot < 0 ? one.Name : one.Name[..dot];
            if (one.Name.StartsWith(StyleReader.Wide)) below.Add(one);
            else if (dot < 0 && template.Uses(id)) below.Add(one with { IsSpent = true });
            else if (dot < 0 && words.Contains(id)) below.Add(one);
            else if (template.Names(id)) scope.Overrides.Add(new(id, null, one with { Name = dot < 0 ? Value : one.Name[(dot + 1)..] }));
            else if (Takes(template.Root.Name, id, dot < 0, 0)) below.Add(one);
            else if (Holder(template, id, 0) is { } holder) scope.Overrides.Add(new(null, holder, one));
            else below.Add(one);
        }
        return below;
    }

    /// Whether a template, one that it builds on or one of its parts knows the name.
    bool Takes(string name, string id, bool parameter, int depth)
    {
        if (IsKind(name) || depth > Deepest || library.Find(name) is not { } template) return false;
        if (parameter && template.Uses(id)) return true;
        if (template.Known.TryGetValue((id, parameter), out bool known)) return known;
        return template.Known[(id, parameter)] =
            template.Names(id) || Takes(template.Root.Name, id, parameter, depth + 1) || Holder(template, id, depth + 1) != null;
    }

    /// The first part of a template inside which an object has this id.
    Markup? Holder(PrefabTemplate template, string id, int depth)
    {
        foreach (var element in template.Nested)
            if (Takes(element.Name, id, parameter: false, depth + 1)) return element;
        return null;
    }

    Blueprint Finish(string kind, List<Given> given, List<Piece> pieces, List<Part> parts, Markup at, int depth)
    {
        var blueprint = new Blueprint(kind, at);
        blueprint.Attributes.AddRange(given);
        blueprint.Id = blueprint.Take("id")?.Value;
        blueprint.Depth = depth;
        Merge(blueprint.Pieces, pieces);
        foreach (var part in parts) Add(blueprint.Children, part.Element, part.Scope);
        if (!previews) blueprint.Take("sample");
        new StyleReader(blueprint, faults).Read();
        return blueprint;
    }

    /// A component that a template already has is not added again: its fields are overridden.
    static void Merge(List<Piece> into, List<Piece> pieces)
    {
        foreach (var piece in pieces)
        {
            var same = into.Find(one => one.Name == piece.Name && one.Parent != piece.Parent);
            if (same == null) { into.Add(piece); continue; }
            foreach (var field in piece.Fields) Set(same.Fields, field);
            same.Inner.AddRange(piece.Inner);
        }
    }

    List<Piece> Pieces(Markup element, Scope scope)
    {
        var pieces = new List<Piece>();
        foreach (var child in element.Children)
            if (child.IsComponent) pieces.Add(PieceOf(child, element, scope));
        return pieces;
    }

    Piece PieceOf(Markup element, Markup parent, Scope scope)
    {
        var piece = new Piece(element.Name, element, parent);
        foreach (var attribute in element.Attributes) piece.Fields.Add(Fill(attribute, element, scope));
        foreach (var child in element.Children) piece.Inner.Add(PieceOf(child, element, scope));
        return piece;
    }

    static List<Part> Parts(Markup element, Scope scope)
    {
        var parts = new List<Part>();
        foreach (var child in element.Children)
            if (!child.IsComponent) parts.Add(new(child, scope));
        return parts;
    }

    static void Set(List<Given> given, Given one)
    {
        if (one.Name == Value && one.Value is "on" or "off") one = one with { Name = "off", Value = one.Value == "on" ? "0" : "1" };
        int at = given.FindIndex(other => other.Name == one.Name);
        if (at < 0) given.Add(one); else given[at] = one;
    }

    /// What is wrong with a parameter's value is wrong where it was given, not where the template uses it.
    Given Fill(Markup.Attribute attribute, Markup element, Scope scope)
    {
        (string File, int Line)? source = null;
        string value = Fill(attribute.Value, attribute.Line, element, scope, 0, ref source);
        return new(attribute.Name, value, source?.File ?? element.File, source?.Line ?? attribute.Line) { Use = (element.File, attribute.Line) };
    }

    /// Puts values in place of {parameters}. The source is where the first of them was written.
    string Fill(string value, int line, Markup element, Scope scope, int depth, ref (string File, int Line)? source)
    {
        int open = value.IndexOf('{');
        if (open < 0) return value;
        int close = value.IndexOf('}', open);
        if (close < 0) return value;
        string name = value[(open + 1)..close], filled = "";
        var given = scope.Given.Find(one => one.Name == name);
        var root = scope.Template.Root;
        if (given != null)
        {
            filled = given.Value;
            source ??= (given.File, given.Line);
        }
        else if (root.Find(name) is { } standard && depth < Deepest)
        {
            filled = Fill(standard.Value, standard.Line, root, scope, depth + 1, ref source);
            source ??= (root.File, standard.Line);
        }
        else faults.Add(new(element.File, line, $"'{scope.Template.Name}' has no parameter '{name}'"));
        return value[..open] + filled + Fill(value[(close + 1)..], line, element, scope, depth, ref source);
    }
}
