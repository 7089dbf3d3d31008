using Morvale.ObjectPooling;
using ZP.Game.Common;
using Style = PopupCapsuleMachine.Style;

/// The capsule that a play gives: it rolls out, opens, and its prizes fly to where they are counted.
public sealed class UIRouletteOpenBall : Component, IMVGameObjectPoolable
{
    public UIRouletteOpenBallClip clip;
    public UIRewardView itemView;
    public Text txtAmount;

    /// Seconds by which each of several opens later than the one before.
    public float delaySecPerIdx = 0.08f;

    [NotSaved] public Style style;
    [NotSaved] public int idx;

    /// -1 while it is idle.
    [NotSaved] public float delayPlaySec = -1;

    Action<int, Action>? onOpenGettingCover;
    Action<int>? onComplete;

    /// Balances on the screen are lower by these until they fly.
    List<EntityItemActionResult> held = [];

    protected override void Frame()
    {
        if (delayPlaySec < 0) return;
        delayPlaySec -= App.Clock.Delta;
        if (delayPlaySec < 0) clip.Play();
    }

    public void Play(Style style, int idx, List<EntityItemActionResult> items, Action<int, Action>? onOpenGettingCover, Action<int>? onComplete)
    {
        (this.style, this.idx, held) = (style, idx, items);
        foreach (var skin in Object.All<UICapsuleMachineSkin>(inactiveToo: true)) skin.Swap(style);
        itemView.Draw(items);
        txtAmount.Value = $"x{items.Where(static item => !IsHidden(item)).Sum(static item => item.amount)}";
        (this.onOpenGettingCover, this.onComplete) = (onOpenGettingCover, onComplete);
        clip.Stop();
        delayPlaySec = delaySecPerIdx * idx;
    }

    /// The capsule is open.
    public void OnPlayComplete()
    {
        if (style == Style.GOLD && onOpenGettingCover != null) onOpenGettingCover(idx, GetReward);
        else GetReward();
    }

    public void GetReward()
    {
        var done = onComplete;
        (onComplete, held) = (null, []);
        itemView.ClearWithGettingEffect(alreadyTreatmentPre: true, () => done?.Invoke(idx));
        itemView.Clear();
    }

    public void OnTouchGettingCover() => GetReward();

    public void Skip()
    {
        var done = onComplete;
        onComplete = null;
        LetGo();
        done?.Invoke(idx);
    }

    public void OnCreated() => delayPlaySec = -1;
    public void OnPop() => delayPlaySec = -1;
    public void OnPush() => LetGo();
    public void OnDispose() { }

    /// What didn't fly is counted all the same.
    void LetGo()
    {
        delayPlaySec = -1;
        clip.Stop();
        RoulettePopup.GiveBack(held);
        held = [];
        itemView.Clear();
    }

    static bool IsHidden(EntityItemActionResult item) =>
        ItemDataManager.Instance.ContainsObject(item.itemId) && ItemDataManager.Instance.FindObject(item.itemId).isHidden;
}

/// Its movement, and the sounds that belong to it.
public sealed class UIRouletteOpenBallClip : Component
{
    public ClipPlayer anim;
    public Event onPlayComplete = new();

    public void Play()
    {
        anim.Speed = 1;
        anim.Play("Open");
    }

    public void Stop()
    {
        anim.Speed = 0;
        anim.Play("Open");
    }

    public void OnPlayComplete() => onPlayComplete.Raise();
    public void OnSoundPong() => SoundManager.Instance?.PlayUIEffect(UIEffectType.ROULETTE_PONG);
    public void OnSoundBallOpen() => SoundManager.Instance?.PlayUIEffect(UIEffectType.ROULETTE_BALLOPEN);
}

/// The dial clicks as it turns.
public sealed class UIDialEffector : Component
{
    public void OnSoundTickDial() => SoundManager.Instance?.PlayUIEffect(UIEffectType.ROULETTE_TICK_DIAL);
}
