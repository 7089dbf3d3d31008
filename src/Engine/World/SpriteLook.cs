namespace Engine;

/// A drawing in the world, at its natural size.
public sealed class SpriteLook : Thing
{
    [Saved] Sprite? sprite;
    [Saved] bool glow;

    public Sprite? Sprite { get => sprite; set => sprite = value; }

    /// Adds light instead of covering.
    public bool Glow { get => glow; set => glow = value; }

    /// What is drawn in one piece has its origin in the middle of a cell, and ends where it touches the floor.
    internal override float Foot => (sprite?.Whole.Y ?? 0) + Shadow.Y;

    internal override int Page => sprite?.Page ?? 0;

    internal override bool IsIn(in Area seen, in Matrix3x2 place) => sprite != null && IsIn(seen, place, sprite.Reach);

    protected internal override void Draw(Pen pen)
    {
        if (sprite == null) return;
        var (tint, extra) = Ink(pen);
        if (glow) tint &= 0xFFFFFF;
        pen.Place = Place(pen);
        pen.Draw(sprite.Page, sprite.Whole, tint, extra);
    }
}
