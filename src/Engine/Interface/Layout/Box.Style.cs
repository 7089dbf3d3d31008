namespace Engine;

/// What code may ask of a box. Each change costs a layout, as far up as it can matter.
public sealed partial class Box
{
    public Length Width { get => Style.Width; set { if (Style.Width != value) { Own().Width = value; Resize(); } } }
    public Length Height { get => Style.Height; set { if (Style.Height != value) { Own().Height = value; Resize(); } } }

    public float MinWidth { get => Style.MinWidth; set { if (Style.MinWidth != value) { Own().MinWidth = value; Resize(); } } }
    public float MinHeight { get => Style.MinHeight; set { if (Style.MinHeight != value) { Own().MinHeight = value; Resize(); } } }
    public float MaxWidth { get => Style.MaxWidth; set { if (Style.MaxWidth != value) { Own().MaxWidth = value; Resize(); } } }
    public float MaxHeight { get => Style.MaxHeight; set { if (Style.MaxHeight != value) { Own().MaxHeight = value; Resize(); } } }

    public Flow Flow { get => Style.Flow; set { if (Style.Flow != value) { Own().Flow = value; Mark(); } } }
    public Padding Pad { get => Style.Pad; set { if (Style.Pad != value) { Own().Pad = value; Mark(); } } }
    public float Gap { get => Style.Gap; set { if (Style.Gap != value) { Own().Gap = value; Mark(); } } }
    /// Between the lines of a grid; the gap, unless it was given one of its own.
    public float RowGap { get => float.IsNaN(Style.RowGap) ? Style.Gap : Style.RowGap; set { if (Style.RowGap != value) { Own().RowGap = value; Mark(); } } }

    public Align Pack { get => Style.Pack; set { if (Style.Pack != value) { Own().Pack = value; Mark(); } } }
    public Align Align { get => Style.Align; set { if (Style.Align != value) { Own().Align = value; Mark(); } } }
    public int Columns { get => Style.Columns; set { if (Style.Columns != value) { Own().Columns = value; Mark(); } } }

    /// Parts of the parent's rectangle, from its lower left, between which this one lies. Setting one takes the box out of
    /// the flow and keeps SizeDelta and the object's Position, which counts from the anchors.
    public Vector2 AnchorMin
    {
        get => Style.Hold switch { Hold.Fill => Vector2.Zero, Hold.Flow or Hold.Placed => Vector2.UnitY, _ => Style.AnchorMin };
        set => Anchor(value, AnchorMax);
    }

    public Vector2 AnchorMax
    {
        get => Style.Hold switch { Hold.Fill => Vector2.One, Hold.Flow or Hold.Placed => Vector2.UnitY, _ => Style.AnchorMax };
        set => Anchor(AnchorMin, value);
    }

    /// What the box is larger than the room between its anchors; its size where they are one point.
    public Vector2 SizeDelta
    {
        get => Style.Hold == Hold.Anchored ? Style.Delta : Size - (AnchorMax - AnchorMin) * (Object.Parent?.Box?.Size ?? default);
        set
        {
            if (Style.Hold is Hold.Fill or Hold.Anchored) { Anchor(AnchorMin, AnchorMax, value); return; }
            if (Style.Width == value.X && Style.Height == value.Y) return;
            var own = Own();
            (own.Width, own.Height) = (value.X, value.Y);
            Resize();
        }
    }

    public void Anchor(Vector2 min, Vector2 max) => Anchor(min, max, SizeDelta);

    public void Anchor(Vector2 min, Vector2 max, Vector2 sizeDelta)
    {
        if (Style.Hold == Hold.Anchored && (Style.AnchorMin, Style.AnchorMax, Style.Delta) == (min, max, sizeDelta)) return;
        bool flowed = Style.Hold == Hold.Flow;
        var own = Own();
        own.Hold = Hold.Anchored;
        own.AnchorMin = min;
        own.AnchorMax = max;
        own.Delta = sizeDelta;
        if (flowed) Object.Parent?.Box?.Mark();
        Pend();
    }

    /// Hangs with one of its points on the same point of its parent, both as parts from the lower left, and keeps the size that its
    /// content needs.
    public void Hang(Vector2 at)
    {
        if (Style.Hold == Hold.Hang && Style.AnchorMin == at) return;
        bool flowed = Style.Hold == Hold.Flow;
        var own = Own();
        own.Hold = Hold.Hang;
        own.AnchorMin = at;
        own.AnchorMax = at;
        own.X = 0;
        own.Y = 0;
        if (flowed) Object.Parent?.Box?.Mark();
        Pend();
    }

    /// Back into its parent's flow, with its own size.
    public void Rejoin()
    {
        if (Style.Hold == Hold.Flow) return;
        var own = Own();
        own.Hold = Hold.Flow;
        own.AnchorMin = new(0.5f);
        own.AnchorMax = new(0.5f);
        own.X = 0;
        own.Y = 0;
        Resize();
    }

    /// Its own size may change, whatever is inside.
    void Resize()
    {
        Forget();
        IsStale = true;
        if (Style.Hold == Hold.Flow && Object.Parent?.Box is { } above) above.Mark();
        else Pend();
    }
}
