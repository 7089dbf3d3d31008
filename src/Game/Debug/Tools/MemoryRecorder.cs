using System.Diagnostics;

/// One of the application's counters of memory, by its name. Reading one costs memory itself, so that happens a few times a second.
public sealed class MemoryRecorder : IDisposable
{
    /// Seconds.
    const double Interval = 0.25;

    /// Meshes are drawn from the frame's own memory: nobody counts them.
    static readonly Dictionary<string, Func<long>> counters = new()
    {
        ["Total Reserved Memory"] = static () =>
        {
            using var own = Process.GetCurrentProcess();
            return own.PrivateMemorySize64;
        },
        ["GC Reserved Memory"] = static () => GC.GetGCMemoryInfo().TotalCommittedBytes,
        ["GC Used Memory"] = static () => GC.GetTotalMemory(false),
        ["Texture Memory"] = static () => App.Current.Host.Graphics?.TextureBytes ?? -1
    };

    readonly Func<long> read;
    long last, readAt;

    public MemoryRecorder(string name)
    {
        read = counters.GetValueOrDefault(name, static () => -1);
        Read();
        Valid = last >= 0;
    }

    /// Such a counter exists and runs.
    public bool Valid { get; private set; }

    /// Bytes.
    public long LastValue
    {
        get
        {
            if (Stopwatch.GetElapsedTime(readAt).TotalSeconds >= Interval) Read();
            return last;
        }
    }

    public void Dispose() => Valid = false;

    void Read() => (last, readAt) = (read(), Stopwatch.GetTimestamp());
}
