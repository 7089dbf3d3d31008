namespace Morvale.Debugging;

/// Begins a night that nobody sees, on a thread of its own. The runtime prepares code when it first runs: without this, the
/// player's first night would begin with frames several times as long as all others.
public static class Rehearsal
{
    /// Frames of the battle: everybody is up and walks by then. And of all that comes before it, at most.
    const int Length = 60, Patience = 600;

    public static Thread Begin(string content)
    {
        var thread = new Thread(() => Play(content)) { IsBackground = true, Priority = ThreadPriority.BelowNormal };
        thread.Start();
        return thread;
    }

    static void Play(string content)
    {
        try
        {
            using var app = new App(new Host { Content = content }) { Logged = static (_, _) => { } };
            QuickStart.Open(app, TQLanguageType.EN, "Night-1");
            while (app.Clock.Frames < Patience && !(app.Only<Battle>()?.Record.Frames > Length)) app.Frame(1.0 / app.Clock.Rate);
        }
        catch (Exception error) { Log.Warning($"The rehearsal ended early: {error.Message}"); }
    }
}
