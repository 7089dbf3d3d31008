/*
 * Wraps a Stopwatch and measures laps as differences between readings of one running clock. Start
 * clears the laps and restarts the clock, Lab returns the time since the previous mark, and Stop
 * returns the whole time; Run puts the three steps of start, work and stop into one call.
 */
using System.Diagnostics;

namespace Morvale.Utils;

/// A named stopwatch with laps, in milliseconds. In debug mode it writes each of them to the log.
public sealed class MVStopwatch(string name, bool isDebugMode)
{
    /// <summary>
    /// One watch shared by all its users: a Start from anywhere discards the measurement under way.
    /// </summary>
    public static readonly MVStopwatch GlobalStopwatch = new("[GlobalStopwatch]", true);

    static readonly string DEBUG_START = "<color=#{0}>MVStopwatch [{1}]</color> START : tag {2}";
    static readonly string DEBUG_LAB = "<color=#{0}>MVStopwatch [{1}]</color> LAB : {2} ms, \t tag {3}";
    static readonly string DEBUG_STOP = "<color=#{0}>MVStopwatch [{1}]</color> STOP : {2} ms, \t tag {3}";

    readonly string _name = name;
    readonly bool _isDebugMode = isDebugMode;
    readonly Stopwatch stopwatch = new();
    readonly List<long> labTimes = [];
    /// <summary>
    /// The clock's reading at the last lap, not the length of that lap.
    /// </summary>
    long labTime;
    Colour logColor = new(1, 0.92156863f, 0.015686275f, 1);

    public void SetLogColor(float r, float g, float b, float a) => logColor = new(r, g, b, a);

    public string GetName() => _name;

    public bool IsRunning() => stopwatch.IsRunning;

    public void Start(string? tag = null)
    {
        labTimes.Clear();
        stopwatch.Restart();
        labTime = 0;
        if (_isDebugMode) Log.Info(string.Format(DEBUG_START, LabelHex(), _name, tag));
    }

    /// Since the last start or lap.
    public long Lab(string? tag = null)
    {
        // One reading serves both as the end of this lap and the start of the next, so no time is
        // lost between them. Laps taken at 100 and 250 ms return 100 and 150.
        long now = stopwatch.ElapsedMilliseconds, lap = now - labTime;
        labTimes.Add(lap);
        labTime = now;
        if (_isDebugMode) Log.Info(string.Format(DEBUG_LAB, LabelHex(), _name, lap, tag));
        return lap;
    }

    /// Since the start.
    public long Stop(string? tag = null)
    {
        stopwatch.Stop();
        long total = stopwatch.ElapsedMilliseconds;
        if (_isDebugMode) Log.Info(string.Format(DEBUG_STOP, LabelHex(), _name, total, tag));
        labTime = 0;
        return total;
    }

    public long Run(Action routine)
    {
        Start();
        routine();
        return Stop();
    }

    string LabelHex() => $"{Channel(logColor.R):X2}{Channel(logColor.G):X2}{Channel(logColor.B):X2}";

    /// <summary>
    /// Clamping keeps each channel at two hex digits. The default colour gives 255, 235 and 4, thus
    /// FFEB04; alpha is left out.
    /// </summary>
    static int Channel(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
