namespace Engine.Tests.Motion;

static class Allocations
{
    /// Bytes that ten frames allocate. The least of several tries: tests beside this one bring new classes, which the engine notes down.
    public static long OfTenFrames(App app)
    {
        long least = long.MaxValue;
        for (int times = 0; times < 10; times++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 10; i++) app.Frame(1 / 30.0);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
