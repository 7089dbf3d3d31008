namespace Engine.Tests;

static class Allocations
{
    /// Bytes that ten frames allocate.
    public static long OfTenFrames(App app) => Of(() => { for (int i = 0; i < 10; i++) app.Frame(1 / 30.0); });

    /// Bytes that a run allocates. The least of several tries: when memory is collected for a test beside this one, what is
    /// left of this thread's buffer counts as well.
    public static long Of(Action run)
    {
        long least = long.MaxValue;
        for (int times = 0; times < 10; times++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            run();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
