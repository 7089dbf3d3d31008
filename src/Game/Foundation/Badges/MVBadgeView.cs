using Morvale.Utils;

namespace Morvale.Badge;

/// Marks its object when one of its badge types is active: with the marker of the first one.
public abstract partial class MVBadgeView<S, T> : Component where S : struct, Enum where T : struct, Enum
{
    [Saved]
    public sealed class MVBadgeViewOption
    {
        public T type;
        public S style;
        public MVBadgeViewOptionValue value = new();

        /// The rule's own interval where it is 0.
        public float updateIntervalSec;
    }

    sealed record RuntimeInfo(MVBadgeViewOption info, int order);

    /// Of a type without a rule: behind all others.
    const int LastOrder = int.MaxValue - 1;

    /// Larger than any interval, so that the first frame looks at once.
    const float FirstUpdate = 1;

    public List<MVBadgeViewOption> options = [];

    /// Shows authors where the marker will be.
    public Picture? markerClip;

    readonly List<S> cachedStyles = [];

    /// A marker for each of the styles above.
    readonly List<SceneObject> cachedGameObject = [];

    RuntimeInfo[] sortedInfos = [];
    MVTimer? updateTimer;
    bool _active = true;

    /// None when it is gone: the view then marks nothing.
    protected abstract MVBadgeManager<S, T>? _badgeManager { get; }

    public bool active
    {
        get => _active;
        set
        {
            _active = value;
            if (value) UpdateBadgeClips(force: true);
            else Show(null);
        }
    }

    protected override void Created()
    {
        if (markerClip != null) markerClip.Enabled = false;
    }

    protected override void Started()
    {
        if (options.Count == 0) return;
        var manager = _badgeManager;
        sortedInfos = [.. options.Select(option => new RuntimeInfo(option, manager?.GetRunner(option.type, null)?.order ?? LastOrder)).OrderBy(info => info.order)];
        // Every view looks at a pace of its own, so that they don't all work in the same frame.
        updateTimer = new(0.2f + 0.3f * System.Random.Shared.NextSingle(), FirstUpdate);
        if (_active) UpdateBadgeClips(force: true);
    }

    protected override void Frame()
    {
        if (_active && updateTimer?.Update(App.Clock.Delta) > 0) UpdateBadgeClips(force: false);
    }

    protected override void Destroyed()
    {
        if (_badgeManager is { IsGone: false } manager)
            for (int i = 0; i < cachedGameObject.Count; i++) manager.PushBadgeClip(cachedStyles[i], cachedGameObject[i]);
        cachedStyles.Clear();
        cachedGameObject.Clear();
        sortedInfos = [];
    }

    /// Forced: asks again whatever was not answered in this very frame.
    void UpdateBadgeClips(bool force)
    {
        if (sortedInfos.Length == 0) return;
        var manager = _badgeManager;
        S? shown = null;
        foreach (var (option, _) in sortedInfos)
        {
            float interval = force ? App.Clock.RealDelta / 10 : option.updateIntervalSec;
            if (manager?.IsActivated(option.type, option.value, interval) != true) continue;
            shown = option.style;
            if (!cachedStyles.Contains(option.style)) AddClip(option.style, manager.PopBadgeClip(option.style));
            break;
        }
        Show(shown);
    }

    void AddClip(S style, SceneObject clip)
    {
        clip.MoveUnder(Object);
        clip.Position = Vector3.Zero;
        clip.Scale = Vector3.One;
        clip.Angle = 0;
        clip.Active = false;
        cachedStyles.Add(style);
        cachedGameObject.Add(clip);
    }

    void Show(S? style)
    {
        for (int i = 0; i < cachedGameObject.Count; i++)
            cachedGameObject[i].Active = style is { } shown && EqualityComparer<S>.Default.Equals(cachedStyles[i], shown);
    }
}
