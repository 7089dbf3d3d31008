using Morvale.ObjectPooling;
using Morvale.Utils;
using ZP.Game.Common;

/// One thing on a shelf of the shop.
public abstract class UIShopProduct : Component, IMVGameObjectPoolable
{
    public SceneObject mainContainer;

    /// Room that a sale's clock leaves below the rest, against its height.
    public int limitFlashTimeContainerHideOffset = -4;

    public SceneObject limitFlashTimeContainer;
    public Text txtLimitFlashTime;

    /// Of the last half hour.
    public Colour limitFlashTimeFocusColor = new(1, 0, 0);

    public SceneObject clipContainer;
    public UIRewardView rewardView;
    public UICostButton costButton;
    public SceneObject timeOut, soldOut, stickerBest;
    public TQBadgeView? badgeView;

    [NotSaved] public UIShopProductData? data;

    Action? _onBuyComplete;
    Vector2 _keepSizeDelta;
    int shownSeconds = int.MinValue;

    public abstract ShopProductData.DisplayType displayType { get; }

    protected override void Frame()
    {
        if (data?.playerProduct is { IsFlashSaleProduct: true }) DrawFlashTime();
    }

    public virtual void Draw(UIShopProductData data, Action? onBuyComplete)
    {
        Clear();
        (this.data, _onBuyComplete) = (data, onBuyComplete);
        DrawShopItems();
        if (data.product != null) costButton.Draw(data.product);
        stickerBest.Active = data.shopProduct.sticker == ShopProductData.Sticker.Best;
        soldOut.Active = data.playerProduct is { isLimitedCount: true, IsSoldOut: true };
        if (soldOut.Active) soldOut.Find<Text>()!.Value = TQUIUtils.GetSoldOutLabel(data.playerProduct?.resetPeriod ?? 0);
        if (badgeView != null && data.playerProduct != null)
        {
            badgeView.SetValue(TQBadgeType.NEW_SHOP_PRODUCT, data.playerProduct.key);
            badgeView.active = true;
        }
        DrawFlashSale(data.playerProduct is { IsFlashSaleProduct: true });
    }

    /// The picture, and beside it what the product brings.
    protected virtual void DrawShopItems()
    {
        DrawThumb(null);
        DrawRewards();
    }

    public virtual void Clear()
    {
        data?.RetiriveThumbClip();
        rewardView.Clear();
        costButton.Clear();
        soldOut.Active = timeOut.Active = stickerBest.Active = false;
        badgeView?.active = false;
    }

    public void OnBuy() => data?.Buy(_onBuyComplete, null);

    public virtual void OnCreated() => _keepSizeDelta = Object.Box!.SizeDelta;

    public virtual void OnPop() => Object.Box!.SizeDelta = _keepSizeDelta;

    public virtual void OnPush()
    {
        Clear();
        (data, _onBuyComplete) = (null, null);
    }

    public virtual void OnDispose() { }

    /// Where there is room for one of them: what the product brings stands in for a missing picture.
    protected void DrawThumbOrRewards()
    {
        rewardView.Clear();
        DrawThumb(DrawRewards);
    }

    void DrawThumb(Action? withoutThumb) => data!.GetShopThumb(clip =>
    {
        if (clip == null) withoutThumb?.Invoke();
        else clip.MoveUnder(clipContainer);
    });

    void DrawRewards()
    {
        if (data?.product is { } product) rewardView.Draw(product.RewardId);
    }

    /// How often the player may buy it in each period.
    protected void DrawLimit(SceneObject resetPeriod, Text txtResetPeriod)
    {
        string label = data!.playerProduct is { } product ? TQUIUtils.GetResetPeriodLabel(product.resetPeriod) : "";
        resetPeriod.Active = label != "";
        if (label != "") txtResetPeriod.Value = $"{label} ({data.playerProduct!.currentCount}/{data.playerProduct.maxCount})";
    }

    void DrawFlashSale(bool isSale)
    {
        limitFlashTimeContainer.Active = isSale;
        shownSeconds = int.MinValue;
        float room = 0;
        if (isSale)
        {
            DrawFlashTime();
            limitFlashTimeContainer.Box!.RebuildNow();
            room = limitFlashTimeContainerHideOffset + (int)limitFlashTimeContainer.Box.Size.Y;
        }
        else timeOut.Active = false;
        var main = mainContainer.Box!;
        main.Pad = main.Pad with { Bottom = room };
    }

    void DrawFlashTime()
    {
        var product = data!.playerProduct!;
        int left = product.FlashValidRemainTimeSec;
        if (left == shownSeconds) return;
        shownSeconds = left;
        if (left <= 0)
        {
            txtLimitFlashTime.Value = "COM166".GetML();
            timeOut.Active = !product.IsSoldOut;
            return;
        }
        string time = MVDateUtil.RemainHourMinSecTime(left, useChar: false, wideStyle: true);
        if (product.IsFlashIsWarningTime) time = $"<color=#{Hex(limitFlashTimeFocusColor)}>{time}</color>";
        txtLimitFlashTime.Value = "COM163".GetML(time);
    }

    static string Hex(Colour colour) => $"{(int)(colour.R * 255 + 0.5f):X2}{(int)(colour.G * 255 + 0.5f):X2}{(int)(colour.B * 255 + 0.5f):X2}";
}
