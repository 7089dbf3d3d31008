using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Engine.Desktop;

/// The graphics card without a window: pictures of any size, also on machines without a screen. One at a time.
public sealed class OffScreen : Game
{
    readonly int width, height;

    public CardGraphics Graphics { get; private set; } = null!;

    OffScreen(int width, int height)
    {
        (this.width, this.height) = (width, height);
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = 16, PreferredBackBufferHeight = 16, GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.None, SynchronizeWithVerticalRetrace = false,
        };
    }

    public static OffScreen Open(int width, int height)
    {
        // Elsewhere the window exists, but is never shown.
        if (OperatingSystem.IsLinux()) Sdl.DrawIntoMemory();
        var one = new OffScreen(width, height);
        one.RunOneFrame();
        return one;
    }

    protected override void Initialize()
    {
        base.Initialize();
        Graphics = new(GraphicsDevice, width, height);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) Graphics?.Dispose();
        base.Dispose(disposing);
    }
}
