using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Time that also passes while the machine sleeps. On Unix the usual stopwatch stands still then.
static unsafe partial class Uptime
{
    /// What the platforms call the clock that counts the sleep.
    const int LinuxBootTime = 7, AppleMonotonic = 6;

    public static double Seconds
    {
        get
        {
            if (OperatingSystem.IsWindows()) return Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
            Moment now = default;
            return GetTime(OperatingSystem.IsMacOS() ? AppleMonotonic : LinuxBootTime, &now) == 0 ? now.Seconds + now.Nanoseconds * 1e-9
                : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, Moment* time);

    struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
