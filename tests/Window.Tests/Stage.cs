using System.Runtime.ExceptionServices;
using Engine.Desktop;

[assembly: AssemblyFixture(typeof(WindowTests.Stage))]

namespace WindowTests;

/// A real window on a virtual screen, open for all tests: a process can have only one. They work with it inside its frames.
public sealed class Stage : IDisposable
{
    /// Tests that change the window or play in it wait for each other.
    public const string Turns = "the window";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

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
    public void Run(Action<App> action)
    {
        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? failure = null;
        app.Post(() =>
        {
            try
            {
                ((CardGraphics)app.Host.Graphics!).Blind = false;
                action(app);
            }
            catch (Exception error) { failure = ExceptionDispatchInfo.Capture(error); }
            finally { done.Set(); }
        });
        if (!done.Wait(patience)) throw new TimeoutException("The window stands still.");
        failure?.Throw();
    }

    /// Looks again and again, until it is so: in every frame, or after so many milliseconds.
    public void Await(string what, Func<App, bool> condition, int every = 0)
    {
        bool met = false;
        for (var end = DateTime.UtcNow + patience; !met && DateTime.UtcNow < end; Thread.Sleep(met ? 0 : every)) Run(app => met = condition(app));
        Assert.True(met, what);
    }
}
