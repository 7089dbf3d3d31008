namespace Engine;

public enum Break : byte { None, Allowed, Forced }

/// One glyph of a shaped text, or a blank. Lengths are parts of the text's size, so that it can shrink without being shaped again.
public struct Letter
{
    /// Number of a letter that has no picture.
    public const int Blank = -1;

    /// The typeface's place in the font book, times 65536, plus the glyph's number in it.
    public int Glyph;

    /// Way to the next letter, and from the pen to the glyph's origin, y up.
    public float Advance, X, Y;

    /// 1 is the text's own size.
    public float Size;

    /// Index of its first character in the text without tags.
    public int At;

    /// Which of the text's spans it belongs to.
    public int Span;

    /// Whether a line may, or must, end after it.
    public Break After;

    /// Takes no room at the end of a line.
    public bool IsSpace;
}
