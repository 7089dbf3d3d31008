using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Engine.Desktop;

/// The card without a visible window: pictures of any size, whatever the screen is.
public sealed class OffScreen : Game
{
    public CardGraphics Graphics { get; private set; } = null!;

    readonly int width, height;

    public OffScreen(int width, int height)
    {
        (this.width, this.height) = (width, height);
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = 16, PreferredBackBufferHeight = 16, GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.None, SynchronizeWithVerticalRetrace = false,
        };
        RunOneFrame();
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
