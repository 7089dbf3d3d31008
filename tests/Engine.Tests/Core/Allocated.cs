namespace Engine.Tests;

static class Allocated
{
    /// Bytes that a run takes when nothing disturbs it. A collection that others cause counts the rest of this thread's
    /// reserve, up to 8 KB, so the least of several runs tells.
    public static long Bytes(Action run)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 20 && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            run();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
