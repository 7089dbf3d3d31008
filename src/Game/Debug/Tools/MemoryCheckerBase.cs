using System.Diagnostics;
using System.Globalization;
using System.Text;

/// Reads what the overlays of memory and frame time show.
public abstract class MemoryCheckerBase : Component
{
    const int Room = 500;

    /// Part of a frame's difference that the smoothed time takes over.
    const float Smoothing = 0.1f;

    protected MemoryRecorder? totalReservedMemoryRecorder, gcReservedMemoryRecorder, gcUsedMemoryRecorder, textureMemoryRecorder, meshMemoryRecorder;

    /// Seconds, smoothed.
    protected float deltaTime;

    long before;

    protected static StringBuilder NewText() => new(Room);

    protected override void Shown()
    {
        totalReservedMemoryRecorder = new("Total Reserved Memory");
        gcReservedMemoryRecorder = new("GC Reserved Memory");
        gcUsedMemoryRecorder = new("GC Used Memory");
        textureMemoryRecorder = new("Texture Memory");
        meshMemoryRecorder = new("Mesh Memory");
        before = 0;
    }

    protected override void Hidden()
    {
        totalReservedMemoryRecorder?.Dispose();
        gcReservedMemoryRecorder?.Dispose();
        gcUsedMemoryRecorder?.Dispose();
        textureMemoryRecorder?.Dispose();
        meshMemoryRecorder?.Dispose();
    }

    /// The application's clock tells how long a frame should be. This is how long it was.
    protected override void Frame()
    {
        long now = Stopwatch.GetTimestamp();
        float seconds = before == 0 ? App.Clock.RealDelta : (float)Stopwatch.GetElapsedTime(before, now).TotalSeconds;
        before = now;
        Rebuild(seconds);
    }

    /// Writes the text anew after a frame of so many seconds.
    internal abstract void Rebuild(float seconds);

    protected void Write(StringBuilder text, float seconds, string frameFormat)
    {
        Write(text, "Total Reserved Memory: ", totalReservedMemoryRecorder);
        Write(text, "GC Reserved Memory: ", gcReservedMemoryRecorder);
        Write(text, "GC Used Memory: ", gcUsedMemoryRecorder);
        Write(text, "Texture Used Memory: ", textureMemoryRecorder);
        Write(text, "Mesh Used Memory: ", meshMemoryRecorder);
        deltaTime += (seconds - deltaTime) * Smoothing;
        text.AppendFormat(CultureInfo.InvariantCulture, frameFormat, deltaTime * 1000, 1 / deltaTime, App.Clock.Rate).Append('\n');
    }

    /// Whole megabytes.
    static void Write(StringBuilder text, string label, MemoryRecorder? counter)
    {
        if (counter is { Valid: true }) text.Append(label).Append(counter.LastValue >> 20).Append("MB\n");
    }
}
