/// The shelves that open with the nights: a box for everybody and a better one on each.
public sealed class PopupCardBoxShop : BasePopupCardBoxShop
{
    const string NightsWon = "CAMPAIGN_COMPLETE_VICTORY_MAX_ID";

    public Button btnClose;

    protected override int[] SHOP_IDS => [TQPlayerShopProducts.SHOP_ID_BOX_PASS];

    public override void Show(Action? onClose)
    {
        TQRootV2.Instance.player.MainSceneEvent.isViewedBoxPass = true;
        base.Show(onClose);
        // A box that he can have may lie below shelves that he has emptied.
        int first = list.GetDatas()?.FindIndex(HasBoxForHim) ?? -1;
        if (first >= 0) list.BringIntoView(first);
    }

    static bool HasBoxForHim(object row) => row is UIPopupCardBoxItemData shelf && (shelf.IsForHim(shelf.boxBasic) || shelf.IsForHim(shelf.boxPremium));

    protected override List<object> CreateShopItems(Action onBuyComplete)
    {
        var header = new UIPopupCardBoxItemData(UIPopupCardBoxItemData.Style.Header);
        List<object> rows = [header];
        HasEventBox = false;
        int shop = TQPlayerShopProducts.SHOP_ID_BOX_PASS;
        foreach (var (row, _) in ShopProductDataManager.Instance.FindObjects(shop) ?? [])
        {
            var (basic, premium) = (new UIShopProductData(shop, row, 1), new UIShopProductData(shop, row, 2));
            if (premium.playerProduct is { Origin.limitTime: not null } passing)
            {
                if (!passing.IsInTime) continue;
                header.eventBasicBoxData = basic;
                header.eventPremiumBoxData = premium;
                HasEventBox = true;
            }
            rows.Add(new UIPopupCardBoxItemData(UIPopupCardBoxItemData.Style.Slots)
            {
                campaignId = basic.playerProduct is { limitAlwaysActionRecordId: NightsWon } state ? (int)state.limitAlwaysActionRecordValue : -1,
                boxBasic = basic, boxPremium = premium, onBuyComplete = onBuyComplete
            });
        }
        btnClose.IsMain = !rows.Exists(HasBoxForHim); // else keys begin at that box
        return rows;
    }
}

/// The shelves for those who are on call.
public sealed class PopupChallengeCardBoxShop : BasePopupCardBoxShop
{
    protected override int[] SHOP_IDS => TQRootV2.Instance.constManager.GetIntArray("SHOP_ID_ON_CHALLENGESHOP", '|');

    protected override List<object> CreateShopItems(Action onBuyComplete)
    {
        List<object> rows = [new UIChallengeBoxListData(UIChallengeBoxListData.Style.Header, 0, [], onBuyComplete)];
        foreach (int shop in SHOP_IDS)
            foreach (var (row, places) in ShopProductDataManager.Instance.FindObjects(shop) ?? [])
                rows.Add(new UIChallengeBoxListData(UIChallengeBoxListData.Style.Slots, shop, PlacesOf(shop, row, places.Keys), onBuyComplete));
        return rows;
    }
}
