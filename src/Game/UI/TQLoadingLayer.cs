using Morvale.Effects;
using Morvale.Templates;
using ZP.Inspector;

/// Covers the screen while somebody waits. Several may wait at once, each for a kind of thing; whoever is never told that it is
/// over is let go after a while.
public sealed class TQLoadingLayer : MonoSingleton<TQLoadingLayer>
{
    public enum ClipType { UNDEFINED = 0, NETWORKING = 1, AD = 2, RELAY_NETWORK = 4 }

    [Saved]
    public sealed class ClipDictionary : VisibleDictionary<ClipType, SceneObject>;

    /// Those who wait for one kind of thing. Times in seconds.
    public sealed class ClipRuntimeInfo
    {
        public ClipType clipType;
        public SceneObject? clip;
        public int retainCount = 1;
        public float remainCoverActiveDelaySec, activatedTimeSec, activatedLimitSec;
    }

    static readonly ClipType[] allClipTypes = Enum.GetValues<ClipType>();

    readonly Dictionary<ClipType, ClipRuntimeInfo> activatedClips = [];
    readonly Stack<ClipRuntimeInfo> removeReadyInfos = [];

    public Picture? cover;
    public Colour coverReadyColor, coverActiveColor;

    /// For kinds without one of their own.
    public SceneObject? defaultClip;
    public ClipDictionary clipList = [];

    public MVFadeEffect fadeEffect = new();
    public Group? indicatorContainer;

    /// Somebody waits, also while nothing shows it yet.
    public bool IsActivating => activatedClips.Count > 0;

    protected override void OnAwake()
    {
        Hide(defaultClip);
        foreach (var clip in clipList.Values) Hide(clip);
        cover?.Object.Active = false;
    }

    protected override void Frame()
    {
        float delta = App.Clock.RealDelta;
        int active = 0;
        foreach (var info in activatedClips.Values)
        {
            if (info.remainCoverActiveDelaySec > 0) info.remainCoverActiveDelaySec -= delta;
            bool isOn = info.remainCoverActiveDelaySec <= 0;
            if (info.clip is { } clip && clip.Active != isOn) clip.Active = isOn;
            if (!isOn) continue;
            active++;
            info.activatedTimeSec += delta;
            if (info.activatedLimitSec <= info.activatedTimeSec) removeReadyInfos.Push(info);
        }
        ShowCover(active > 0, delta);
        while (removeReadyInfos.TryPop(out var late)) Hide(late.clipType, true);
    }

    /// Who comes later can only shorten the delay and lengthen the limit, which counts from now.
    public void Show(ClipType clipType, float delaySec, float limitSec)
    {
        if (!activatedClips.TryGetValue(clipType, out var info))
        {
            activatedClips[clipType] = new() { clipType = clipType, clip = GetClip(clipType), remainCoverActiveDelaySec = delaySec, activatedLimitSec = limitSec };
            return;
        }
        info.retainCount++;
        (info.activatedTimeSec, info.remainCoverActiveDelaySec, info.activatedLimitSec) =
            (0, MathF.Min(info.remainCoverActiveDelaySec, delaySec), MathF.Max(info.activatedLimitSec, limitSec));
    }

    /// One of those who wait, or all of them.
    public void Hide(ClipType clipType, bool force)
    {
        if (!activatedClips.TryGetValue(clipType, out var info)) return;
        info.activatedTimeSec = 0;
        if (--info.retainCount > 0 && !force) return;
        Hide(info.clip);
        activatedClips.Remove(clipType);
    }

    public void HideAll()
    {
        foreach (var type in allClipTypes) Hide(type, true);
    }

    public SceneObject? GetClip(ClipType clipType) => clipList.GetValueOrDefault(clipType) ?? defaultClip;

    void ShowCover(bool isActive, float delta)
    {
        if (cover == null) return;
        if (cover.Object.Active != IsActivating) cover.Object.Active = IsActivating;
        cover.Colour = isActive ? coverActiveColor : coverReadyColor;
        fadeEffect.Update(delta);
        if (isActive) indicatorContainer?.Alpha = fadeEffect.alpha;
    }

    static void Hide(SceneObject? clip)
    {
        if (clip is { Active: true }) clip.Active = false;
    }
}
