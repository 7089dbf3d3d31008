using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;

namespace Engine.Desktop;

/// The game's window. It gives the application one frame after the other, always of the same length. It alone decides what stands
/// still: a minimised game does, unless others play along, and every game does while the machine sleeps.
public sealed class Window : Game
{
    /// Frames in a row that a slow machine leaves out of the picture, so that the game keeps its speed.
    const int MostBlind = 3;

    /// Part of the screen that the window takes at the start, at most.
    const float Part = 0.9f;

    /// In pixels, both ways. A smaller window could not be read, and hardly be taken hold of again.
    const int LeastSize = 270;

    /// Seconds without a frame that no slow machine needs for one: it slept, or the process was held.
    const double Nap = 3;

    /// Strength of a gamepad's motors.
    const float Rumble = 0.6f;

    /// Frames a second that look slow: each of them has two pictures, unless the machine is too slow for them.
    const int Choppy = 30;

    /// Frames of the game in each picture. Only tests hurry.
    internal static int Haste { get; set; } = 1;

    readonly GraphicsDeviceManager manager;
    readonly Pace pace = new();
    readonly string icon;
    readonly Host host;
    readonly Action<App> start;
    CardGraphics graphics = null!;
    InputFeed input = null!;
    App app = null!;
    int blind = MostBlind;
    bool minimised, maximised, rests, vibrates, awake = true;

    /// Of the window while it fills nothing.
    (int Width, int Height) ownSize;

    /// Pictures of the last frame, and whether one of them is still to come.
    int pictures = 1;
    bool isHalfway;

    /// Of the window when the frame had its first picture.
    (int Width, int Height) shownSize;

    Window(string title, string icon, Host host, Action<App> start)
    {
        (this.icon, this.host, this.start) = (icon, host, start);
        if (Sdl.IsBlind && !Has("SDL_VIDEODRIVER")) throw new NoSuitableGraphicsDeviceException("no display");
        var (width, height) = ownSize = StartSize();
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
    }

    /// Shows the window until it is closed. The result is the program's exit code. The icon is the name of a sprite.
    public static int Show(string title, Host host, Action<App> start, string icon = "")
    {
        try
        {
            if (OperatingSystem.IsLinux() && !Has("DISPLAY") && !Has("WAYLAND_DISPLAY") && !Has("SDL_VIDEODRIVER"))
                throw new NoSuitableGraphicsDeviceException("no display");
            if (OperatingSystem.IsWindows()) Sdl.UseEveryPixel();
            Sdl.HearFirstClick();
            if (OperatingSystem.IsLinux()) Sdl.SetProgram(AppDomain.CurrentDomain.FriendlyName);
            using var window = new Window(title, icon, host, start);
            using var signals = new EndSignals(Sdl.Close);
            window.Run();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException error)
        {
            OwnConsole.Explain($"{title} needs a screen and OpenGL 3 or later, and found none ({error.Message}).");
            return 1;
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        Sdl.SetLeastSize(Window.Handle, LeastSize, LeastSize);
        // The window was made in another size, which its first picture still has. This one is empty.
        GraphicsDevice.Clear(Color.Black);
        GraphicsDevice.Present();
        graphics = new(GraphicsDevice);
        app = new(host with { Graphics = graphics, Speaker = Speaker.Open() });
        input = new(app);
        app.Keys.Pressed += key => { if (key == Key.F11) ToggleFullScreen(); };
        start(app);
    }

    protected override void Draw(GameTime time)
    {
        if (isHalfway)
        {
            isHalfway = false;
            graphics.Blind = (graphics.Width, graphics.Height) != shownSize; // nothing has found its place in the new size yet
            app.Draw();
            return;
        }
        Follow();
        if (rests) return;
        double late = pace.TakeForgiven();
        if (late > Nap * Haste)
        {
            app.Pause();
            app.Resume(late);
            late = 0;
        }
        graphics.Blind = minimised || (blind < MostBlind && pace.IsLate(app.Clock.Rate));
        blind = graphics.Blind ? blind + 1 : 0;
        if (app.Clock.Frames == 1) Icon.Set(Window.Handle, app, graphics, icon); // the first picture need not wait for it
        for (int i = 1; i < Haste; i++) Skip();
        int rate = app.Clock.Rate;
        isHalfway = rate <= Choppy && Haste == 1 && !graphics.Blind && !pace.IsLate(rate * 2);
        pictures = isHalfway ? 2 : 1;
        shownSize = (graphics.Width, graphics.Height);
        app.Frame(1.0 / rate, late, isHalfway);
        if (app.Clock.Frames == 1) pace.Restart();
        if (app.Quits) Exit();
    }

    /// A frame that nobody sees.
    void Skip()
    {
        graphics.Asleep = true;
        app.Frame(1.0 / app.Clock.Rate);
        graphics.Asleep = false;
    }

    protected override void EndDraw()
    {
        if (rests)
        {
            pace.Rest();
            return;
        }
        if (!graphics.Blind && !app.IsSceneDue) base.EndDraw(); // a scene that is being left stays as it was last seen
        pace.Wait(app.Clock.Rate, pictures);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            input?.Dispose();
            if (app is { Quits: false } && !rests) app.Pause(); // closed from outside: whoever wants to know that it is left hears it now
            app?.Dispose();
            graphics?.Dispose();
        }
        base.Dispose(disposing);
    }

    /// What the window tells the application, and the application the window.
    void Follow()
    {
        input.Frame();
        minimised = Sdl.IsMinimised(Window.Handle);
        if (!manager.IsFullScreen && !minimised && !(maximised = Sdl.IsMaximised(Window.Handle))) ownSize = (graphics.Width, graphics.Height);
        if ((minimised && !app.GoesOnUnseen) != rests)
        {
            rests = !rests;
            if (rests) app.Pause(); else app.Resume(pace.TakeForgiven());
        }
        if ((app.Vibrates && !rests) != vibrates)
        {
            vibrates = !vibrates;
            GamePad.SetVibration(PlayerIndex.One, vibrates ? Rumble : 0, vibrates ? Rumble : 0);
        }
        if ((app.KeepAwake && !rests) == awake) return;
        awake = !awake;
        if (awake) Sdl.KeepAwake(); else Sdl.AllowSleep();
    }

    void ToggleFullScreen()
    {
        bool fills = maximised;
        // The size to come back to.
        if (!manager.IsFullScreen) (manager.PreferredBackBufferWidth, manager.PreferredBackBufferHeight) = ownSize;
        manager.ToggleFullScreen();
        if (!manager.IsFullScreen && fills) Sdl.Maximise(Window.Handle);
    }

    /// Portrait, as high as the screen lets it be.
    static (int, int) StartSize()
    {
        var (width, height) = Sdl.UsableScreen();
        int unit = (int)Math.Min(width * Part / 9, height * Part / 16);
        return unit > 0 ? (unit * 9, unit * 16) : (540, 960);
    }

    static bool Has(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };
}
