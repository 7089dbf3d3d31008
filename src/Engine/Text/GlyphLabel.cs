namespace Engine;

/// A short text made of drawings: each character is a sprite of the atlases, named after it.
public sealed class GlyphLabel : Looks, IMeasured, IColoured
{
    /// Drawings of characters that cannot stand in a name. A blank is as wide as a dot.
    static readonly Dictionary<char, string> names = new()
    {
        [':'] = "colon", ['$'] = "dollar", [';'] = "semi_colon", ['.'] = "dot", [' '] = "dot", ['='] = "equal", ['-'] = "minus",
        ['*'] = "multiply", ['%'] = "percent", ['+'] = "plus", ['/'] = "slash", ['#'] = "sharp", ['('] = "parentheses_0",
        [')'] = "parentheses_1", ['~'] = "tilde", ['!'] = "exclamation", ['&'] = "and", ['_'] = "under", ['?'] = "question",
        ['@'] = "at", ['▶'] = "tri_right", ['◀'] = "tri_left", ['>'] = "greater_than", ['<'] = "less_than", [','] = "comma", ['∞'] = "infinite"
    };

    /// Around each character's name.
    public string prefix = "", suffix = "";

    public string text = "";

    /// Units after each character: the drawings have some room at their sides.
    public float spacing = -3;

    public TextAlign align;
    public Colour color = Colour.White;

    readonly List<Sprite> sprites = [];
    (string, string, string) laidFor = ("", "", "");
    float width, height;

    public Colour Colour { get => color; set => color = value; }

    public string Value
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            Object.Box?.Mark();
        }
    }

    /// Capitals have doubled names, so that files differ by more than case.
    public static string NameOf(char one) =>
        names.TryGetValue(one, out string? name) ? name : char.IsAsciiLetterUpper(one) ? new(char.ToLowerInvariant(one), 2) : one.ToString();

    public Vector2 Measure(float roomWidth, float roomHeight)
    {
        Layout();
        return new(width, height);
    }

    protected internal override void Draw(Pen pen)
    {
        Layout();
        var box = Object.Box;
        float x = (box?.Corner.X ?? 0) + ((box?.Size.X ?? 0) - width) * align switch { TextAlign.center => 0.5f, TextAlign.right => 1, _ => 0 };
        float middle = box == null ? 0 : box.Corner.Y + box.Size.Y / 2;
        uint tint = (color * pen.Tint).Pack();
        for (int i = 0; i < sprites.Count; i++)
        {
            var (sprite, patch) = (sprites[i], sprites[i].Whole);
            if (text[i] != ' ' && !patch.IsEmpty)
                pen.Draw(sprite.Page, patch, x + sprite.Origin.X + patch.X, middle - sprite.Size.Y / 2 + sprite.Origin.Y + patch.Y, patch.Width, patch.Height, tint);
            x += sprite.Size.X + spacing;
        }
    }

    void Layout()
    {
        if (laidFor == (prefix, text, suffix)) return;
        laidFor = (prefix, text, suffix);
        sprites.Clear();
        (width, height) = (0, 0);
        foreach (char one in text)
        {
            var sprite = App.Atlases.Find(prefix + NameOf(one) + suffix);
            sprites.Add(sprite);
            width += sprite.Size.X + spacing;
            height = Math.Max(height, sprite.Size.Y);
        }
        if (sprites.Count > 0) width -= spacing;
    }
}
