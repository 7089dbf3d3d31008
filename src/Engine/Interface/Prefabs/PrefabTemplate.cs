namespace Engine;

/// A kit element or a file: what others can build on.
sealed class PrefabTemplate
{
    readonly HashSet<string> parameters = [], ids = [];
    readonly List<Markup> nested = [];

    internal string Name { get; }
    internal Markup Root { get; }
    internal bool HasSlot { get; private set; }

    internal PrefabTemplate(string name, Markup root)
    {
        (Name, Root) = (name, root);
        Study(root, isRoot: true);
    }

    /// {name} stands somewhere in its text.
    internal bool Uses(string parameter) => parameters.Contains(parameter);

    /// An object of its own text has this id.
    internal bool Names(string id) => ids.Contains(id);

    /// Answers found earlier to whether it, what it builds on or its parts know a name.
    internal Dictionary<(string Id, bool Parameter), bool> Known { get; } = [];

    /// Elements inside it that may be templates themselves.
    internal IReadOnlyList<Markup> Nested => nested;

    void Study(Markup element, bool isRoot = false)
    {
        foreach (var attribute in element.Attributes)
        {
            FindParameters(attribute.Value);
            if (attribute.Name == "id" && !isRoot && !element.IsComponent) ids.Add(attribute.Value);
        }
        foreach (var child in element.Children)
        {
            if (child.Name == "slot") HasSlot = true;
            if (child.Name == "sample") { StudySample(child); continue; }
            if (!child.IsComponent) nested.Add(child);
            Study(child);
        }
    }

    void StudySample(Markup element)
    {
        foreach (var attribute in element.Attributes) FindParameters(attribute.Value);
        foreach (var child in element.Children) StudySample(child);
    }

    void FindParameters(string value)
    {
        for (int open = value.IndexOf('{'); open >= 0; open = value.IndexOf('{', open + 1))
        {
            int close = value.IndexOf('}', open);
            if (close > open) parameters.Add(value[(open + 1)..close]);
        }
    }
}
