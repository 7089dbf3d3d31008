namespace Engine;

/// A glyph as a distance field: one picture for every size, outline and animation. In texels, 48 to the em.
/// Left and Top lead from the glyph's origin on the baseline to the upper left corner, y up.
public sealed record GlyphField(short Left, short Top, short Width, short Height, byte[] Pixels)
{
    /// Texels in an em.
    public const int Em = 48;

    /// A blank, which takes room but has no picture.
    public static readonly GlyphField Empty = new(0, 0, 0, 0, []);
}
