using Morvale.Templates;
using Morvale.Utils;

namespace Morvale.Net;

/// The game server's clock: anchored by every reply and moved on with the device's. Rules read it, so changing the device's
/// date helps nobody: a clock that jumps freezes until the next reply.
public sealed class MVServerTimeManager : MonoSingleton<MVServerTimeManager>
{
    const float TickSec = 0.033f;
    const int HistoryLength = 30;

    /// Seconds that a tick may lie behind an earlier one before it is reported.
    const double PastTolerance = 10;

    static readonly DateTime UtcStart = DateTime.UnixEpoch;

    readonly List<double> cachedServerTime = [];
    double serverTimeSec, difference;

    /// The moment whose minute, hour and day the listeners know.
    double toldSec;

    double VALID_LIMIT_TIME_SEC = 25;
    bool _isRunning, isBreaked, isPause;
    double lastDeactivatedTime;
    Step? ticking;

    public event Action? onErrorModifiedLocalTime;
    public event Action? onChangedDay, onChangedHour, onChangedMin;

    /// Where its log lines go.
    [NotSaved] public Action<MVLogger.LogType, string>? onLog;

    /// The device's UTC time in seconds since the epoch.
    internal Func<double> DeviceTime { get; set; } = static () => (DateTime.UtcNow - UtcStart).TotalSeconds;

    /// Before the first reply, the device's own time.
    public double ServerTimeSec => _isRunning ? serverTimeSec : DeviceTime();

    public double ServerTimeMilliseconds => ServerTimeSec * 1000;

    public double ClientTimeMilliseconds => DeviceTime() * 1000;

    /// Anchors the clock at a server time. ValidationTimeSec: the largest jump that it then accepts.
    public void Initialization(double sec, double validationTimeSec)
    {
        bool isFirst = !_isRunning;
        VALID_LIMIT_TIME_SEC = validationTimeSec;
        isBreaked = false;
        difference = sec - DeviceTime();
        serverTimeSec = sec;
        lastDeactivatedTime = App.Clock.Real; // a pause that goes on counts from here
        cachedServerTime.Clear();
        if (isFirst) toldSec = sec;
        else TellChanges();
        if (isFirst) Run();
    }

    public void Pause()
    {
        if (isPause) return;
        isPause = true;
        lastDeactivatedTime = App.Clock.Real;
    }

    public void Resume()
    {
        if (!isPause) return;
        isPause = false;
        double offset = App.Clock.Real - lastDeactivatedTime;
        LogDebug($"Resume() offsetTime= {offset}");
        if (_isRunning) SetOffsetTime(offset);
    }

    public bool GetIsPause() => isPause;
    public bool GetIsBreaked() => isBreaked;

    /// The UTC date as a number: 9 March 2024 is 240309.
    public int GetDateId(double milliseconds)
    {
        var date = UtcStart.AddMilliseconds(milliseconds);
        return date.Year % 100 * 10000 + date.Month * 100 + date.Day;
    }

    public int GetCurrentDateId() => GetDateId(ServerTimeSec * 1000);

    public void LogDebug(string message) => onLog?.Invoke(MVLogger.LogType.Debug, message);
    public void LogWarning(string message) => onLog?.Invoke(MVLogger.LogType.Warning, message);
    public void LogError(string message) => onLog?.Invoke(MVLogger.LogType.Error, message);

    void Run()
    {
        ticking?.Stop();
        _isRunning = true;
        ticking = Run(Tick());
    }

    Steps Tick()
    {
        while (true)
        {
            OnTimer();
            yield return Wait.Seconds(TickSec);
        }
    }

    void OnTimer()
    {
        if (isPause || isBreaked) return;
        double newTime = DeviceTime() + difference;
        if (IsPastTime(newTime))
        {
            LogWarning("임시 기록된 시간보다 과거의 시간이 찍힘");
            LogWarning(string.Join("|", cachedServerTime));
        }
        double jump = Math.Abs(newTime - serverTimeSec);
        if (jump > VALID_LIMIT_TIME_SEC && serverTimeSec != 0)
        {
            LogError($"시간 차이가 예측 밖의 차이가 발생함 : offsetTime= {jump}");
            LogError($" - limit= {VALID_LIMIT_TIME_SEC}");
            LogError(" - 타이머가 중단(breaked), 시간 정보 초기화 필요함.");
            isBreaked = true;
            Raise(onErrorModifiedLocalTime);
            return;
        }
        serverTimeSec = newTime;
        TellChanges();
    }

    bool IsPastTime(double newTime)
    {
        cachedServerTime.Add(Math.Floor(newTime));
        if (cachedServerTime.Count > HistoryLength) cachedServerTime.RemoveAt(0);
        for (int i = 0; i < cachedServerTime.Count - 1 && cachedServerTime.Count >= 3; i++)
            if (cachedServerTime[i] > newTime + PastTolerance) return true;
        return false;
    }

    /// The changes that a pause hid are raised once.
    void SetOffsetTime(double offsetSec)
    {
        serverTimeSec += offsetSec;
        OnTimer();
    }

    /// Each change once, however the clock came to it. Replies set it back by a little now and then: what comes again is no news.
    void TellChanges()
    {
        double back = toldSec - serverTimeSec;
        if (back > 0 && back <= VALID_LIMIT_TIME_SEC) return;
        var (old, now) = (toldSec, serverTimeSec);
        toldSec = now;
        if (old != 0 && now != 0) CheckTriggerChanged(ToDate(old), ToDate(now));
    }

    void CheckTriggerChanged(DateTime old, DateTime now)
    {
        Check("onChangedMin", old.Minute, now.Minute, onChangedMin);
        Check("onChangedHour", old.Hour, now.Hour, onChangedHour);
        Check("onChangedDay", old.Day, now.Day, onChangedDay);
    }

    void Check(string name, int old, int now, Action? changed)
    {
        if (old == now) return;
        LogDebug($"{name}() : {old} > {now}");
        Raise(changed);
    }

    /// A listener that fails must stop neither the clock nor the events that follow.
    static void Raise(Action? changed)
    {
        try { changed?.Invoke(); }
        catch (Exception error) { Log.Error("A listener of the server's clock failed", error); }
    }

    static DateTime ToDate(double sec) => UtcStart.AddMilliseconds(Math.Round(sec * 1000));
}
