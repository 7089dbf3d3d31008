namespace Engine;

/// From where a picture is filled. Clock runs from the top, clockwise; with ClockBack the visible rest ends there, as a
/// cover does that melts away clockwise.
public enum FillWay { Right, Left, Up, Down, Clock, ClockBack }

/// Colours at the corners of a picture.
public readonly record struct Corners(Colour UpperLeft, Colour UpperRight, Colour LowerRight, Colour LowerLeft)
{
    public static Corners Fall(Colour top, Colour bottom) => new(top, top, bottom, bottom);
}

/// A drawing of an atlas, fitted into the object's rectangle; without one, a plain shape.
public sealed partial class Picture : Looks, IMeasured, IColoured, IFilled
{
    [Saved] Sprite? sprite;
    [Saved] string part = "", look = "";
    [Saved] Colour colour = Colour.White, flash = Colour.Clear;
    [Saved] Corners? corners;
    [Saved] Vector2 shift;
    [Saved] bool tiled, grey, glow, solid = true, spills;
    [Saved] FillWay way;
    [Saved] float amount = 1, border = 1;

    /// One with a border is drawn as a nine-slice.
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value) return;
            sprite = value;
            Object?.Box?.Mark();
        }
    }

    /// Pixels from elsewhere, such as a downloaded picture, in place of a sprite.
    public Texture? Texture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Object?.Box?.Mark();
        }
    }

    /// Of a drawing made of parts: only these, such as "head,face", as large as the rectangle allows.
    public string Part
    {
        get => part;
        set
        {
            if (part == value) return;
            part = value;
            Object?.Box?.Mark();
        }
    }

    /// Of parts that have several looks: this one, such as "shut".
    public string Look { get => look; set => look = value; }

    public Colour Colour { get => colour; set => colour = value; }

    /// Colours over the whole picture, on top of Colour.
    public Corners? Corners { get => corners; set => corners = value; }

    /// Covers the picture by this colour; its alpha tells how much.
    public Colour Flash { get => flash; set => flash = value; }

    public bool Grey { get => grey; set => grey = value; }

    /// Adds light instead of covering.
    public bool Glow { get => glow; set => glow = value; }

    /// Covers what lies below from the pointer.
    public bool Solid { get => solid; set => solid = value; }

    /// Fills the whole window, also beyond the canvas: backdrops and dimming.
    public bool Spills { get => spills; set => spills = value; }

    /// Repeats at its natural size.
    public bool Tiled { get => tiled; set => tiled = value; }

    /// By how many of its own widths and heights it has run to the left and down. What leaves on one side comes in on the other.
    public Vector2 Shift { get => shift; set => shift = value; }

    public FillWay Way { get => way; set => way = value; }

    /// Visible part, 0 to 1.
    public float Amount { get => amount; set => amount = value; }

    float IFilled.Fill { get => amount; set => amount = value; }

    /// Size of a nine-slice's border against its natural one.
    public float Border { get => border; set => border = value; }

    /// Nothing to show but a plain shape.
    public bool IsEmpty => sprite == null && Texture == null;

    /// Natural size, whatever the room. Nine-slices and plain shapes have none: they take what they get.
    public Vector2 Measure(float roomWidth, float roomHeight) =>
        Texture != null ? new(Texture.Width, Texture.Height) : sprite is { Slice: 0 } && !tiled ? Natural.Size : Vector2.Zero;

    /// Rectangle of the drawing that is shown, from its origin.
    Area Natural
    {
        get
        {
            var area = new Area(-sprite!.Origin.X, -sprite.Origin.Y, sprite.Size.X - sprite.Origin.X, sprite.Size.Y - sprite.Origin.Y);
            if (part == "") return area;
            area = new(float.PositiveInfinity, float.PositiveInfinity, float.NegativeInfinity, float.NegativeInfinity);
            foreach (var piece in sprite.Parts)
                if (Shows(piece)) area = Around(Around(area, piece.Ink), piece.Fill);
            return area.Width > 0 ? area : default;
        }
    }

    bool Shows(SpritePart piece)
    {
        if (part != "" && !Lists(part, piece.Name)) return false;
        if (piece.Look == "" || piece.Look == look) return true;
        SpritePart? first = null; // shown where no part of this name has the look
        foreach (var other in sprite!.Parts)
        {
            if (other.Name != piece.Name) continue;
            if (other.Look == look) return false;
            first ??= other;
        }
        return first == piece;
    }

    static bool Lists(string names, string name)
    {
        foreach (var range in names.AsSpan().Split(','))
            if (names.AsSpan(range).Trim().SequenceEqual(name)) return true;
        return false;
    }

    static Area Around(in Area area, in Patch patch) => patch.IsEmpty ? area : new(
        MathF.Min(area.Left, patch.X), MathF.Min(area.Bottom, patch.Y),
        MathF.Max(area.Right, patch.X + patch.Width), MathF.Max(area.Top, patch.Y + patch.Height));
}
