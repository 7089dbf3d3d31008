using TQ.Purchase;
using ZP.Game.Common;
using ResetPeriod = TQ.ServerApis.Responses.Entities.EntityShopProduct.ResetPeriod;

/// Asks before something is bought: what it is, what is in it, how often it can be had, what it costs.
public sealed class PopupBuyProduct : PopupItem
{
    public Text txtTitle;
    public SceneObject btnInfo;

    /// Holds the picture.
    public SceneObject middle, clipContainer;

    public UIRewardView rewardView;
    public UICardBoxInfoView cardBoxInfoView;
    public SceneObject resetPeriodContainer;
    public Text txtResetPeriod, txtConfirm, txtComment;
    public UICostButton costButton;
    public Button btnCancel;

    PaymentType paymentType;
    int productId;
    Action? onConfirm;
    Action<PaymentType, int>? onInfo;
    Func<bool>? validator;
    TQUIResourceShopThumbResult? shopThumbResult;
    ResetPeriod resetPeriod;

    /// A purchase is on its way.
    bool isLockClose;

    public override bool isCloseableFromOutSideClick => !isLockClose && base.isCloseableFromOutSideClick;

    public override void Init() => cardBoxInfoView.Init();

    public override void Dispose() => onConfirm = null;

    /// From its shelf. Whoever led the keys there has chosen it a moment ago, and begins at yes.
    public void Show(ShopProductData shopProduct, Action? onConfirm = null, Action<PaymentType, int>? onInfo = null, Func<bool>? validator = null)
    {
        Show(shopProduct.paymentType, shopProduct.productId, onConfirm, onInfo, validator);
        if (App.Focus.IsChosen) (btnCancel.IsMain, costButton.Object.Get<Button>().IsMain) = (false, true);
    }

    /// OnConfirm runs after the purchase. The validator may still stop it.
    public void Show(PaymentType paymentType, int productId, Action? onConfirm = null, Action<PaymentType, int>? onInfo = null, Func<bool>? validator = null)
    {
        isLockClose = false;
        (this.paymentType, this.productId) = (paymentType, productId);
        (this.onConfirm, this.onInfo, this.validator) = (onConfirm, onInfo, validator);
        var product = ShopProducts.Find(paymentType, productId);
        txtTitle.Value = product.ProductName;
        btnInfo.Active = onInfo != null;
        middle.Active = false;
        DrawContent(product);
        DrawLimit(TQRootV2.Instance.player.ShopProducts.GetProduct(paymentType, productId));
        var price = (product as ProductCostData)?.GetCost().type;
        txtConfirm.Value = price == TQCostType.Free ? "" // the price says it
            : (price != TQCostType.Ad ? "COM65" : TQRootV2.Instance.player.PassInfos.hasSkipAdPass ? "COM35" : "COM180").GetML();
        txtComment.Value = product.ProductComment;
        costButton.Draw(product);
        costButton.GiveWayTo(btnCancel);
        if (ShopProductDataManager.Instance.FindSimilarObject(paymentType, productId) is { } place) LoadThumb(place.resourceThumb);
    }

    /// The price has seen to it that the player can pay.
    public void OnConfirm()
    {
        if (isLockClose) return;
        if (validator?.Invoke() == false) return;
        // Nobody tells of an advertisement that was closed early.
        isLockClose = costButton.costType != TQCostType.Ad || TQRootV2.Instance.player.PassInfos.hasSkipAdPass;
        var (bought, scene) = (onConfirm, App.Scene);
        var purchases = TQRootV2.Instance.purchaseManager!;
        if (paymentType == PaymentType.Cost) purchases.PurchaseCost(productId, 1, _ => Complete(), _ => isLockClose = false, _ => isLockClose = false, skipGettingEffect: false);
        else purchases.PurchaseInapp(productId, Complete, () => isLockClose = false);

        // Whoever said "no" meanwhile has bought it all the same, and must see so; but not in another scene.
        void Complete()
        {
            if (App.Scene == scene) bought?.Invoke();
            if (!IsGone) OnClose();
        }
    }

    public void OnInfo() => onInfo?.Invoke(paymentType, productId);

    public void OnResetPeriodTip() =>
        PopupManager.Instance.OpenConfirm(TQUIUtils.GetResetPeriodLabel(resetPeriod), TQUIUtils.GetResetPeriodTipMessage(resetPeriod));

    /// Not while its picture is still on its way.
    public override void OnClose()
    {
        if (!Object.Active) return;
        rewardView.Clear();
        if (shopThumbResult != null) TQUIResourceManager.Instance.PushShopThumb(shopThumbResult);
        shopThumbResult = null;
        base.OnClose();
    }

    void DrawContent(ITQProduct product)
    {
        if (RewardDataManager.Instance.ContainItemData(product.RewardId, ITEM_TYPE.SKILL_CARD_BOX, out var box))
        {
            cardBoxInfoView.Show(box);
            rewardView.Clear();
            return;
        }
        cardBoxInfoView.Hide();
        rewardView.Draw(product.RewardId);
    }

    void DrawLimit(TQPlayerShopProduct? state)
    {
        resetPeriod = state?.resetPeriod ?? 0;
        string label = TQUIUtils.GetResetPeriodLabel(resetPeriod);
        resetPeriodContainer.Active = label != "";
        if (label != "") txtResetPeriod.Value = $"{label} ({state!.currentCount}/{state.maxCount})";
    }

    void LoadThumb(string resourceThumb)
    {
        Object.Active = false;
        TQUIResourceManager.Instance.PopShopThumb(resourceThumb, result =>
        {
            if (IsGone)
            {
                TQUIResourceManager.Instance.PushShopThumb(result);
                return;
            }
            shopThumbResult = result;
            result.thumbClip?.MoveUnder(clipContainer);
            middle.Active = result.thumbClip != null;
            Object.Active = true;
        });
    }
}

static class ShopProducts
{
    /// Of the table of its kind of payment.
    internal static ITQProduct Find(PaymentType paymentType, int productId) =>
        paymentType == PaymentType.InApp ? ProductInappDataManager.Instance.FindObject(productId) : ProductCostDataManager.Instance.FindObject(productId);
}
