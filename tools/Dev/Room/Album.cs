using Engine;
using Engine.Desktop;

namespace Dev;

/// What one member of a room sees, at some seconds of the night. NaN: as soon as he waits for its master.
sealed class Album(string file, (int Width, int Height) size, float[] seconds) : IDisposable
{
    readonly OffScreen card = OffScreen.Open(size.Width, size.Height);
    int taken;

    public IGraphics Graphics => card.Graphics;

    /// The next frame is drawn only when a picture is due.
    public bool Look(float now, bool waits) => !(card.Graphics.Blind = taken == seconds.Length || (float.IsNaN(seconds[taken]) ? !waits : now < seconds[taken]));

    public void Keep()
    {
        using var to = File.Create(Path.ChangeExtension(file, $"{(float.IsNaN(seconds[taken]) ? "wait" : $"{seconds[taken]:0}")}.png"));
        Png.Write(to, size.Width, size.Height, card.Graphics.Read());
        taken++;
    }

    public void Dispose() => card.Dispose();
}
