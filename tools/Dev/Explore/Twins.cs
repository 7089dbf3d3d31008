using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using Morvale.Net;

namespace Dev;

/// The same game in two windows, frame by frame. One keeps its form; the other one has another form when something is opened, and then takes
/// that of the first.
sealed class Twins : IDisposable
{
    /// Seconds of a frame.
    const double Frame = 1 / 30.0;

    /// An ordinary afternoon, in seconds since 1970.
    const double Today = 1_766_500_000;

    /// In frames: until a window has settled in its new form, from one look to the next, and the longest wait.
    const int Settling = 30, Glance = 7, Longest = 3000;

    const int Glances = 3;

    readonly (int Width, int Height) before, then;
    readonly NoCard window;
    readonly App stays, changes;

    static Twins() => Prefabs.Know(typeof(GalleryWard).Assembly);

    public Twins((int Width, int Height) before, (int Width, int Height) then)
    {
        (this.before, this.then) = (before, then);
        (stays, changes) = (Open(new(then.Width, then.Height) { IsSeen = false }), Open(window = new(before.Width, before.Height) { IsSeen = false }));

        static App Open(NoCard window)
        {
            var app = new App(new() { Content = Folders.Content, Graphics = window }) { Logged = static (_, _) => { } };
            QuickStart.Open(app, TQLanguageType.EN);
            app.Frame(0);
            using var turn = app.Use();
            MVServerTimeManager.Instance.DeviceTime = () => Today + app.Clock.Real; // both tell the same time, on a busy machine, too
            return app;
        }
    }

    public void Dispose()
    {
        stays.Dispose();
        changes.Dispose();
    }

    public void Do(Action<App> what)
    {
        foreach (var app in new[] { stays, changes })
        {
            using var turn = app.Use();
            what(app);
        }
    }

    public void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            stays.Frame(Frame);
            changes.Frame(Frame);
        }
    }

    /// Until it is so in both.
    public void Until(Func<App, bool> done)
    {
        bool all = false;
        for (int i = 0; i < Longest && !all; i++)
        {
            Run(1);
            all = true;
            Do(app => all &= done(app));
        }
        if (!all) throw new TimeoutException();
    }

    /// Opens something, changes the one window after so many frames, and tells what then looks different there.
    public IEnumerable<string> Compare(Action<App> open, int moment)
    {
        (window.Width, window.Height) = before;
        Do(open);
        Run(moment);
        (window.Width, window.Height) = then;
        Run(Settling);
        // What was first in sight stays there, though it may have stood beside something else.
        Do(static app => app.All<Scroll>().ForEach(static list => list.Offset = default));
        Run(Glance);
        var (known, seen) = (new Places(stays), new Places(changes));
        for (int i = 0; i < Glances; i++)
        {
            Run(Glance);
            known.Watch(stays);
            seen.Watch(changes);
        }
        return seen.Against(known);
    }
}
