namespace Engine.Tests;

// Small stand-ins for the components that files' kinds ask for, with the fields that files fill.

public class Text : Component, IMeasured
{
    public string key = "", text = "";
    public float size = 20, min;
    public int wrap = 1;
    public Colour color, ink;
    public string align = "", font = "";
    public static int Measured;

    public string Words { get => text != "" ? text : key; set { text = value; Object.Box!.Mark(); } }

    public bool IsEmpty => Words == "";

    /// Every letter is half as wide as high.
    public Vector2 Measure(float roomWidth, float roomHeight)
    {
        Measured++;
        float wide = Words.Length * size / 2;
        int lines = Math.Clamp((int)MathF.Ceiling(wide / MathF.Max(1, roomWidth)), 1, wrap);
        return new(MathF.Min(wide, roomWidth), lines * size);
    }
}
