namespace Engine;

/// What a player writes into a text field: one line as it was typed, tags and all, which never shrinks.
public sealed class TypedText : Lettering, IMeasured, ITextLine
{
    const float Endless = 1e6f;

    /// Without width, so that what looks like a tag is none.
    const string NoTag = "<\u200B";

    TextBlock? block, ruler;
    string text = "", shown = "";

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            (text, shown) = (value, value.Replace("<", NoTag));
            Object.Box?.Mark();
        }
    }

    /// An empty line keeps its height, for the caret.
    public Vector2 Measure(float roomWidth, float roomHeight) => new(Width(text), size * 1.25f);

    public float PlaceOf(int index) => (Object.Box?.Corner.X ?? 0) + Width(text.AsSpan(0, Math.Clamp(index, 0, text.Length)));

    public int IndexAt(float place)
    {
        int best = 0;
        for (int i = 1; i <= text.Length; i++)
            if ((i == text.Length || !char.IsLowSurrogate(text[i])) && MathF.Abs(PlaceOf(i) - place) < MathF.Abs(PlaceOf(best) - place)) best = i;
        return best;
    }

    protected internal override void Draw(Pen pen)
    {
        if (text == "") return;
        var own = (block ??= new(App.Fonts)).Layout(shown, Style, Endless);
        var corner = Object.Box?.Corner ?? default;
        block.Draw(pen, Paint, corner.X, corner.Y + ((Object.Box?.Now.Y ?? 0) + own.Y) / 2, own.X);
    }

    TextStyle Style => new() { Font = font, Size = size, Min = size };

    /// Blanks at the end count, too: a bar behind them is measured with them.
    float Width(ReadOnlySpan<char> part)
    {
        if (part.IsEmpty) return 0;
        ruler ??= new(App.Fonts);
        float bar = ruler.Layout("|", Style, Endless).X;
        return ruler.Layout(string.Concat(part, "|").Replace("<", NoTag), Style, Endless).X - bar;
    }
}
