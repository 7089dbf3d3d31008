using TQ.Purchase;
using ZP.Game.Common;

/// Offers one product, and leads to where it is sold.
public sealed class PopupRecommendProduct : PopupItem
{
    public Text txtTitle;
    public SceneObject mainContainer, clipContainer;
    public UIRewardView rewardView;
    public Text txtComment;

    /// Unfolds when the popup opens.
    public SceneObject innerContainer;

    /// Seconds.
    public float openDelaySec = 0.1f, openningSec = 0.6f;

    ITQProduct product = null!;
    TQUIResourceShopThumbResult? shopThumbResult;

    public override bool isCloseableFromOutSideClick => false;

    public void Show(PaymentType paymentType, int productId, string comment)
    {
        product = ShopProducts.Find(paymentType, productId);
        txtTitle.Value = product.ProductName;
        txtComment.Value = comment;
        txtComment.Object.Active = !string.IsNullOrEmpty(comment);
        clipContainer.Active = false;
        rewardView.Clear();
        if (ShopProductDataManager.Instance.FindSimilarObject(paymentType, productId) is not { } place)
        {
            rewardView.Draw(product.RewardId);
            PlayOpen();
            return;
        }
        innerContainer.Active = false;
        TQUIResourceManager.Instance.PopShopThumb(place.resourceThumb, Unfold);
    }

    public void OnConfirm()
    {
        UIShopRedirector.Get()?.OnWishBuyProduct(product);
        OnClose();
    }

    public override void OnClose()
    {
        if (!Object.Active) return;
        rewardView.Clear();
        if (shopThumbResult != null) TQUIResourceManager.Instance.PushShopThumb(shopThumbResult);
        shopThumbResult = null;
        base.OnClose();
    }

    void Unfold(TQUIResourceShopThumbResult result)
    {
        if (IsGone)
        {
            TQUIResourceManager.Instance.PushShopThumb(result);
            return;
        }
        shopThumbResult = result;
        result.thumbClip?.MoveUnder(clipContainer);
        clipContainer.Active = result.thumbClip != null;
        if (result.thumbClip == null) rewardView.Draw(product.RewardId);
        innerContainer.Active = true;
        PlayOpen();
    }

    void PlayOpen()
    {
        var inner = innerContainer.Box!;
        SetBottom(0);
        mainContainer.Box!.RebuildNow();
        SetBottom(-(int)inner.Size.Y);
        App.Tweens.Value(innerContainer, () => inner.Pad.Bottom, SetBottom, 0, openningSec).After(openDelaySec);

        void SetBottom(float value) => inner.Pad = inner.Pad with { Bottom = (int)value };
    }
}
