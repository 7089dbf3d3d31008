namespace Engine;

/// What a player writes into a text field: one line as it was typed, tags and all, which never shrinks.
public sealed class TypedText : Lettering, IMeasured, ITextLine
{
    const float Endless = 1e6f;

    TextBlock? block;
    string text = "";

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            Object.Box?.Mark();
        }
    }

    /// Blanks at the end count, and an empty line keeps its height, for the caret.
    public Vector2 Measure(float roomWidth, float roomHeight) => new(Laid().PlaceOf(text.Length), size * TextStyle.UsualLineHeight);

    public float PlaceOf(int index) => (Object.Box?.Corner.X ?? 0) + Laid().PlaceOf(index);

    public int IndexAt(float place) => Laid().IndexAt(place - (Object.Box?.Corner.X ?? 0));

    protected internal override void Draw(Pen pen)
    {
        if (text == "") return;
        var own = Laid();
        var corner = Object.Box?.Corner ?? default;
        own.Draw(pen, Paint, corner.X, corner.Y + ((Object.Box?.Now.Y ?? 0) + own.Size.Y) / 2, own.Size.X);
    }

    TextBlock Laid()
    {
        block ??= new(App.Fonts);
        block.Layout(text, new() { Font = font, Size = size, Min = size, IsPlain = true }, Endless);
        return block;
    }
}
