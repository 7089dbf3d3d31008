namespace Game.Tests;

static class Frames
{
    /// Runs frames that take next to no game time, so that nothing times out, until something is so. It takes the same number of them on
    /// every machine.
    public static void Until(this App app, Func<bool> done, Func<string>? otherwise = null, double seconds = 0.0001)
    {
        for (int i = 0; i < 3000 && !done(); i++) app.Frame(seconds);
        Assert.True(done(), otherwise?.Invoke() ?? "It never came.");
    }

    /// For what other threads do, which takes as long as it takes: a busy machine fails no test. The limit only ends one that hangs.
    public static void UntilThreadsDid(this App app, Func<bool> done)
    {
        for (var end = DateTime.UtcNow.AddMinutes(3); !done() && DateTime.UtcNow < end; Thread.Sleep(1)) app.Frame(0.0001);
        Assert.True(done(), "It never came.");
    }
}
