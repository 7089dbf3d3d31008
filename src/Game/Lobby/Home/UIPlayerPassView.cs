/*
 * Shows an icon for each of two passes, and a box of details that a touch opens. Frame waits until
 * the game root is ready, fills the texts once through LookUp, then keeps icons, closing and
 * countdown up to date. Clicked chooses the rows and leaves a flag, on which FixedFrame opens the
 * box. ShowRecommendMultiPass stands apart from this and answers by tooltip, purchase question or
 * toast.
 */
using Morvale.Utils;
using ZP.Game.Common;

/// The passes that the player has. A touch tells what they give.
public sealed class UIPlayerPassView : Component
{
    public SceneObject adPass, multiplayPass, detailContainer;
    public SceneObject adPassDetail;
    public Text adPassDetailTxtName, adPassDetailTxtDesc;
    public SceneObject multiplayPassDetail;
    public Text multiplayPassDetailTxtName, multiplayPassDetailTxtDesc, multiplayPassDetailTimer;

    ItemData? adItem, multiplayItem;
    bool triggerShowDetail, isLookedUp;

    protected override void Created() => detailContainer.Active = adPassDetail.Active = multiplayPassDetail.Active = false;

    protected override void Frame()
    {
        if (App.Only<TQRootV2>() is not { IsInit: true, player: { } player }) return;
        if (!isLookedUp) LookUp();
        var passes = player.passInfos;
        adPass.Active = adItem != null && passes.hasSkipAdPass;
        multiplayPass.Active = multiplayItem != null && passes.hasMultiPass;
        // The box counts as inside, so reading it does not close it; only a touch beyond both it
        // and this object does.
        if (MVTransformUtil.IsTouchedOutside(Object) && MVTransformUtil.IsTouchedOutside(detailContainer)) detailContainer.Active = false;
        // An active icon means hasMultiPass was true just above, which the unchecked Get relies
        // on. Milliseconds become seconds, 90000 giving 90, and a pass that has run out counts as
        // 0.
        if (multiplayPass.Active && detailContainer.Active)
            multiplayPassDetailTimer.Value = "COM164".GetML(MVDateUtil.RemainDayTime(Math.Max(0, passes.Get(PassType.MultiPass)!.GetRemainTimeMilliseconds()) / 1000, shortType: false));
    }

    protected override void FixedFrame()
    {
        if (!triggerShowDetail) return;
        triggerShowDetail = false;
        detailContainer.Active = true;
    }

    protected override void Clicked(Touch touch)
    {
        // Rows are chosen only here, at the touch, whereas Frame renews the icons all the time.
        var passes = TQRootV2.Instance.player.passInfos;
        (adPassDetail.Active, multiplayPassDetail.Active) = (passes.hasSkipAdPass, passes.hasMultiPass);
        triggerShowDetail = true;
    }

    public void ShowRecommendMultiPass()
    {
        var player = TQRootV2.Instance.player;
        if (player.passInfos.hasMultiPass) TQTooltipManager.Instance.Show(Object, "COM200".GetML(), "COM_EXP200".GetML(), 2, true);
        else if (player.shopProducts.FindPassProduct(PassType.MultiPass)?.product is { } product)
            PopupManager.Instance.OpenConfirm("COM200".GetML(), "MULTIPASS_REQ_02".GetML() + "\n" + "COM115".GetML(), () => UIShopRedirector.Get()?.OnWishBuyProduct(product), static () => { });
        else ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "MULTIPASS_REQ_02".GetML());
    }

    void LookUp()
    {
        // Set before the search, so it runs once even when an item is not found. Such an item
        // stays null, and Frame then keeps its icon hidden.
        isLookedUp = true;
        adItem = ItemDataManager.Instance.GetItemData(ITEM_TYPE.PASS, (int)PassType.SkipAd);
        multiplayItem = ItemDataManager.Instance.GetItemData(ITEM_TYPE.PASS, (int)PassType.MultiPass);
        Tell(adItem, adPassDetailTxtName, adPassDetailTxtDesc);
        Tell(multiplayItem, multiplayPassDetailTxtName, multiplayPassDetailTxtDesc);
    }

    static void Tell(ItemData? item, Text name, Text description)
    {
        if (item != null) (name.Value, description.Value) = (item.GetName(), item.GetExplain());
    }
}
