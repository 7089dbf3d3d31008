using System.Reflection;

namespace Engine;

/// Builds every file of a content folder and tells all that is wrong: also what a running game could live with, such as a
/// handler that nothing has, or a field that stays empty.
public sealed class PrefabCheck
{
    readonly NullabilityInfoContext nullability = new();
    readonly Dictionary<FieldInfo, bool> needed = [];
    readonly List<Fault> faults = [], open = [];
    readonly HashSet<(string, int, string)> settled = [];

    public Palette? Palette { get; init; }

    /// Whether there is a sprite, a text, a file of clips or a sound of that name. Without a test any will do.
    public Func<string, bool>? KnowsSprite { get; init; }
    public Func<string, bool>? KnowsText { get; init; }
    public Func<string, bool>? KnowsClips { get; init; }
    public Func<string, bool>? KnowsSound { get; init; }

    /// Further rules: for a component and all that are held by others, what could be wrong, and whether it is. What is right where another
    /// file nests this one is right.
    public Func<Component, IReadOnlySet<Component>, IEnumerable<(string What, bool IsWrong)>>? Rules { get; init; }

    /// The folder of the prefabs themselves.
    public IReadOnlyList<Fault> Run(string folder)
    {
        var library = new PrefabLibrary(folder);
        faults.AddRange(library.Faults);
        // Samples nest rows in their lists: what a row lacks alone may be there.
        foreach (bool previews in new[] { false, true })
        {
            using var app = new App { Logged = (_, _) => { } };
            app.Prefabs.Previews = previews;
            (app.Prefabs.Check, app.Prefabs.FindSprite) = (this, FindSprite);
            if (Palette != null) app.Prefabs.Palette = Palette;
            app.Prefabs.Library = library;
            foreach (string file in library.Files)
                try { Study(new(app, file)); }
                catch (PrefabException wrong) { faults.AddRange(wrong.Faults); }
        }
        faults.AddRange(open.Where(fault => !settled.Contains((fault.File, fault.Line, fault.What))));
        return [.. faults.Distinct().OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line).ThenBy(fault => fault.What, StringComparer.Ordinal)];
    }

    internal SoundClip? FindSound(string name) => KnowsSound?.Invoke(name) == false ? null : new(name, BusKind.Effects, 1);

    /// Names that are plain texts until the game looks them up.
    internal string? Misses(object target, string field, string name) => (target, field) switch
    {
        _ when name == "" => null,
        (Text, "key") when KnowsText?.Invoke(name) == false => $"there is no text '{name}'",
        (ClipPlayer, "clips") when KnowsClips?.Invoke(name) == false => $"there are no clips '{name}'",
        _ => null
    };

    Sprite? FindSprite(string name) => KnowsSprite?.Invoke(name) == false ? null : new()
    {
        Name = name, Page = 0, Whole = default, Size = Vector2.One, Origin = default
    };

    void Study(PrefabBuilder built)
    {
        faults.AddRange(built.Faults);
        open.AddRange(built.Links.Open);
        settled.UnionWith(built.Links.Settled);
        if (Rules != null) Apply(Rules, built);
        foreach (var (component, at) in built.Components)
            foreach (var field in Saved.Of(component.GetType()))
            {
                if (field.What is not (Saved.Kind.Object or Saved.Kind.Component) || !IsNeeded(field.Field)) continue;
                string what = $"{component.GetType().Name} needs a {field.Type.Name} '{field.Field.Name}'";
                if (field.Field.GetValue(component) == null) open.Add(new(at.File, at.Line, what));
                else settled.Add((at.File, at.Line, what));
            }
    }

    void Apply(Func<Component, IReadOnlySet<Component>, IEnumerable<(string What, bool IsWrong)>> rules, PrefabBuilder built)
    {
        HashSet<Component> held = [];
        foreach (var (component, _) in built.Components)
            foreach (var field in Saved.Of(component.GetType()))
                if (field.Field.GetValue(component) is Component other) held.Add(other);
        foreach (var (component, at) in built.Components)
            foreach (var (what, isWrong) in rules(component, held))
                if (isWrong) open.Add(new(at.File, at.Line, what));
                else settled.Add((at.File, at.Line, what));
    }

    /// Text txtTitle must be there, Text? txtTitle may be missing. Of a generic class only the latter is known.
    bool IsNeeded(FieldInfo field)
    {
        if (needed.TryGetValue(field, out bool known)) return known;
        return needed[field] = nullability.Create(field).ReadState != NullabilityState.Nullable;
    }
}
