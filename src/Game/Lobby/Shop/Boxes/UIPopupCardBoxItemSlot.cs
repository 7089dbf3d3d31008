using Morvale.ObjectPooling;
using ZP.Game.Common;

/// One box on a shelf.
public sealed class UIPopupCardBoxItemSlot : Component, IMVGameObjectPoolable
{
    public SceneObject clipContainer;
    public Text txtName;
    public Colour colorNameNormal = Colour.White, colorNameSoldOut = new(128 / 255f, 128 / 255f, 128 / 255f);
    public UIRewardView rewardView;
    public UICostButton costButton;
    public SceneObject soldOut;
    public TQBadgeView badgeView;

    [NotSaved] public UIShopProductData? data;

    Action? onBuyComplete;

    public void Draw(UIShopProductData data, Action? onBuyComplete)
    {
        if (this.data != data) this.data?.RetiriveThumbClip();
        (this.data, this.onBuyComplete) = (data, onBuyComplete);
        bool isSoldOut = data.isSoldOut;
        txtName.Value = data.product?.ProductName ?? "";
        txtName.Colour = isSoldOut ? colorNameSoldOut : colorNameNormal;
        rewardView.Clear();
        data.GetShopThumb(clip =>
        {
            if (clip != null) clip.MoveUnder(clipContainer);
            else if (data.product != null) rewardView.Draw(data.product.RewardId);
        });
        soldOut.Active = isSoldOut;
        if (isSoldOut) soldOut.Find<Text>()!.Value = TQUIUtils.GetSoldOutLabel(data.playerProduct?.resetPeriod ?? 0);
        if (data.product == null) costButton.Clear();
        else
        {
            costButton.Draw(data.product);
            costButton.active = !isSoldOut;
        }
        badgeView.SetValue(TQBadgeType.GETTABLE_CARD_BOX, TQPlayerShopProduct.ConvertKey(data.shopProduct.paymentType, data.shopProduct.productId));
        badgeView.active = data.playerProduct is { IsPayable: true }; // a mark that leads to "not enough" would be a lie
    }

    public void Clear()
    {
        data?.RetiriveThumbClip();
        (data, onBuyComplete) = (null, null);
        rewardView.Clear();
        costButton.Clear();
        soldOut.Active = badgeView.active = false;
    }

    /// Where the odds must be told, the question before the purchase leads to them.
    public void OnBuy()
    {
        bool hasBox = RewardDataManager.Instance.ContainItemData(data?.product?.RewardId ?? 0, ITEM_TYPE.SKILL_CARD_BOX, out var box);
        data?.Buy(onBuyComplete, hasBox && TellsOdds() ? (_, _) => PopupManager.Instance.OpenPopup<PopupCardBoxProb>().Show(box!.id) : null);
    }

    public void OnProbPopup()
    {
        if (RewardDataManager.Instance.FindObjects(data?.product?.RewardId ?? 0)?.GetValueOrDefault(1) is { } first)
            PopupManager.Instance.OpenPopup<PopupCardBoxProb>().Show(first.itemId);
    }

    public void OnCreated() { }
    public void OnPop() { }
    public void OnPush() => Clear();
    public void OnDispose() => Clear();

    bool TellsOdds() => costButton.costType switch
    {
        TQCostType.Ad => Tells("DISPLAY_CARD_BOX_PROB_AD_YN"),
        TQCostType.Free => Tells("DISPLAY_CARD_BOX_PROB_FREE_YN"),
        _ => true
    };

    static bool Tells(string constant) => TQRootV2.Instance.constManager.GetString(constant) == "Y";
}
