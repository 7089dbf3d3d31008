namespace Content;

/// The pixels that a drawing is baked to: where their upper left corner lies in drawing units, how many, and how many a unit.
public readonly record struct Frame(float Left, float Top, int Width, int Height, float ScaleX, float ScaleY)
{
    /// Drawing units around the canvas, for outlines that stick out.
    const float Margin = 8;

    /// And around nine-slices.
    const float Clear = 1;

    /// A width and height that three levels, each half of the last, divide without rest.
    public static Frame Of(Figure figure, float scale)
    {
        if (!figure.Trim)
        {
            // Turned frames would have jagged edges without a clear border.
            float clear = figure.Slice > 0 ? Clear : 0, across = figure.Width + clear * 2, down = figure.Height + clear * 2;
            int width = Multiple(MathF.Round(across * scale / 4)), height = Multiple(MathF.Round(down * scale / 4));
            return new(figure.Left - clear, figure.Top - clear, width, height, width / across, height / down);
        }
        float margin = figure.Pieces.Any(piece => piece.Outline > 0) ? Margin : 0;
        return new(figure.Left - margin, figure.Top - margin, Multiple(MathF.Ceiling((figure.Width + margin * 2) * scale / 4)),
            Multiple(MathF.Ceiling((figure.Height + margin * 2) * scale / 4)), scale, scale);
    }

    /// The same at half the size, as many times.
    public Frame Level(int level) => this with
    {
        Width = Width >> level, Height = Height >> level, ScaleX = ScaleX / (1 << level), ScaleY = ScaleY / (1 << level),
    };

    /// A piece of it, in texels.
    public Frame Crop(int left, int top, int width, int height) =>
        this with { Left = Left + left / ScaleX, Top = Top + top / ScaleY, Width = width, Height = height };

    static int Multiple(float fours) => Math.Max((int)fours, 1) * 4;
}
