using Morvale.Net;

namespace TQ.Ads;

/// Shows advertisements: some from time to time, some for a reward. The server says through whom.
public sealed class TQAdManager : Component, IRewardAds
{
    public enum ModuleType { DISABLED = 0, ADMOB = 1, DIRECT_ADS = 2 }

    public enum Status { READY = 0, PROCESSING = 1, COMPLETE = 2 }

    public enum OptFlag { NOT_DETERMINED = 0, RESTRICTED = 1, DENIED = 2, AUTHORIZED = 3 }

    const string TQ_OPT_FLAG = "_tq_opt_flag_";

    static readonly NoAdNetwork none = new();

    readonly List<string> lazyLogs = [];
    int logCounter;
    Action<TQAdModule?>? _onInit;

    /// The platform's services.
    public IAdMediation mediation = none;
    public IDirectAds directAds = none;

    /// No advertisement came for somebody who wanted to see one.
    public event Action? onNotAvailableAds;

    /// One covers the game, and is gone.
    public event Action? onShowedAd, onCloseAd;

    public event Action<string>? onLog;

    /// Server time of the last one; -1: none so far.
    public double recentViewTimestampSec { get; private set; } = -1;

    public TQSettingsAds adSettings { get; private set; } = new();
    public ModuleType module { get; private set; }
    public Status status { get; private set; }
    public TQAdModule? currentModule { get; private set; }

    /// Since the last battle began.
    public int rewardedAdViewCount { get; private set; }
    public int interstitialAdViewCount { get; private set; }

    public bool isDisabled => module == ModuleType.DISABLED;
    public bool isAccessableUpdatePrivacy => currentModule is { isAccessableUpdatePrivacy: true };

    /// Networks answer from anywhere: what they said is taken up here.
    protected override void Frame()
    {
        if (TakeLogs() is { } lines)
            foreach (string line in lines) onLog?.Invoke(line);
        currentModule?.Update();
    }

    /// While it is under way, others who ask get no answer.
    public void Init(TQSettingsAds adSettings, ModuleType moduleType, TQConstManager? constManager, Action<TQAdModule?>? onInit)
    {
        Log("Init()");
        Log($" - this.status= {status}");
        if (status == Status.PROCESSING) return;
        if (status == Status.COMPLETE)
        {
            onInit?.Invoke(currentModule);
            return;
        }
        this.adSettings = adSettings;
        module = moduleType;
        _onInit = onInit;
        status = Status.PROCESSING;
        var flag = GetOptFlag();
        Log($" - optFlag= {flag}");
        if (flag == OptFlag.NOT_DETERMINED)
        {
            SetOpt(OptFlag.AUTHORIZED);
            Log("[OpenOsOptInDialogue - AOS]");
        }
        currentModule = moduleType switch
        {
            ModuleType.DIRECT_ADS => new TQAdModuleDirectAds(),
            ModuleType.ADMOB => new TQAdModuleAdMobMediation(),
            _ => new TQAdModuleDisabled()
        };
        currentModule.Init(this, constManager, OnInited);
    }

    public OptFlag GetOptFlag() => int.TryParse(App.Preferences.Get(TQ_OPT_FLAG), out int flag) ? (OptFlag)flag : OptFlag.NOT_DETERMINED;

    public void SetOpt(OptFlag optFlag)
    {
        App.Preferences.Set(TQ_OPT_FLAG, $"{(int)optFlag}");
        Log($"SetOpt() :: this.GetOptFlag() = {GetOptFlag()}");
        Log($" - IsOptIn = {IsOptIn()}");
        currentModule?.SetOpt(IsOptIn());
    }

    public void OptIn() => SetOpt(OptFlag.AUTHORIZED);
    public void OptOut() => SetOpt(OptFlag.DENIED);
    public bool IsOptIn() => GetOptFlag() == OptFlag.AUTHORIZED;

    public void LoadRewardedAd() => currentModule?.LoadRewardedAd();
    public void LoadInterstitialAd() => currentModule?.LoadInterstitialAd();
    public void LoadAndShowRewardedAd(Action? onComplete, Action? onClosed) => currentModule?.LoadAndShowRewardedAd(onComplete, onClosed);
    public void LoadAndShowInterstitialAd(Action? onClosed) => currentModule?.LoadAndShowInterstitialAd(onClosed);
    public void ShowPrivacyOptionsForm(Action? onComplete) => currentModule?.ShowPrivacyOptionsForm(onComplete);
    public void ResetConsentInformation() => currentModule?.ResetConsentInformation();

    public void OnNotAvailableAds() => onNotAvailableAds?.Invoke();

    public void PauseApplication()
    {
        Log("PauseApplication()");
        onShowedAd?.Invoke();
    }

    public void ResumeApplication()
    {
        Log("ResumeApplication()");
        onCloseAd?.Invoke();
    }

    public void IncreaseRewardedAdViewCount()
    {
        rewardedAdViewCount++;
        recentViewTimestampSec = MVServerTimeManager.Instance.ServerTimeSec;
    }

    public void IncreaseInterstitialAdViewCount()
    {
        interstitialAdViewCount++;
        recentViewTimestampSec = MVServerTimeManager.Instance.ServerTimeSec;
    }

    public void ResetRewardedAdViewCount() => rewardedAdViewCount = 0;
    public void ResetInterstitialAdViewCount() => interstitialAdViewCount = 0;

    void IRewardAds.ShowRewardAd(int key, Action onRewarded, Action? onCanceled, params (string Name, string Value)[] trackingParams) =>
        TQRootV2.Instance.ShowRewardAd(key, onRewarded, onCanceled,
            trackingParams.Select(one => KeyValuePair.Create(Enum.Parse<TQAppsFlyerEventParams>(one.Name), (object)one.Value)));

    public void Log(string message) => Note("808080", message);
    public void LogError(string message) => Note("FF0000", message);

    /// Whoever hears them may write others.
    string[]? TakeLogs()
    {
        lock (lazyLogs)
        {
            if (lazyLogs.Count == 0) return null;
            string[] lines = [.. lazyLogs];
            lazyLogs.Clear();
            return lines;
        }
    }

    void Note(string colour, string message)
    {
        lock (lazyLogs) lazyLogs.Add($"[{logCounter++}] <color=#33ff33>[TQAdManager]</color> <color=#{colour}>{message}</color>");
    }

    void OnInited()
    {
        status = Status.COMPLETE;
        var onInit = _onInit;
        _onInit = null;
        onInit?.Invoke(currentModule);
    }
}
