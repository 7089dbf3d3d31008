using System.Runtime.ExceptionServices;
using Engine.Desktop;

[assembly: AssemblyFixture(typeof(WindowTests.Stage))]

namespace WindowTests;

/// A real window on a virtual screen, open for all tests: a process can have only one. They work with it inside its frames.
public sealed class Stage : IDisposable
{
    /// Tests that change the window or play in it wait for each other.
    public const string Turns = "the window";

    /// For one frame: only a window that hangs takes so long, however busy the machine is.
    static readonly TimeSpan patience = TimeSpan.FromMinutes(3);

    readonly VirtualScreen screen = new(1000, 1000);
    readonly ManualResetEventSlim open = new();
    readonly Thread thread;
    App app = null!;

    public int ExitCode { get; private set; } = -1;

    public Stage()
    {
        screen.Use();
        thread = new(() => ExitCode = Engine.Desktop.Window.Show("Tests", new() { Content = Repository.Content }, started =>
        {
            app = started;
            open.Set();
        }));
        thread.Start();
        if (!open.Wait(patience)) throw new TimeoutException("The window did not open.");
    }

    public void Dispose()
    {
        Run(app => app.Quit());
        thread.Join(patience);
        screen.Dispose();
    }

    /// At the beginning of the next frame.
    public void Run(Action<App> action) => Run(app =>
    {
        ((CardGraphics)app.Host.Graphics!).Blind = false;
        action(app);
        return true;
    }, frames: 1);

    /// Looks in every frame, until it is so. Frames are counted, not seconds.
    public void Await(string what, Func<App, bool> condition, int frames = 3000) => Assert.True(Run(condition, frames), what);

    bool Run(Func<App, bool> look, int frames)
    {
        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? failure = null;
        bool met = false;
        app.Post(Look);
        for (long before = -1; !done.Wait(patience); before = app.Clock.Frames)
            if (before == app.Clock.Frames) throw new TimeoutException("The window stands still.");
        failure?.Throw();
        return met;

        void Look()
        {
            try { met = look(app); }
            catch (Exception error) { failure = ExceptionDispatchInfo.Capture(error); }
            if (met || failure != null || --frames <= 0) done.Set();
            else app.Post(Look);
        }
    }
}
