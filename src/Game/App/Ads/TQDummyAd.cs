namespace TQ.Ads;

/// An advertisement of the game's own: it loads for a while, and can be claimed after a while. Real time counts.
public sealed class TQDummyAd : ITQAdWrapper
{
    const float Long = 9999;

    readonly TQSettingsAds adSetting;
    readonly float _loadingDurationSec, _playDurationSec;
    readonly double loadingStartTime = Now;
    TQAdModuleAdFormat? _caller;
    SceneObject? _dummyView;
    double _playStartTimeSec;

    public string adUnitId { get; }
    public float remainLoadingSec { get; private set; }
    public float remainDurationSec { get; private set; }
    public bool IsLoadedFail { get; private set; }

    static double Now => App.Current.Clock.Real;

    public TQDummyAd(TQSettingsAds adSetting, string adUnitId, TQAdModuleAdFormat? caller)
    {
        (this.adSetting, this.adUnitId, _caller) = (adSetting, adUnitId, caller);
        remainLoadingSec = _loadingDurationSec = adSetting.dummyAdLoadingSec;
        remainDurationSec = _playDurationSec = adSetting.dummyAdDurationSec;
    }

    /// One that loads longer than the fail time never comes.
    public bool IsLoaded
    {
        get
        {
            if (remainLoadingSec <= 0) return true;
            double elapsed = Now - loadingStartTime;
            if (elapsed > adSetting.dummyAdLoadedFailTimeSec)
            {
                IsLoadedFail = true;
                return false;
            }
            remainLoadingSec = (float)Math.Max(0, _loadingDurationSec - elapsed);
            return remainLoadingSec == 0;
        }
    }

    public void Play()
    {
        _playStartTimeSec = Now;
        _dummyView ??= adSetting.dummyView?.Clone();
        if (_dummyView == null)
        {
            // Nobody could close what can't be seen.
            Close();
            return;
        }
        _dummyView.KeepAcrossScenes(); // nobody could close one that went with its scene
        _dummyView.Active = true;
        _dummyView.Scale = Vector3.One;
        _dummyView.Get<TQAdDummyView>().Show(this);
    }

    public void Update() => remainDurationSec = remainLoadingSec > 0 ? Long : (float)(_playDurationSec - (Now - _playStartTimeSec));

    public void JumpTime(float sec) => _playStartTimeSec -= sec;

    public void Success()
    {
        _caller?.triggeredSuccess.Trigger();
        Close();
    }

    public void Close() => _caller?.triggeredClosed.Trigger();

    public void Destroy()
    {
        _dummyView?.Destroy();
        (_dummyView, _caller) = (null, null);
    }
}

/// Counts down until the reward can be claimed.
public sealed class TQAdDummyView : Component
{
    public Text txtLabel, txtButtonLabel;

    TQDummyAd? _adObject;

    public void Show(TQDummyAd adObject)
    {
        _adObject = adObject;
        App.Focus.Open(Object);
        txtLabel.Value = adObject.adUnitId == "" ? "" : adObject.adUnitId;
        Refresh();
    }

    protected override void Frame() => Refresh();

    protected override void Destroyed() => _adObject = null;

    public void OnConfirm()
    {
        if (_adObject is not { remainDurationSec: <= 0 }) return;
        _adObject.Success();
        Object.Active = false;
    }

    public void OnJumpTime(float sec) => _adObject?.JumpTime(sec);

    /// Before it is over there is no reward.
    public void OnClose()
    {
        _adObject?.Close();
        Object.Active = false;
    }

    /// It covers all of the game: what lies below must not hear the key. Whoever has watched it to its end has earned what it pays.
    public bool OnBackKey()
    {
        if (_adObject is { remainDurationSec: <= 0 }) OnConfirm(); else OnClose();
        return true;
    }

    void Refresh()
    {
        if (_adObject == null) return;
        _adObject.Update();
        txtButtonLabel.Value = _adObject.remainDurationSec <= 0 ? "COM35".GetML() : "COM88".GetML($"{MathF.Ceiling(_adObject.remainDurationSec)}");
    }
}
