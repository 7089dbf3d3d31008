namespace Game.Tests.Server;

/// An application and the server that it calls.
public abstract class ServerStage : IDisposable
{
    internal readonly LoopbackServer server = new();
    protected readonly List<string> log = [];

    /// What happened, in order.
    protected readonly List<string> events = [];

    protected readonly App app;

    protected ServerStage() => app = new() { Logged = (_, text) => log.Add(text) };

    public void Dispose()
    {
        app.Dispose();
        server.Dispose();
    }

    /// Runs frames that take next to no game time, so that nothing times out.
    protected void Until(Func<bool> done)
    {
        for (int i = 0; i < 5000 && !done(); i++) { app.Frame(0.0001); Thread.Sleep(1); }
        Assert.True(done(), "It never came. " + string.Join(", ", events) + "\n" + string.Join("\n", log));
    }
}
