using System.Collections;

namespace Engine;

/// Makes the objects of a blueprint, fills their components, and gathers what is wrong.
sealed class PrefabBuilder
{
    /// Attributes of an object that are a picture's under another name.
    static readonly Dictionary<string, string> plates = new() { ["nine"] = "sprite", ["r"] = "radius", ["ppu"] = "border", ["tint"] = "colour" };

    /// Units by which badges may stick out of a list: at the sides, above and below.
    static readonly (float, float) badges = (30, 6);

    readonly App app;
    readonly PrefabLinks links;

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
        Root = Make(app.Prefabs.Library.Expand(path, app.Prefabs.Previews, Faults), null);
        links.Resolve();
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
        var rest = new List<Given>(from.Attributes);
        AddLooks(made, from, rest);
        foreach (var piece in from.Pieces) AddPiece(made, piece);
        // A plate takes the size of its box; other content with a size of its own gives the box its own.
        if (made.Box is { Flow: Flow.Stack } box && made.ComponentList.Exists(static one => one is IMeasured and not Picture)) box.Flow = Flow.Text;
        foreach (var given in rest) SetLater(made, from, given);
        foreach (var child in from.Children) Make(child, made);
        return made;
    }

    /// The component of the object's kind, and those that its plate, line and the like need.
    void AddLooks(SceneObject made, Blueprint from, List<Given> rest)
    {
        string? main = from.Kind switch { "text" => "Text", "img" => "Picture", "scroll" or "list" => "Scroll", _ => null };
        var own = main == null ? null : Add(made, main, from.At);
        if (main == "Scroll" && from.Find("clip") is not { Value: "0" }) (One<Mask>(made, from.At).OverX, One<Mask>(made, from.At).OverY) = badges;
        bool bare = from.Find("line") != null && from.Find("fill") == null && from.Find("nine") == null;
        TakeValue(from, rest);
        for (int i = 0; i < rest.Count; i++)
        {
            var given = rest[i];
            bool done = true;
            if (own != null && Classes.Field(own.GetType(), given.Name) != null) Set(own, given, given.Name);
            else if (plates.TryGetValue(given.Name, out var plate)) Set(One<Picture>(made, from.At), given, plate);
            else
                switch (given.Name)
                {
                    case "fill": Fill(One<Picture>(made, from.At), given); break;
                    case "line": Line(One<Picture>(made, from.At), given, bare); break;
                    case "clip": if (given.Value is not ("0" or "")) One<Mask>(made, from.At); break;
                    case "alpha" when from.Kind == "img": break;
                    case "alpha" or "grey": Set(One<Group>(made, from.At), given, given.Name); break;
                    default: done = false; break;
                }
            if (done) rest.RemoveAt(i--);
        }
        if (own is Picture picture && from.Find("alpha") is { } alpha) Fade(picture, alpha);
    }

    /// An override by id alone, or else the sample, is the text of a text and the sprite of a picture.
    void TakeValue(Blueprint from, List<Given> rest)
    {
        if (from.Find(PrefabExpander.Value) is not { } value)
        {
            if (from.Find("sample") is not { } sample) return;
            value = sample;
        }
        rest.RemoveAll(given => given.Name is PrefabExpander.Value or "sample");
        string? name = from.Kind switch { "text" => "text", "img" => "sprite", _ => null };
        if (from.Kind == "text" && value.Value.StartsWith('@')) value = Translate(value, ref name);
        if (name == null) { Wrong(value with { Name = from.Id ?? from.Kind }, "on or off"); return; }
        rest.RemoveAll(given => given.Name == name);
        rest.Add(value with { Name = name });
    }

    /// "@LEFT 6d 4h" is the text LEFT with its places filled.
    Given Translate(Given value, ref string? name)
    {
        var words = value.Value[1..].Split(' ');
        if (words.Length == 1) { name = "key"; return value with { Value = words[0] }; }
        string text = app.Fonts.Lookup(words[0]);
        for (int i = 1; i < words.Length; i++) text = text.Replace($"{{{i - 1}}}", words[i]);
        return value with { Value = text };
    }

    void Fade(Picture picture, Given alpha)
    {
        if (Length.TryNumber(alpha.Value, out float part)) picture.Colour = picture.Colour.Fade(part);
        else Wrong(alpha, "a number");
    }

    /// One colour, or two from top to bottom.
    void Fill(Picture picture, Given given)
    {
        var palette = app.Prefabs.Palette;
        int blank = given.Value.IndexOf(' ');
        if (blank < 0) Set(picture, given, "colour");
        else if (palette.TryFind(given.Value[..blank], out var top) && palette.TryFind(given.Value[(blank + 1)..], out var bottom))
            picture.Corners = Corners.Fall(top, bottom);
        else Wrong(given, "one or two colours");
    }

    /// A colour and a width in units.
    void Line(Picture picture, Given given, bool bare)
    {
        int blank = given.Value.IndexOf(' ');
        if (blank < 0) { Wrong(given, "a colour and a width"); return; }
        Set(picture, given with { Value = given.Value[..blank] }, "lineColour");
        Set(picture, given with { Value = given.Value[(blank + 1)..] }, "line");
        if (bare) picture.Colour = Colour.Clear;
    }

    void AddPiece(SceneObject made, Piece piece)
    {
        var component = Add(made, piece.Name, piece.At);
        if (component != null) FillFields(component, piece, made);
    }

    /// What is left belongs to a component of the object that has such a field. A press needs a button.
    void SetLater(SceneObject made, Blueprint from, Given given)
    {
        if (given.IsSpent) return;
        foreach (var component in made.ComponentList)
            if (Classes.Field(component.GetType(), given.Name) != null) { Set(component, given, given.Name); return; }
        if (given.Name == "onClick") Set(Add(made, "Button", from.At), given, given.Name);
        else Faults.Add(new(given.File, given.Line, $"'{from.Kind}' has no '{given.Name}'"));
    }

    void FillFields(object target, Piece piece, SceneObject around)
    {
        foreach (var given in piece.Fields)
            if (given.Name == "id" && target is Component named && Classes.Field(target.GetType(), "id") == null) links.Name(around, named, given.Value, 0, piece.At);
            else Set(target, given, given.Name, around);
        foreach (var group in piece.Inner.GroupBy(inner => inner.Name)) SetInner(target, group.Key, [.. group], around);
    }

    /// Values with fields of their own are elements inside the component: one, or several for a list.
    void SetInner(object target, string name, List<Piece> pieces, SceneObject around)
    {
        if (Classes.Field(target.GetType(), name) is not { } field) { Unknown(target, name, pieces[0].At.File, pieces[0].At.Line); return; }
        bool many = field.What is Saved.Kind.List or Saved.Kind.Array;
        var type = !many ? field.Type : field.Type.IsArray ? field.Type.GetElementType()! : field.Type.GetGenericArguments()[0];
        if (Saved.KindOf(type) != Saved.Kind.Copy || !many && pieces.Count > 1)
        {
            Faults.Add(new(pieces[^1].At.File, pieces[^1].At.Line, $"'{name}' is written as an attribute, and once"));
            return;
        }
        var values = Array.CreateInstance(type, pieces.Count);
        for (int i = 0; i < pieces.Count; i++)
        {
            var value = Activator.CreateInstance(type)!;
            FillFields(value, pieces[i], around);
            values.SetValue(value, i);
        }
        field.Field.SetValue(target, !many ? values.GetValue(0) : field.Type.IsArray ? values : Activator.CreateInstance(field.Type, values));
    }

    void Set(Component? target, Given given, string name)
    {
        if (target != null) Set(target, given, name, target.Object);
    }

    void Set(object target, Given given, string name, SceneObject around)
    {
        int dot = name.IndexOf('.');
        if (dot > 0 && Classes.Field(target.GetType(), name[..dot]) is { What: Saved.Kind.Copy } part)
        {
            var value = part.Field.GetValue(target) ?? Activator.CreateInstance(part.Type)!;
            part.Field.SetValue(target, value);
            Set(value, given, name[(dot + 1)..], around);
            return;
        }
        if (Classes.Field(target.GetType(), name) is not { } field) { Unknown(target, name, given.File, given.Line); return; }
        if (name == "key" && given.Value != "" && target.GetType().Name == "Text" && app.Prefabs.Check?.KnowsText?.Invoke(given.Value) == false)
            Faults.Add(new(given.File, given.Line, $"there is no text '{given.Value}'"));
        switch (field.What)
        {
            case Saved.Kind.Object or Saved.Kind.Component: links.Refer(target, field, given, around); break;
            case Saved.Kind.Event: links.Bind(target, field, given, around); break;
            case Saved.Kind.List or Saved.Kind.Array: SetMany(target, field, given, around); break;
            default:
                if (given.Value == "" && field.Type != typeof(string)) break; // as if it were left out
                if (PrefabValues.Read(app, field.Type, given.Value) is { } value) field.Field.SetValue(target, value);
                else Wrong(given, PrefabValues.Describe(field.Type));
                break;
        }
    }

    /// Values between commas.
    void SetMany(object target, Saved field, Given given, SceneObject around)
    {
        var type = field.Type.IsArray ? field.Type.GetElementType()! : field.Type.GetGenericArguments()[0];
        if (Saved.KindOf(type) is Saved.Kind.Object or Saved.Kind.Component) { links.Refer(target, field, given, around); return; }
        var texts = given.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var values = Array.CreateInstance(type, texts.Length);
        for (int i = 0; i < texts.Length; i++)
            if (PrefabValues.Read(app, type, texts[i]) is { } value) values.SetValue(value, i);
            else Wrong(given, PrefabValues.Describe(type));
        field.Field.SetValue(target, field.Type.IsArray ? values : Activator.CreateInstance(field.Type, values));
    }

    T One<T>(SceneObject made, Markup at) where T : Component => made.Own<T>() ?? (T)Add(made, typeof(T).Name, at)!;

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

    void Wrong(Given given, string expected) =>
        Faults.Add(new(given.File, given.Line, $"{given.Name}=\"{given.Value}\": {(expected.StartsWith("there is") ? "" : "expected ")}{expected}"));
}
