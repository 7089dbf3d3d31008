namespace Engine;

/// Something to press. It grows a little under the pointer, sinks when it is pressed, and changes its drawing.
public sealed class Button : Component, IMain
{
    /// Hover and press, against the resting button; the sinking in units.
    const float Growth = 0.03f, Depth = 6;

    /// Seconds of the way down and back.
    const float DownTime = 0.06f, BackTime = 0.1f;

    public Event onClick = new();

    /// What kind of thing it does, such as its colour in the kit: that is how it sounds.
    public string tone = "";

    [Saved] Picture? picture;
    [Saved] Sprite? up, down, off;
    [Saved] bool on = true, still, main, final;

    float growth, depth;
    bool over, pressed;

    /// Can be pressed. One that is off still takes the pointer from what lies below.
    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            pressed &= value;
            Dress();
        }
    }

    /// The drawing that changes; by default that of its own object.
    public Picture? Picture { get => picture; set => picture = value; }

    /// Drawings while it is pressed, and while it is off. Without one it keeps its own, grey when it is off.
    public Sprite? Down { get => down; set => down = value; }
    public Sprite? Off { get => off; set => off = value; }

    public bool IsMain { get => main; set => main = value; }

    /// It can't be undone: keys come to it only when the player leads them there.
    public bool IsFinal { get => final; set => final = value; }

    /// Neither grows nor sinks.
    public bool Still { get => still; set => still = value; }

    /// Held down, with the pointer still over it.
    public bool IsPressed => pressed && over;

    /// How it stands out from its resting place; only seen, so neither the layout nor the pointer notices.
    internal bool IsPosed => growth != 0 || depth != 0;

    internal Matrix3x2 Pose => new(1 + growth, 0, 0, 1 + growth, 0, -depth);

    protected override void Created()
    {
        picture ??= Object.Own<Picture>();
        if (!on) Dress();
    }

    protected override void Hidden()
    {
        over = false;
        pressed = false;
        growth = 0;
        depth = 0;
        Dress();
    }

    protected override void Frame()
    {
        float wanted = over && on && !still ? Growth : 0, sunk = IsPressed && !still ? Depth : 0;
        if (growth == wanted && depth == sunk) return;
        float time = App.Clock.RealDelta;
        growth = Approach(growth, wanted, Growth * time / BackTime);
        depth = Approach(depth, sunk, Depth * time / (IsPressed ? DownTime : BackTime));
    }

    protected override void Entered(Touch touch)
    {
        over = true;
        Dress();
    }

    protected override void Exited(Touch touch)
    {
        over = false;
        Dress();
    }

    protected override void Pressed(Touch touch)
    {
        pressed = on;
        Dress();
    }

    protected override void Released(Touch touch)
    {
        pressed = false;
        Dress();
    }

    protected override void Clicked(Touch touch)
    {
        if (!on) return;
        onClick.Raise();
        App.Pointer.Answer(tone);
    }

    /// What it wears is put on over the drawing that it had at rest, which others may have changed meanwhile.
    void Dress()
    {
        if (picture == null) return;
        if (picture.Sprite is { } worn && worn != down && worn != off) up = worn;
        if (up != null) picture.Sprite = !on && off != null ? off : IsPressed && down != null ? down : up;
        picture.Grey = !on && off == null;
    }

    static float Approach(float from, float to, float step) => from < to ? MathF.Min(from + step, to) : MathF.Max(from - step, to);
}
