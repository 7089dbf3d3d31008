using Dev;

namespace WindowTests;

/// A shared night for tests, whose members play side by side in one process.
public abstract class RoomNight : IDisposable
{
    private protected readonly SharedWard ward = new();

    protected RoomNight() => Assert.NotEmpty(Repository.Content);

    public void Dispose()
    {
        ward.Dispose();
        GC.SuppressFinalize(this);
    }

    /// All who have entered; the first is the master.
    protected void Begin(int stage)
    {
        ward.Gather(stage, ward.Members[0], [.. ward.Members.Skip(1)]);
        ward.Members[0].Do(ward.Members[0].Room.StartGame);
        Until("The night does not begin.", () => ward.AllPlay);
    }

    protected void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
            foreach (var member in ward.Members) member.App.Frame(0.02);
    }

    protected void Until(string what, Func<bool> done) => SharedWard.Until(what, done, ward.Members);
}
