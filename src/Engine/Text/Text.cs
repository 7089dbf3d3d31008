namespace Engine;

/// A text in the scene. With a box it stands in the middle of its height; without one its origin is the middle of its line.
public sealed class Text : Lettering, IMeasured
{
    const float Endless = 1e6f;

    public string text = "";

    /// Looked up in the language's texts, while there is no text.
    public string key = "";

    /// Lines that it may take before it shrinks.
    public int wrap = 1;

    /// From line to line, as a part of the size.
    public float lh = TextStyle.UsualLineHeight;

    TextBlock? block;
    int form = -1;
    float least;

    /// What it shows, tags included. The layout follows when it changes.
    public string Value
    {
        get => text != "" || key == "" ? text : App.Fonts.Find(key);
        set
        {
            if (text == value && key == "") return;
            (text, key) = (value, "");
            Object.Box?.Mark();
        }
    }

    /// Even at its least size it did not fit, and was cut.
    public bool Truncated
    {
        get
        {
            Layout(Object.Box?.Size.X ?? Endless);
            return block!.Truncated;
        }
    }

    /// The size at which it fitted.
    public float FittedSize
    {
        get
        {
            Layout(Object.Box?.Size.X ?? Endless);
            return block!.FittedSize;
        }
    }

    public bool IsEmpty => Value == "";

    public Vector2 Measure(float roomWidth, float roomHeight) => Layout(roomWidth);

    protected internal override void Draw(Pen pen)
    {
        if (Object.Box is { } box)
        {
            var own = Layout(box.Size.X);
            block!.Draw(pen, Paint, box.Corner.X, box.Corner.Y + (box.Size.Y + own.Y) / 2, box.Size.X);
        }
        else
        {
            var own = Layout(Endless);
            block!.Draw(pen, Paint, 0, own.Y / 2, 0);
        }
    }

    internal override Area Ink => IsEmpty || Object.Box is not { } box ? default : InkOf(Layout(box.Now.X), block!.FittedSize);

    Vector2 Layout(float width)
    {
        float least = LeastSize(), smallest = min > 0 ? min : size * 0.75f;
        return (block ??= new(App.Fonts)).Layout(Value,
            new() { Font = font, Size = MathF.Max(size, least), Min = MathF.Max(smallest, least), Wrap = wrap, LineHeight = lh, Align = align }, width);
    }

    /// What can still be read on the screen. Texts of the world are as large as it shows them.
    float LeastSize()
    {
        if (Object.Box == null) return 0;
        if (form != App.Form) (form, least) = (App.Form, Canvas.Of(Object) is { World: not null } ? 0 : App.LeastText);
        return least;
    }
}
