using Morvale.Net;
using Morvale.Utils;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// The day's offers. The shop closes for the last hours of the server's day, and until then the offers can be exchanged.
public sealed class PopupTodaySpecial : PopupItem
{
    const int Day = 86400, Hour = 3600;

    /// Looks that the keeper's eyes have.
    const int Looks = 4;

    public UIShopRowProducts rowProducts;
    public Text txtPolicy;
    public SceneObject resetProductsContainer;
    public UICostButtonV2 btnResetProducts;
    public Picture background;
    public Colour backgroundColorSale = Colour.White;
    public SceneObject timerSaleContainer;
    public Text txtSaleTime;
    public Colour backgroundColorPreparing = new(0.5f, 0.5f, 0.5f);
    public SceneObject timerPreparingContainer;
    public Text txtPreparingTime;
    public ClipPlayer mainCharacterAnimator;

    /// Real seconds between two looks.
    public float eyeAnimationDelaySec = 2;

    Action? onConfirm;
    TQCost costReset = TQCost.Empty;
    int shownSecond = -1;

    static TQRootV2 Root => TQRootV2.Instance;

    public override void Init() => txtPolicy.Value = ShopPolicy.Text;

    public override void Dispose() => onConfirm = null;

    public void Show(Action? onConfirm)
    {
        this.onConfirm = onConfirm;
        Draw();
        DrawTime();
        Run(LookAround());
    }

    protected override void Frame() => DrawTime();

    public void OnBuyComplete() => Draw();

    public void OnConfirm()
    {
        onConfirm?.Invoke();
        OnClose();
    }

    public void OnResetProducts(bool active)
    {
        if (!active)
        {
            PopupManager.Instance.OpenConfirm("COM184".GetML(), "COM185".GetML());
            return;
        }
        PopupManager.Instance.OpenPopup<PopupPayCost>().Show("COM184".GetML(), "COM186".GetML(), costReset, () =>
            Root.serverApiManager.game.ShopProductRotationProductsReset(reply =>
            {
                if (!IsGone) Draw();
            }));
    }

    public override void OnClose()
    {
        Root.player.MainSceneEvent.requiredTodaySpecialShop = false;
        rowProducts.Clear();
        base.OnClose();
    }

    void Draw()
    {
        var player = Root.player;
        player.MainSceneEvent.requiredTodaySpecialShop = false;
        List<UIShopProductData> offers = [];
        foreach (var product in player.ShopProducts.GetProducts().Values)
            if (product.isRotation && ShopProductDataManager.Instance.FindSimilarObject(product.paymentType, product.productId) is { } place)
                offers.Add(new(place.shopId, place.rowNo, place.productNo));
        rowProducts.Draw(offers, OnBuyComplete);

        var resets = player.RotationResetCount;
        costReset = resets.GetCostCurrent();
        btnResetProducts.Draw($"{"COM184".GetML()} ({resets.currentCount}/{resets.limitCount})", costReset);
        btnResetProducts.active = resets.currentCount < resets.limitCount;
    }

    /// Seconds since midnight, as the servers count days.
    static int Now => (int)(MVServerTimeManager.Instance.ServerTimeSec % Day);

    /// Seconds until the shop closes. It is closed at 0.
    internal static int TimeLeft => Math.Max(0, Day - Root.constManager.GetInt("ROTATION_SHOP_SAFE_TIME_HOUR", 24) * Hour - Now);

    void DrawTime()
    {
        int now = Now;
        if (now == shownSecond) return;
        shownSecond = now;
        int left = TimeLeft;
        bool isSale = left > 0;
        rowProducts.Object.Active = timerSaleContainer.Active = resetProductsContainer.Active = isSale;
        timerPreparingContainer.Active = !isSale;
        background.Colour = isSale ? backgroundColorSale : backgroundColorPreparing;
        if (isSale) txtSaleTime.Value = "COM164".GetML(MVDateUtil.RemainHourMinSecTime(left, useChar: false, wideStyle: true));
        else txtPreparingTime.Value = "COM169".GetML(MVDateUtil.RemainHourMinSecTime(Day - now, useChar: false, wideStyle: true));
    }

    IEnumerator<Wait> LookAround()
    {
        while (true)
        {
            mainCharacterAnimator.Trigger($"Eye{Random.Shared.Next(Looks)}");
            yield return Wait.RealSeconds(eyeAnimationDelaySec);
        }
    }
}
