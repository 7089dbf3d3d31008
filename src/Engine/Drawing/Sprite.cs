namespace Engine;

/// A rectangle of an atlas page, and where it lies in its drawing: lower left corner from the origin, y up, in the sprite's units.
public readonly record struct Patch(float U0, float V0, float U1, float V1, float X, float Y, float Width, float Height)
{
    public bool IsEmpty => Width == 0;
}

/// A piece of a drawing that moves by itself. Its outline and its fill are apart, so that a figure is drawn all outlines
/// first, all fills second, and shows no seams at any angle.
public sealed record SpritePart(string Name, string Look, Vector2 Pivot, Patch Ink, Patch Fill);

/// A drawing of an atlas.
public sealed class Sprite : IShared
{
    /// With its variants, as in "door:lv=2".
    public required string Name { get; init; }

    /// The page that holds it: an index into Atlases.Pages.
    public required int Page { get; init; }

    /// The whole picture, outline included. Empty where the drawing is made of parts.
    public required Patch Whole { get; init; }

    /// Natural size of the drawing's canvas, and where its origin lies in it, from the lower left.
    public required Vector2 Size { get; init; }
    public required Vector2 Origin { get; init; }

    /// The furthest corner of the canvas from the origin.
    public float Reach => field > 0 ? field : field = Vector2.Max(Vector2.Abs(Origin), Vector2.Abs(Size - Origin)).Length();

    /// Border that a nine-slice keeps, 0 for none.
    public float Slice { get; init; }

    public SpritePart[] Parts { get; init; } = [];

    public override string ToString() => Name;
}
