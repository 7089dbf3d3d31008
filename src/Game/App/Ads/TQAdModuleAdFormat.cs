namespace TQ.Ads;

/// An advertisement from its loading to its end.
public interface ITQAdWrapper
{
    bool IsLoaded { get; }
    bool IsLoadedFail { get; }
    void Play();
    void Destroy();
}

/// Networks may call from another thread: they only trigger, and the handler is called in the next frame.
public sealed class TQTriggerInvoker
{
    volatile bool triggered;

    public Action? handler { get; private set; }
    public bool isTriggered => triggered;

    public void Init(Action? handler) => (this.handler, triggered) = (handler, false);
    public void Trigger() => triggered = true;

    public void Invoke()
    {
        triggered = false;
        handler?.Invoke();
    }

    public void Reset() => Init(null);
}

/// Loads, shows and ends advertisements of one kind, one at a time.
public abstract class TQAdModuleAdFormat
{
    const int PollsPerLog = 20;
    const float Endless = 9999;

    ITQAdWrapper? _adObject;
    Step? coroutinPreLoad;

    public readonly TQTriggerInvoker triggeredSuccess = new(), triggeredClosed = new();

    /// From the wish to see one until it is gone.
    public bool isPlaying { get; private set; }

    public abstract TQAdManager owner { get; }
    public abstract TQSettingsAds adSetting { get; }

    string Name => GetType().Name;

    public abstract string GetAdUnitId();
    public abstract ITQAdWrapper CreateAd();
    public abstract void IncreaseAdCount();

    public ITQAdWrapper CreateDummyAd(TQSettingsAds adSetting, string adUnitId) => new TQDummyAd(adSetting, adUnitId, this);

    /// So that a later one is shown at once.
    public void Load()
    {
        if (isPlaying || coroutinPreLoad is { Running: true }) return; // one that is refused at once is over before its handle is there
        coroutinPreLoad = owner.Run(PreLoad());
    }

    /// Calls one of the two when it is gone. Neither when another one plays.
    public void LoadAndShow(Action? onRewarded, Action? onClosed)
    {
        if (isPlaying) return;
        isPlaying = true;
        triggeredSuccess.Init(onRewarded);
        triggeredClosed.Init(onClosed);
        coroutinPreLoad?.Stop();
        coroutinPreLoad = null;
        owner.Run(Show());
    }

    public void OnUpdate()
    {
        if (!triggeredClosed.isTriggered || !isPlaying) return;
        owner.ResumeApplication();
        _adObject?.Destroy();
        (_adObject, isPlaying) = (null, false);
        // One that pays nothing is over, too, when it was watched to its end.
        var (invoker, name) = triggeredSuccess is { isTriggered: true, handler: not null } ? (triggeredSuccess, "triggeredSuccess") : (triggeredClosed, "triggeredClosed");
        var handler = invoker.handler;
        triggeredSuccess.Reset();
        triggeredClosed.Reset();
        // The next one may be asked for from here.
        handler?.Invoke();
        Log($"{name} Invoked");
    }

    public void Log(string message) => owner.Log(message);
    public void LogError(string message) => owner.LogError(message);

    Steps PreLoad()
    {
        yield return Wait.For(LoadAdProccess());
        if (_adObject is { IsLoadedFail: true })
        {
            _adObject.Destroy();
            _adObject = null;
        }
        coroutinPreLoad = null;
    }

    Steps Show()
    {
        var cover = TQLoadingLayer.Instance;
        cover.Show(TQLoadingLayer.ClipType.AD, 0, Endless);
        yield return Wait.For(LoadAdProccess());
        cover.Hide(TQLoadingLayer.ClipType.AD, false);
        if (_adObject!.IsLoadedFail)
        {
            owner.OnNotAvailableAds();
            triggeredClosed.Trigger();
            yield break;
        }
        owner.PauseApplication();
        _adObject.Play();
        IncreaseAdCount();
    }

    /// Ends when it is there, or has failed.
    Steps LoadAdProccess()
    {
        string adUnitId = GetAdUnitId();
        Log($"OnLoadAd() - {Name}");
        if (_adObject == null)
        {
            _adObject = adSetting.useDummyView ? CreateDummyAd(adSetting, adUnitId) : CreateAd();
            Log($"OnLoadAd() - <color=#ffff66>{(adSetting.useDummyView ? "CreateDummyAd" : "CreateAd")}()</color> - {Name}");
        }
        for (int polls = 0; !_adObject.IsLoaded; polls++)
        {
            if (polls % PollsPerLog == 0) Log($"OnLoadAd() - _adObject isLoading.... - {Name}");
            if (_adObject.IsLoadedFail) break;
            yield return Wait.Frame;
        }
        Log($"OnLoadAd() - {(_adObject.IsLoadedFail ? "<color=#ff6666>Load Fail" : "<color=#ffff66>Load Complete")}</color> - {Name}");
    }
}
