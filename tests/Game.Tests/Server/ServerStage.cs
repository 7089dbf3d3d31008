/*
 * Gives each test a loopback server and an application wired to its network, gathers events and
 * log lines while the test runs, and takes the application down before the server.
 */
namespace Game.Tests.Server;

/// An application and the server that it calls.
public abstract class ServerStage : IDisposable
{
    internal readonly LoopbackServer server = new();
    protected readonly List<string> log = [];

    /// What happened, in order.
    protected readonly List<string> events = [];

    protected readonly App app;

    protected ServerStage() => app = new(new Host { Network = LoopbackServer.Network }) { Logged = (_, text) => log.Add(text) };

    public void Dispose()
    {
        app.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// A wait that fails reports both lists.
    /// </summary>
    protected void Until(Func<bool> done) => app.Until(done, () => "It never came. " + string.Join(", ", events) + "\n" + string.Join("\n", log));
}
