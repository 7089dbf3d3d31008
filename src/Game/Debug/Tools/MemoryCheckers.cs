using System.Text;

/// Writes into a label of the debug tools.
public sealed class TQMemoryChecker : MemoryCheckerBase
{
    public Text txt;

    readonly StringBuilder sb = NewText();

    internal override void Rebuild(float seconds)
    {
        sb.Clear();
        Write(sb, seconds, "{0:0.0} ms, ({1:0.} fps), targetFps{2}");
        txt.Value = sb.ToString();
    }
}

/// Brings its own text along, at the top of the window, for any scene.
public sealed class MemoryChecker : MemoryCheckerBase
{
    const int UsualFontSize = 50;

    /// Lines that fit into half of the window's height. 0: the usual number.
    public int fontSize;

    public float Red, Green, Blue;

    public Text area;

    string statsText = "";

    protected override void Shown()
    {
        if (fontSize == 0) fontSize = UsualFontSize;
        base.Shown();
    }

    internal override void Rebuild(float seconds)
    {
        var text = NewText();
        Write(text, seconds, "{0:0.0} ms \n ({1:0.} fps)\n targetFps{2}");
        statsText = text.ToString();
    }

    protected override void LateFrame()
    {
        int height = App.Host.Graphics?.Height ?? (int)Fitting.Standard.Y;
        float pixels = Canvas.Of(area.Object)!.ToWindow.M22; // of a unit
        area.size = height * 2 / fontSize / pixels;
        area.Colour = new(Red, Green, Blue);
        area.Value = statsText;
    }
}
