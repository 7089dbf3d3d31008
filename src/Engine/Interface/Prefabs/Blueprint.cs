namespace Engine;

/// An attribute after parameters were filled in, with the place where its value was written, for messages. One is spent when a template used it as a
/// parameter: then it is no field of a component.
sealed record Given(string Name, string Value, string File, int Line, bool IsSpent = false)
{
    /// Where the file that needs it has it: in a template, for values that were given to it.
    internal (string File, int Line) Use { get; init; } = (File, Line);
}

/// A component, or a value with fields of its own, as a file has it.
sealed class Piece(string name, Markup at, Markup parent)
{
    internal readonly string Name = name;
    internal readonly Markup At = at, Parent = parent;
    internal readonly List<Given> Fields = [];
    internal readonly List<Piece> Inner = [];
}

/// An object with all templates expanded. Every application of the process builds from the same ones.
sealed class Blueprint(string kind, Markup at)
{
    internal readonly string Kind = kind;
    internal readonly Markup At = at;
    internal readonly List<Given> Attributes = [];
    internal readonly List<Piece> Pieces = [];
    internal readonly List<Blueprint> Children = [];

    internal string? Id;

    /// How many templates deep the id was written. An outer file's name goes before those inside its parts.
    internal int Depth;

    /// None for an object of the world.
    internal BoxStyle? Style;

    internal Vector2 Pivot = new(0.5f, 0.5f);
    internal Vector3 Position, Scale = Vector3.One;
    internal float Angle;
    internal bool IsOff;

    internal Given? Find(string name)
    {
        foreach (var given in Attributes)
            if (given.Name == name) return given;
        return null;
    }

    internal Given? Take(string name)
    {
        var given = Find(name);
        if (given != null) Attributes.Remove(given);
        return given;
    }
}
