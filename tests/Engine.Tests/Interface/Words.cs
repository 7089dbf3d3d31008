namespace Engine.Tests;

/// Content whose size is easy to tell: every letter is half as wide as high.
public class Words : Component, IMeasured
{
    public string text = "";
    public float size = 20;
    public int wrap = 1;

    [ThreadStatic] static int measured;

    /// By this thread: other tests run beside.
    public static int Measured => measured;

    public string Text { get => text; set { text = value; Object.Box!.Mark(); } }

    public bool IsEmpty => text == "";

    public Vector2 Measure(float roomWidth, float roomHeight)
    {
        measured++;
        float wide = text.Length * size / 2;
        int lines = Math.Clamp((int)MathF.Ceiling(wide / MathF.Max(1, roomWidth)), 1, wrap);
        return new(MathF.Min(wide, roomWidth), lines * size);
    }
}
