namespace Engine;

/// What an object's kind and its attributes of looks ask for.
sealed partial class PrefabBuilder
{
    /// Attributes of an object that are a picture's under another name.
    static readonly Dictionary<string, string> plates = new() { ["nine"] = "sprite", ["r"] = "radius", ["ppu"] = "border", ["tint"] = "colour" };

    /// Units by which badges may stick out of a list: at the sides, above and below.
    static readonly (float, float) badges = (30, 6);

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
        string text = app.Fonts.Find(words[0]);
        for (int i = 1; i < words.Length; i++) text = text.Replace($"{{P:{i - 1}}}", words[i]);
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
}
