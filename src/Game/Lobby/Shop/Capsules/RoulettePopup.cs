using Morvale.Effects;
using Morvale.ObjectPooling;
using Morvale.UI;
using ZP.Game.Common;
using Style = PopupCapsuleMachine.Style;

/// A machine full of prizes: a glass drum with a ball for each, a dial that turns, and a capsule that rolls out and opens.
public abstract partial class RoulettePopup : PopupItem
{
    /// A shake while it plays comes every so many frames.
    const int ShakeEvery = 30;

    /// Units around the middle where the ghost of an empty machine may appear, and seconds that it stays and fades.
    const float GhostAside = 200, GhostDown = -323, GhostUp = 346, GhostStays = 0.3f, GhostFades = 0.23f;

    public UIRouletteBall ballSample;
    public UIRouletteOpenBall openBallEffectSample;

    public SceneObject[] shakeTargets = [];
    public float shakeBoxStrength = 10;

    /// Holds the balls.
    public SceneObject ballParent;

    /// Where new balls drop into the drum, and how far they may be off.
    public Vector2 addedLocalPointCenter, addedLocalPointOffset = new(30, 30);

    public ClipPlayer dialAnim;
    public Vector2 shakeForce = new(25000, 25000);

    /// Seconds.
    public float playDurationSec = 3;

    public Picture ghost;
    public MVAtlasLabel playCounterCurrent, playCounterMax;
    public UICostButton costLabel;
    public SceneObject soldOut;

    /// Buttons that are gone while the machine works.
    public SceneObject[] restingParts = [];

    /// Blinks while the machine waits to be played.
    public Picture pressIcon;
    public MVFadeEffect pressFadeEffect = new();

    [NotSaved] public bool isPlaying, isLockClose;
    [NotSaved] public float remainPlayDurationSec;
    [NotSaved] public int shakeCounter;

    protected MVGameObjectPoolRetriver<MVGameObjectPool<UIRouletteBall>> balls = null!;
    protected MVGameObjectPoolRetriver<MVGameObjectPool<UIRouletteOpenBall>> openings = null!;
    protected TQPlayerShopProduct? product;
    protected ProductCostData? productCost;

    /// Won, and not shown yet: the balances on the screen are lower by these.
    protected List<EntityItemActionResult> rewardItems = [];

    readonly Dictionary<SceneObject, Vector3> defaultPosition = [];
    int tq_today_count, tq_ad_viewed;

    public override bool isCloseableFromOutSideClick => !isLockClose && base.isCloseableFromOutSideClick;

    protected static TQRootV2 Root => TQRootV2.Instance;

    protected abstract Style CurrentStyle { get; }

    public override void Init()
    {
        balls = new(new(ballSample, 1, Object));
        openings = new(new(openBallEffectSample, 1, Object));
        foreach (var target in shakeTargets) defaultPosition[target] = target.Position;
    }

    public override void Dispose()
    {
        GiveBack(rewardItems);
        rewardItems = [];
        openings.Retrive();
        balls.Retrive();
        balls.Dispose();
    }

    protected override void Frame()
    {
        pressFadeEffect.Update(App.Clock.Delta);
        if (pressIcon.Enabled) pressIcon.Colour = pressIcon.Colour with { A = pressFadeEffect.alpha };
        foreach (var part in restingParts) part.Active = !isPlaying && !isLockClose;
        if (!isPlaying) return;
        remainPlayDurationSec -= App.Clock.Delta;
        shakeCounter = (shakeCounter + 1) % ShakeEvery;
        if (shakeCounter == 0) Shake(playEffectSound: false);
        if (remainPlayDurationSec <= 0) Open();
    }

    public void OnConfirm()
    {
        if (isPlaying || isLockClose) return;
        if (!costLabel.active)
        {
            Shake(playEffectSound: true);
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "NOT_ENOUGH_TRY_COUNT".GetML());
            return;
        }
        if (productCost?.GetCost() is not { } cost || !CanPlay(cost)) return;
        if (cost.type == TQCostType.Ad && costLabel.RemainAdSec > 0)
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, cost.type.GetNotEnoughMessage(cost.typeValue));
            return;
        }
        // Nobody tells of an advertisement that was closed early: then the machine simply waits on. A second press while the server
        // thinks is the same call, and is not sent.
        pressIcon.Enabled = cost.type == TQCostType.Ad;
        tq_ad_viewed = Root.player.PassInfos.hasSkipAdPass ? 0 : 1;
        Root.purchaseManager!.PurchaseCost(productCost.id, 1, body => Play(body.itemDetails ?? []), _ => Fail(), _ => Fail(), skipGettingEffect: true);
    }

    public override void OnClose()
    {
        openings.Retrive();
        balls.Retrive();
        foreach (var target in shakeTargets) App.Tweens.StopAll(target);
        base.OnClose();
    }

    protected virtual bool CanPlay(TQCost cost) => true;

    /// Everything won has landed, or was passed over.
    protected abstract void Redraw();

    /// Asks the drum's player to touch before the prizes come.
    protected virtual void OnOpenGettingCover(int index, Action getReward) => getReward();

    /// What the machine does while it waits.
    protected void DrawIdle(TQPlayerShopProduct? product)
    {
        (isPlaying, isLockClose, remainPlayDurationSec) = (false, false, 0);
        dialAnim.Speed = 0;
        App.Tweens.StopAll(ghost);
        ghost.Enabled = false;
        balls.Retrive();
        openings.Retrive();

        this.product = product;
        productCost = product?.product as ProductCostData;
        tq_today_count = Math.Max(0, product?.currentCount ?? 0);
        bool isLimited = product is { maxCount: > 0 };
        playCounterCurrent.Draw($"{(isLimited ? product!.currentCount : 0)}");
        playCounterMax.Draw($"{(isLimited ? product!.maxCount : 0)}");
        if (productCost == null) costLabel.Clear();
        else costLabel.Draw(productCost, appendLimitCountLabel: false);
        costLabel.active = productCost != null && (!isLimited || product!.currentCount < product.maxCount);
        if (costLabel.active) FillDrum(productCost!.rewardId);
        soldOut.Active = !costLabel.active;
        pressIcon.Enabled = costLabel.active;
        if (costLabel.active) pressFadeEffect.On();
        else pressFadeEffect.Off();
    }

    protected void Report(List<EntityItemActionResult> won) => TQAppsFlyer.Create(TQAppsFlyerEventName.tq_roulette)
        .Add(TQAppsFlyerEventParams.tq_current_count, tq_today_count + 1).Add(TQAppsFlyerEventParams.tq_ad_viewed, tq_ad_viewed)
        .Add(TQAppsFlyerEventParams.tq_result_item_id, won.FirstOrDefault()?.itemId).Add(TQAppsFlyerEventParams.tq_result_item_count, won.FirstOrDefault()?.amount);

    /// Raises the balances on the screen again.
    internal static void GiveBack(List<EntityItemActionResult> items)
    {
        foreach (var item in items)
            if (IsShown(item)) TQRewardGettingLayer.TreatmentPre(item.itemId, -item.amount);
    }

    static bool IsShown(EntityItemActionResult item) => ItemDataManager.Instance.ContainsObject(item.itemId) && !ItemDataManager.Instance.FindObject(item.itemId).isHidden;

    void Fail() => pressIcon.Enabled = true;

    /// A machine that was closed meanwhile, or plays already, leaves the prizes to the overlay.
    internal void Play(List<EntityItemActionResult> won)
    {
        if (IsGone || isPlaying || isLockClose)
        {
            IRewardGettingLayer.Instance.Show(won, null, useTreatment: true);
            return;
        }
        rewardItems = won;
        foreach (var item in won)
            if (IsShown(item)) TQRewardGettingLayer.TreatmentPre(item.itemId, item.amount);
        pressIcon.Enabled = false;
        isPlaying = true;
        isLockClose = true;
        remainPlayDurationSec = playDurationSec;
        shakeCounter = 0;
        dialAnim.Speed = 1;
        dialAnim.Trigger("Play");
        SoundManager.Instance?.PlayUIEffect(UIEffectType.ROULETTE_PLAY_START);
    }

    /// The won balls leave the drum, and a capsule opens.
    void Open()
    {
        isPlaying = false;
        List<EntityItemActionResult> left = [.. rewardItems];
        foreach (var one in balls.activeItems.ToArray())
        {
            var ball = one.Get<UIRouletteBall>();
            int at = left.FindIndex(item => item.itemId == ball.item?.id && item.amount == ball.amount);
            if (at < 0) continue;
            left.RemoveAt(at);
            balls.Push(one);
        }
        var opening = openings.Pop();
        opening.MoveUnder(openBallEffectSample.Object.Parent);
        opening.Index = openBallEffectSample.Object.Index; // below what waits for a touch
        var won = rewardItems;
        rewardItems = [];
        opening.Get<UIRouletteOpenBall>().Play(CurrentStyle, 0, won, OnOpenGettingCover, _ => Complete());
        Report(won);
    }

    void Complete()
    {
        if (!IsGone) Redraw();
    }
}
