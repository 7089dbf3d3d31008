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
}
