/*
 * Tries the shared server clock while the device's time is moved by hand. Started puts a shifted
 * time source and a log handler into the clock and adds buttons that start, pause, resume and
 * question it. Since the clock is a shared instance, Destroyed puts the old source back and
 * removes the handler.
 */
using Morvale.Net;

/// The server's clock under a device whose time jumps.
public sealed class TestMVServerTimeManager : Component
{
    public TestApiView testApiView;

    /// Seconds.
    public double skipTimeSec = 30, validationTimeSec = 25;

    public double dateIdValueMs = 1675077893490;

    /// <summary>
    /// Seconds by which the device seems to be behind; two jumps of 30 make 60.
    /// </summary>
    double shift;
    Func<double> deviceTime = null!;

    static MVServerTimeManager Clock => MVServerTimeManager.Instance;

    protected override void Started()
    {
        Colour green = new(0, 1, 0);
        deviceTime = Clock.DeviceTime;
        // Calls the saved source, as asking Clock.DeviceTime here would call itself without end.
        // The shift is read at each call, so later jumps count at once.
        Clock.DeviceTime = () => deviceTime() - shift;
        Clock.onLog = (level, text) => testApiView.Log(level, $"[{level}] : {text}");
        testApiView.ClearLog(nameof(TestMVServerTimeManager));
        testApiView.AddButton(new("Clear Log", () => testApiView.ClearLog(nameof(TestMVServerTimeManager))) { colorHex = "#FF7D73" });
        // The server's time is taken from UtcNow at the click, so earlier jumps do not move it.
        testApiView.AddButton(new("Init", () => Clock.Initialization((DateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds, validationTimeSec)) { color = green });
        testApiView.AddButton(new("Jump Time", () => shift += skipTimeSec) { color = green });
        testApiView.AddButton(new("PAUSE", () => Clock.Pause()) { color = green });
        testApiView.AddButton(new("RESUME", () => Clock.Resume()) { color = green });
        testApiView.AddButton(new("To DateId", () => testApiView.Log($"{Clock.GetDateId(dateIdValueMs)}")) { color = new(1, 0, 1) });
        testApiView.AddButton(new("Trace()", Trace) { color = new(0.5f, 0.5f, 0.5f) });
    }

    protected override void Destroyed()
    {
        // While the application closes, the shared clock is not touched any more.
        if (App.Closing) return;
        (Clock.DeviceTime, Clock.onLog) = (deviceTime, null);
    }

    void Trace()
    {
        testApiView.Log($"- isPause= {Clock.GetIsPause()}");
        testApiView.Log($"- breaked= {Clock.GetIsBreaked()}");
        // The client's time is in milliseconds and is brought to seconds before the two are
        // compared.
        testApiView.Log($"- difference= {Clock.ServerTimeSec - Clock.ClientTimeMilliseconds / 1000}");
        testApiView.Log($"- Current DateID= {Clock.GetCurrentDateId()}");
    }
}
