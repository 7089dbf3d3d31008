using Morvale.UI;
using ZP.Game.Common;

/// The capsule machine. Whoever has saved enough of the golden coins finds it golden, with better prizes.
public sealed class PopupCapsuleMachine : RoulettePopup
{
    public enum Style { NORMAL = 1, GOLD = 2 }

    const string NormalProduct = "MULTI_CAPSULEMACHINE_PRODUCT_ID", GoldProduct = "MULTI_CAPSULEMACHINE_GOLD_PRODUCT_ID";

    /// Heights of the panel that counts golden coins: seen, and gone. Seconds in between.
    const float PanelSeen = 174, PanelGone = 1000, PanelTime = 0.4f;

    /// Below it the golden flash is over.
    const float Faint = 0.01f;

    public SceneObject skipButtonObject;
    public UICurrency currency;
    public SceneObject playCounter, costLabelContainer;

    /// Waits for a touch before golden prizes come.
    public SceneObject gettingCover;

    public ScreenEffect goldGachaponApearVolume;

    /// Part of the flash that goes in each frame.
    public float goldGachaponApearVolumeSpeed = 0.18f;

    public SceneObject specialPanel;
    public MVAtlasLabel txtRemainCountForGold;

    [NotSaved] public Style currentStyle = Style.NORMAL;

    Action? onGetRewardDelegator;

    protected override Style CurrentStyle => currentStyle;

    /// What the player still lacks for the golden machine. Without such a product there is no end to it.
    public int RemainCountForGold => Find(GoldProduct)?.product is ProductCostData gold && gold.GetCost() is var cost
        ? (int)Math.Max(0, cost.amount - Root.player.Inventory.GetCount(cost.typeValue)) : int.MaxValue;

    public override void Init()
    {
        base.Init();
        skipButtonObject.Active = false;
    }

    public void Show(bool markingViewedPopup) => Show(RemainCountForGold == 0 ? Style.GOLD : Style.NORMAL, markingViewedPopup);

    public void Show(Style style, bool markingViewedPopup)
    {
        if (markingViewedPopup) Root.player.MainSceneEvent.isViewedRoulettePopup = true;
        currentStyle = style;
        gettingCover.Active = false;
        onGetRewardDelegator = null;
        Wear(style);
        DrawIdle(Find(style == Style.GOLD ? GoldProduct : NormalProduct));
        playCounter.Active = product is null or { maxCount: > 0 };
        DrawCurrency();
    }

    protected override void Frame()
    {
        base.Frame();
        skipButtonObject.Active = isPlaying && currentStyle == Style.NORMAL;
        if (!goldGachaponApearVolume.Enabled) return;
        if (goldGachaponApearVolume.Weight < Faint) goldGachaponApearVolume.Enabled = false;
        else goldGachaponApearVolume.Weight *= 1 - goldGachaponApearVolumeSpeed;
    }

    /// The prizes at once.
    public void OnClickSkip()
    {
        if (!isPlaying || currentStyle != Style.NORMAL) return;
        var won = rewardItems;
        rewardItems = [];
        dialAnim.Reset();
        dialAnim.Trigger("Play");
        Report(won);
        Redraw();
        IRewardGettingLayer.Instance.Show(won, null, useTreatment: false);
    }

    public void OnProb()
    {
        if (RewardDataManager.Instance.FindObjects(productCost?.rewardId ?? 0)?.GetValueOrDefault(1) is { } first)
            PopupManager.Instance.OpenPopup<PopupRandomBoxProb>().Show(first.itemId);
    }

    public void OnHelpGoldCapsule() => PopupManager.Instance.OpenPopup<PopupContentNotice>().Show("COM67",
        [new("SPECIAL_DRAW_HELP_TITLE".GetML(), ["SPECIAL_DRAW_HELP01".GetML(), "SPECIAL_DRAW_HELP02".GetML(), "SPECIAL_DRAW_HELP03".GetML()])]);

    public void OnTouchGettingCover()
    {
        gettingCover.Active = false;
        var get = onGetRewardDelegator;
        onGetRewardDelegator = null;
        get?.Invoke();
    }

    /// Not before the prizes are the player's.
    public override void OnClose()
    {
        if (!isPlaying && !isLockClose) base.OnClose();
    }

    protected override bool CanPlay(TQCost cost)
    {
        if (Root.player.HasCost(cost)) return true;
        ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, cost.type.GetNotEnoughMessage(cost.typeValue));
        return false;
    }

    protected override void OnOpenGettingCover(int index, Action getReward)
    {
        onGetRewardDelegator = getReward;
        gettingCover.Active = true;
    }

    protected override void Redraw()
    {
        Show(markingViewedPopup: false);
        if (currentStyle == Style.NORMAL && soldOut.Active) ShowGhost();
    }

    static TQPlayerShopProduct? Find(string constant) => Root.player.ShopProducts.GetProduct(PaymentType.Cost, Root.constManager.GetInt(constant, 0));

    void DrawCurrency()
    {
        var cost = productCost?.GetCost();
        currency.Object.Active = cost != null && cost.type.GetInventoryItemData(cost.typeValue) is not { isHidden: true };
        if (!currency.Object.Active) return;
        currency.DrawWithCostInfo(cost!.type, cost.typeValue);
        currency.SyncCostValue();
    }

    void Wear(Style style)
    {
        bool isGold = style == Style.GOLD;
        foreach (var skin in Object.All<UICapsuleMachineSkin>(inactiveToo: true)) skin.Swap(style);
        costLabelContainer.Active = !isGold;
        int missing = RemainCountForGold;
        txtRemainCountForGold.Draw($"{missing}");
        App.Tweens.StopAll(specialPanel);
        specialPanel.Active = missing != int.MaxValue;
        SoundManager.Instance?.PlayUIEffect(isGold ? UIEffectType.CAPSULEMACHINE_GOLD : UIEffectType.CAPSULEMACHINE_NORMAL);
        var slide = App.Tweens.MoveY(specialPanel, isGold ? PanelGone : PanelSeen, PanelTime).By(Ease.InOutSine);
        if (isGold) slide.Then(() => specialPanel.Active = false);
        (goldGachaponApearVolume.Enabled, goldGachaponApearVolume.Weight) = (isGold, isGold ? 1 : 0);
    }
}
