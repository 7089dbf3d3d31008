namespace Engine;

/// What written things have in common: their fields are the words of the prefab format.
public abstract class Lettering : Looks, IColoured
{
    public TextFont font;
    public float size = 24;

    /// Size to which a long text may shrink; 0 for three quarters.
    public float min;

    public Colour color = Colour.White;

    /// Colour of the outline and its drop. None: no outline.
    public Colour? ink;

    /// Lower colour of a vertical gradient.
    public Colour? grad;

    public TextAlign align;

    public Colour Colour { get => color; set => color = value; }

    internal TextPaint Paint => new(color, ink, grad);

    /// The rectangle that its letters fill, in the object's own units; an empty one where it says nothing.
    internal virtual Area Ink => default;

    /// Of letters of a size that stand in the middle of a box, without the air of their first and last line.
    protected Area InkOf(Vector2 letters, float high)
    {
        if (Object.Box is not { } box || letters.X <= 0) return default;
        var place = Area.Of(box);
        float left = place.Left + (place.Width - letters.X) * align switch { TextAlign.center => 0.5f, TextAlign.right => 1, _ => 0 }, air = (TextStyle.UsualLineHeight - 1) / 2 * high;
        return new(left, place.Centre.Y - letters.Y / 2 + air, left + letters.X, place.Centre.Y + letters.Y / 2 - air);
    }
}
