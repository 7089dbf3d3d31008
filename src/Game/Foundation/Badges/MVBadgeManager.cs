using Morvale.ObjectPooling;

namespace Morvale.Badge;

/// Knows the rule of every badge type, and keeps the markers that views show. S are the markers' styles, T the badge types.
public abstract class MVBadgeManager<S, T> : Component where S : struct, Enum where T : struct, Enum
{
    [Saved]
    public sealed class Style
    {
        public S style;
        public SceneObject badgePrefab = null!;
    }

    const float FLUSH_INTERVAL_SEC = 3;
    const int MadeAhead = 3;

    public SceneObject defaultBadgePrefab = null!;
    public List<Style> customStyles = [];

    /// For rules that come without one.
    public float defaultUpdateIntervalSec = 0.7f;

    readonly Dictionary<T, MVBadgeData<S, T>> itemsPool = [];
    readonly Dictionary<(T, string?), MVBadgeRunner<S, T>> runners = [];
    readonly Dictionary<S, MVGameObjectPool> customBadgeObjectPool = [];
    MVGameObjectPool? defaultBadgePool;
    float flushTime;
    bool isInit;

    protected override void Frame() => FlushUnusedRunner();

    /// Once, before the first view asks.
    public void Initialization()
    {
        if (isInit) return;
        isInit = true;
        InitStyles();
        InitBadges();
    }

    /// Registers all rules.
    protected abstract void InitBadges();

    /// Among several badges of one view, the one with the lowest order is shown.
    public void RegisterBadge(T type, int order, Func<MVBadgeViewOptionValue?, bool>? logic, float updateIntervalSec = 0) =>
        itemsPool.Add(type, new(type, order, logic, updateIntervalSec > 0 ? updateIntervalSec : defaultUpdateIntervalSec));

    public bool IsActivated(T type, MVBadgeViewOptionValue? value, float updateIntervalSec) =>
        Enabled && GetRunner(type, value) is { } runner && runner.IsActivated(updateIntervalSec);

    /// None for a type without a rule.
    public MVBadgeRunner<S, T>? GetRunner(T type, MVBadgeViewOptionValue? value)
    {
        var key = (type, value?.GetKey());
        if (!runners.TryGetValue(key, out var runner))
        {
            if (!itemsPool.TryGetValue(type, out var rule)) return null;
            runners[key] = runner = new(App.Clock, rule);
        }
        runner.Value = value;
        return runner;
    }

    public SceneObject PopBadgeClip(S style) => PoolOf(style).Pop();

    public void PushBadgeClip(S style, SceneObject clip) => PoolOf(style).Push(clip);

    MVGameObjectPool PoolOf(S style) => customBadgeObjectPool.GetValueOrDefault(style) ?? defaultBadgePool!;

    void InitStyles()
    {
        defaultBadgePool = MakePool(defaultBadgePrefab);
        foreach (var custom in customStyles) customBadgeObjectPool.Add(custom.style, MakePool(custom.badgePrefab));
    }

    MVGameObjectPool MakePool(SceneObject marker) => new(marker, MadeAhead, Object, isPrefabSample: true);

    /// What nobody asked about for some time may never be asked about again.
    void FlushUnusedRunner()
    {
        if (!isInit) return;
        if (flushTime <= FLUSH_INTERVAL_SEC)
        {
            flushTime += App.Clock.Delta;
            return;
        }
        flushTime = 0;
        foreach (var (key, runner) in runners)
            if (runner.IsUnused(FLUSH_INTERVAL_SEC)) runners.Remove(key);
    }
}
