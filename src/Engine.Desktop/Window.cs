using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;

namespace Engine.Desktop;

/// The game's window. It gives the application one frame after the other, always of the same length.
public sealed class Window : Game
{
    /// Frames in a row that a slow machine leaves out of the picture, so that the game keeps its speed.
    const int MostBlind = 3;

    /// Of the screen's height, at the start.
    const float Height = 0.9f;

    readonly GraphicsDeviceManager manager;
    readonly Pace pace = new();
    readonly Host host;
    readonly Action<App> start;
    CardGraphics? graphics;
    InputFeed? input;
    App? app;
    int blind;
    bool minimised;

    Window(string title, Host host, Action<App> start)
    {
        (this.host, this.start) = (host, start);
        var (width, height) = StartSize();
        manager = new(this)
        {
            PreferredBackBufferWidth = width, PreferredBackBufferHeight = height, GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.None, SynchronizeWithVerticalRetrace = false, HardwareModeSwitch = false,
        };
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.Title = title;
        Window.AllowUserResizing = true;
        Window.KeyDown += (_, pressed) => { if (pressed.Key == Keys.F11) ToggleFullScreen(); };
    }

    /// Shows the window until it is closed. The result is the program's exit code.
    public static int Show(string title, Host host, Action<App> start)
    {
        try
        {
            using var window = new Window(title, host, start);
            window.Run();
            return 0;
        }
        catch (Exception error) when (error is NoSuitableGraphicsDeviceException)
        {
            Console.Error.WriteLine($"{title} needs a screen and OpenGL, and found none: {error.Message}");
            return 1;
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        graphics = new(GraphicsDevice);
        app = new(host with { Graphics = graphics });
        input = new(Window, app);
        start(app);
    }

    protected override void Draw(GameTime time)
    {
        PauseWhileMinimised();
        input!.Frame();
        graphics!.Blind = minimised || (blind < MostBlind && pace.IsLate(app!.Clock.Rate));
        blind = graphics.Blind ? blind + 1 : 0;
        app!.Frame(1.0 / app.Clock.Rate);
    }

    protected override void EndDraw()
    {
        if (!graphics!.Blind) base.EndDraw();
        pace.Wait(app!.Clock.Rate);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            app?.Dispose();
            graphics?.Dispose();
        }
        base.Dispose(disposing);
    }

    void PauseWhileMinimised()
    {
        bool now = Sdl.IsMinimised(Window.Handle);
        if (now == minimised) return;
        minimised = now;
        app!.Pause(now);
    }

    void ToggleFullScreen()
    {
        if (!manager.IsFullScreen)
            (manager.PreferredBackBufferWidth, manager.PreferredBackBufferHeight) = (graphics!.Width, graphics.Height);
        manager.ToggleFullScreen();
    }

    /// Portrait, and as high as the screen lets it be.
    static (int, int) StartSize()
    {
        var (width, height) = Sdl.UsableScreen();
        int unit = (int)Math.Min(width * Height / 9, height * Height / 16);
        return unit > 0 ? (unit * 9, unit * 16) : (540, 960);
    }
}
