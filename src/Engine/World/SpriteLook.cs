namespace Engine;

/// A drawing in the world, at its natural size.
public sealed class SpriteLook : Thing
{
    [Saved] Sprite? sprite;
    [Saved] bool glow;
    [Saved] Vector2 shift;

    public Sprite? Sprite { get => sprite; set => sprite = value; }

    /// Adds light instead of covering.
    public bool Glow { get => glow; set => glow = value; }

    /// By how many of its own widths and heights it has run to the left and down. What leaves on one side comes in on the other.
    public Vector2 Shift { get => shift; set => shift = value; }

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
        if (shift == default) pen.Draw(sprite.Page, sprite.Whole, tint, extra);
        else DrawShifted(pen, tint, extra);
    }

    /// In four pieces, of which some may be empty.
    void DrawShifted(Pen pen, uint tint, uint extra)
    {
        float x = shift.X - MathF.Floor(shift.X), y = shift.Y - MathF.Floor(shift.Y);
        Piece(x, 1, y, 1, 0, 0);
        Piece(0, x, y, 1, 1 - x, 0);
        Piece(x, 1, 0, y, 0, 1 - y);
        Piece(0, x, 0, y, 1 - x, 1 - y);

        // Parts of the drawing from its lower left, and where they go.
        void Piece(float left, float right, float bottom, float top, float toX, float toY)
        {
            if (right <= left || top <= bottom) return;
            var whole = sprite!.Whole;
            float wide = whole.U1 - whole.U0, high = whole.V1 - whole.V0;
            pen.Draw(sprite.Page, new(whole.U0 + left * wide, whole.V1 - top * high, whole.U0 + right * wide, whole.V1 - bottom * high,
                whole.X + toX * whole.Width, whole.Y + toY * whole.Height, (right - left) * whole.Width, (top - bottom) * whole.Height), tint, extra);
        }
    }
}
