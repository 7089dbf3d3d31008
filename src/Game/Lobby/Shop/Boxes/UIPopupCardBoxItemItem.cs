using Morvale.Net;
using Morvale.UI;
using Morvale.Utils;

/// A shelf with its two boxes, or what stands above all shelves.
public sealed class UIPopupCardBoxItemData(UIPopupCardBoxItemData.Style style)
{
    public enum Style { Header = 1, Slots = 2 }

    public readonly Style style = style;

    /// The night that opens it, or -1.
    public int campaignId = -1;

    public UIShopProductData? boxBasic, boxPremium;
    public Action? onBuyComplete;

    /// Of the header: those that are there for a while.
    public UIShopProductData? eventBasicBoxData, eventPremiumBoxData;

    public bool isLock => TQRootV2.Instance.player.CurrentCampaign.maxCampaignId < campaignId;

    /// He can have the box now.
    public bool IsForHim(UIShopProductData? box) => !isLock && box?.playerProduct is { IsBuyAvailible: true, IsPayable: true };
}

public sealed class UIPopupCardBoxItemItem : MVListItem
{
    const int BestTier = 4;

    public SceneObject header;
    public UISkillCard skillCard1, skillCard2;
    public SceneObject decoObject, eventObject;
    public Text eventTimeText;
    public SceneObject slots, lockCover;
    public UIPopupCardBoxItemSlot slotBasic, slotPremium;
    public Group campaignDay;
    public MVAtlasLabel txtCampaignDay;
    public float campaignDayDimdAlpha = 0.75f;

    [NotSaved] public int requiredCampaignDay;

    UIPopupCardBoxItemData Data => (UIPopupCardBoxItemData)_data!;

    /// Server time in milliseconds at which its boxes leave, or 0.
    long EndTime => (_data as UIPopupCardBoxItemData)?.boxPremium?.playerProduct?.Origin.limitTime?.endTime ?? 0;

    bool IsOver => EndTime > 0 && MVServerTimeManager.Instance.ServerTimeMilliseconds > EndTime;

    protected override void Frame()
    {
        if (slots.Active && IsOver) ClearItem();
    }

    public override void DrawItem(bool selected)
    {
        eventObject.Active = false;
        if (IsOver)
        {
            ClearItem();
            return;
        }
        if (EndTime > 0)
        {
            var end = DateTime.UnixEpoch.AddMilliseconds(EndTime);
            eventObject.Active = true;
            eventTimeText.Value = "COM217".GetML($"{end.Year}", MVDateUtil.MonthToString(end), $"{end.Day}");
        }
        bool isHeader = Data.style == UIPopupCardBoxItemData.Style.Header;
        (header.Active, slots.Active) = (isHeader, !isHeader);
        if (isHeader) DrawHeader();
        else DrawSlots();
    }

    public override void ClearItem()
    {
        header.Active = slots.Active = lockCover.Active = eventObject.Active = false;
        slotBasic.Clear();
        slotPremium.Clear();
    }

    /// The cover of a shelf that is still shut says what opens it.
    public void OnDimd() => ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "COM138".GetML($"{requiredCampaignDay}"));

    void DrawSlots()
    {
        var data = Data;
        requiredCampaignDay = CampaignDataManager.Instance.ContainsObject(data.campaignId) ? CampaignDataManager.Instance.FindObject(data.campaignId).stageNo : 0;
        txtCampaignDay.Draw($"{requiredCampaignDay}");
        lockCover.Active = data.isLock;
        campaignDay.Object.Active = requiredCampaignDay > 0;
        campaignDay.Alpha = data.isLock ? campaignDayDimdAlpha : 1;
        slotBasic.Draw(data.boxBasic!, data.onBuyComplete);
        slotPremium.Draw(data.boxPremium!, data.onBuyComplete);
        foreach (var slot in (UIPopupCardBoxItemSlot[])[slotBasic, slotPremium]) slot.costButton.Object.Own<Button>()?.IsMain = data.IsForHim(slot.data);
    }

    /// The best cards that the boxes of the event may hold.
    void DrawHeader()
    {
        lockCover.Active = false;
        skillCard1.Clear();
        skillCard2.Clear();
        decoObject.Active = Data.eventBasicBoxData != null;
        if (Data.eventBasicBoxData?.product is not { } product || !RewardDataManager.Instance.ContainItemData(product.RewardId, ITEM_TYPE.SKILL_CARD_BOX, out var item)) return;
        var best = SkillCardPackDataManager.Instance.GetTierDatas(SkillCardBoxDataManager.Instance.FindObject(item.itemTypeValue).cardPackId, BestTier);
        if (best is { Count: > 0 }) skillCard1.Draw(best[0]);
        if (best is { Count: > 1 }) skillCard2.Draw(best[1]);
    }
}
