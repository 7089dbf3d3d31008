using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

public sealed class ShopTests : ShopStage
{
    [Fact]
    public void ShopsStandInTheirOrderAndLeadToWhatIsMissing()
    {
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, Hearts), Place(3, 2, 1, Box), Place(3, 1, 1, Bundle), Place(3, 1, 2, Golden));
        ShopRedirectDataManager.Instance.Fill(new ShopRedirectJsonData { costType = (int)TQCostType.Stamina, costTypeValue = -1, shopId = 1 });
        foreach (int product in (int[])[Hearts, Box, Bundle]) Owner.ShopProducts.Upsert(Offer(product));
        var tab = Open<UILayerMainContentShopV2>("tab-shop");
        tab.Show();
        Assert.Equal(["THREE", "5", "2", "ONE", "1"], tab.addedShopRows.Select(static row => row is UIShopRowTitle title ? title.txtTitle.Value
            : string.Join(' ', ((UIShopRowProducts)row).productItems.Select(static cell => cell.data!.shopProduct.productId))));
        Assert.False(tab.labelEmpty.Active);

        tab.SetShopByProduct(ProductCostDataManager.Instance.FindObject(Hearts));
        Assert.Equal("PRODUCT1", ((PopupBuyProduct)Popups.popupItems[^1]).txtTitle.Value);
        tab.Hide();
        Assert.Empty(tab.addedShopRows);
    }

    [Fact]
    public void WhatIsNewOnAShelfIsMarked()
    {
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, Hearts), Place(1, 1, 2, Bundle));
        foreach (int product in (int[])[Hearts, Bundle]) Owner.ShopProducts.Upsert(Offer(product));
        Owner.ShopProducts.GetProduct(PaymentType.Cost, Bundle)!.isNew = true;
        var tab = Open<UILayerMainContentShopV2>("tab-shop");
        tab.Show();
        hub.Screen.Wait(0.1);
        Assert.Equal([false, true], ((UIShopRowProducts)tab.addedShopRows[1]).productItems.Select(static cell => cell.badgeView!.Object.Children.Any(static mark => mark.Active)));
    }

    /// Banner 1 is sold out; 2 is an ordinary place; 3 is a banner.
    [Theory]
    [InlineData(1, 2, 3), InlineData(3, 2, 1), InlineData(2, 1, 3), InlineData(3, 1, 2)]
    public void BannersThatAreSoldOutComeLast(int first, int second, int third)
    {
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, 1, displayType: 2), Place(1, 1, 2, 2), Place(1, 1, 3, 3, displayType: 2));
        Owner.ShopProducts.Upsert(Offer(1, limit: 1, bought: 1));
        List<UIShopProductData> row = [new(1, 1, first), new(1, 1, second), new(1, 1, third)];
        row.Sort();
        Assert.Equal([2, 3, 1], row.Select(static place => place.shopProduct.productNo));
    }

    [Fact]
    public void WhatIsSoldOutSaysSoAndOpensNoPurchase()
    {
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, Hearts));
        Owner.ShopProducts.Upsert(Offer(Hearts, limit: 2, bought: 2));
        new UIShopProductData(1, 1, 1).Buy(null, null);
        Assert.Equal("COM139", Assert.IsType<PopupConfirm>(Popups.popupItems[^1]).txtContent.Value);
    }

    sealed class Guide : Component
    {
        public TQCostType wished;

        public void OnWish(TQCostType type, int value) => wished = type;
    }

    [Fact]
    public void APriceThatIsTooHighLeadsToWhereTheRestIsSold()
    {
        var guide = new SceneObject("guide").Add<Guide>();
        guide.Object.Add<UIShopRedirector>().onWishBuyCost.Bind(new(guide, typeof(Guide).GetMethod(nameof(Guide.OnWish))!));
        ShopRedirectDataManager.Instance.Fill(new ShopRedirectJsonData { costType = (int)TQCostType.Chip, costTypeValue = -1, shopId = 1 });
        Owner.Currency.Set(Owner, new() { chip = 9 });
        var popup = Popups.OpenPopup<PopupBuyProduct>();
        popup.Show(PaymentType.Cost, Hearts);
        hub.Screen.Wait(0.5);
        hub.Screen.Click(popup.costButton.Object);
        var question = Assert.IsType<PopupConfirm>(Popups.popupItems[^1]);
        hub.Screen.Wait(0.5);
        hub.Screen.Click(question.btnConfirm.Object);
        Assert.Equal((TQCostType.Chip, ""), (guide.wished, Asked));
    }

    /// Whoever led the keys to a price means it, but once: Enter pressed again and again chooses nothing.
    [Fact]
    public void KeysBeginAtYesWhereTheyWereLedToThePrice()
    {
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, Hearts), Place(1, 1, 2, Bundle));
        foreach (int product in (int[])[Hearts, Bundle]) Owner.ShopProducts.Upsert(Offer(product));
        Open<UILayerMainContentShopV2>("tab-shop").Show();
        hub.Screen.Wait(0.5);
        var asked = new List<bool>();
        foreach (var key in (Key[])[Key.Tab, Key.Right, Key.Enter, Key.Escape, Key.Enter])
        {
            hub.App.Keys.Tap(key);
            hub.Screen.Wait(0.5);
            if (Popups.popupItems is [PopupBuyProduct question]) asked.Add(question.costButton.Object.Own<Button>()!.IsMain && !question.btnCancel.IsMain);
        }
        Assert.Equal([true, false], asked);
    }

    [Fact]
    public void ARefusedPurchaseCanBeTriedAgain()
    {
        int bought = 0;
        bool allowed = false;
        Popups.OpenPopup<PopupBuyProduct>().Show(PaymentType.Cost, Hearts, () => bought++, null, () => allowed);
        var popup = (PopupBuyProduct)Popups.popupItems[^1];
        popup.OnConfirm();
        Assert.True(popup.isCloseableFromOutSideClick);
        allowed = true;
        Refuse();
        popup.OnConfirm();
        popup.OnConfirm(); // it is on its way: the price is paid once
        Assert.False(popup.isCloseableFromOutSideClick);
        Until(() => popup.isCloseableFromOutSideClick);
        Assert.Equal((0, "shop/purchase/cost"), (bought, Asked));
        Sell(90, new EntityItemActionResult { itemId = HeartItem, amount = 5 });
        popup.OnConfirm();
        Until(() => bought == 1);
        Assert.DoesNotContain(popup, Popups.popupItems);
    }

    [Fact]
    public void WhoSaysNoTooLateSeesWhatHeBought()
    {
        int bought = 0;
        var popup = Popups.OpenPopup<PopupBuyProduct>();
        popup.Show(PaymentType.Cost, Hearts, () => bought++);
        Sell(90, new EntityItemActionResult { itemId = HeartItem, amount = 5 });
        popup.OnConfirm();
        popup.OnCancel();
        Assert.Empty(Popups.popupItems);
        Until(() => bought == 1);
    }

    [Fact]
    public void WhatWasOnSaleLeavesTheStall()
    {
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, Hearts), Place(1, 1, 2, Box));
        Owner.ShopProducts.Upsert(Sale(Hearts));
        Owner.ShopProducts.Upsert(Sale(Box));
        var popup = Popups.OpenPopup<PopupEventShop>();
        popup.Show(null);
        hub.Screen.Wait(0.3);
        var row = popup.Object.All<UITodaySpecialShopItem>().First(static one => one.GetData() != null);
        Owner.ShopProducts.Upsert(Offer(Hearts, limit: 1, bought: 1));
        row.OnBuyComplete();
        Assert.Single(popup.productList.GetDatas()!);

        static TQ.ServerApis.Responses.Entities.EntityShopProduct Sale(int product)
        {
            var offer = Offer(product);
            offer.limitAlwaysActionRecord = new() { isFlashSale = true, isConditionSatisfied = true, flashSaleStatus = TQ.ServerApis.Responses.Entities.EntityShopProduct.FlashSaleStatus.Sale, flashSaleEndTime = Now * 2 };
            return offer;
        }
    }

    [Fact]
    public void MoneyIsNeverTaken()
    {
        ProductInappDataManager.Instance.Fill(new ProductInappJsonData { id = 1, rewardId = Hearts, priceUsd = "US$ 5" });
        var popup = Popups.OpenPopup<PopupBuyProduct>();
        popup.Show(PaymentType.InApp, 1, static () => Assert.Fail("Nothing was bought."));
        Assert.Equal("COM72", popup.costButton.costValue.Value);
        popup.OnConfirm();
        Assert.Equal((true, ""), (popup.isCloseableFromOutSideClick, Asked));
    }

    [Theory]
    [InlineData(22, 59, 59, true, "COM164"), InlineData(23, 0, 0, false, "COM169")]
    public void TheTrayIsPutAwayBeforeMidnight(int hour, int minute, int second, bool isOpen, string text)
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "ROTATION_SHOP_SAFE_TIME_HOUR", Value = "1" }, new() { Key = "DAILY_ROTATION_SHOP_RESET_COST_IDS", Value = "1" }]);
        Morvale.Net.MVServerTimeManager.Instance.DeviceTime = () => 86400 * 300 + hour * 3600 + minute * 60 + second;
        var popup = Popups.OpenPopup<PopupTodaySpecial>();
        popup.Show(null);
        Assert.Equal((isOpen, !isOpen, isOpen), (popup.rowProducts.Object.Active, popup.timerPreparingContainer.Active, popup.resetProductsContainer.Active));
        Assert.Equal(text, (isOpen ? popup.txtSaleTime : popup.txtPreparingTime).Value);
        popup.OnResetProducts(active: false);
        Assert.Equal("COM185", ((PopupConfirm)Popups.popupItems[^1]).txtContent.Value);
    }

    [Theory]
    [InlineData("2|1005", true, PaymentType.Cost, 1005), InlineData("2", false, PaymentType.None, -1), InlineData("two|5", false, PaymentType.None, -1)]
    public void AConstantNamesAProduct(string text, bool expected, PaymentType payment, int product)
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "SHORTCUT", Value = text }]);
        Assert.Equal((expected, payment, product), (UIProductShortcutButton.ParseGameConstantKey("SHORTCUT", out var type, out int id), type, id));
    }

    /// He stands on the board then: nothing covers it to say so.
    [Fact]
    public void APatientWhoWasBoughtJoinsTheBoardAtOnce()
    {
        var info = CharacterDataManager.Instance.FindObject(1002);
        (info.acquireType, info.acquireVar1) = (CHARACTER_ACQUIRE_TYPE.PRODUCT_COST, Hearts);
        server.Answer = asked => server.Send(asked.Path, new ResponsePurchaseCost
        {
            header = Header(), body = { effectToPlayer = new() { characters = [new() { characterId = 1002, level = 1 }] }, itemDetails = [new() { itemId = ChipItem, amount = 1 }] }
        });
        var tab = Open<UILayerMainContentCharacters>("tab-characters");
        tab.Show();
        hub.Screen.Wait(0.1);
        hub.Screen.Click(tab.Object.All<UICharacterItem>().Single(static row => row.GetData() is UICharacterData { _info.id: 1002 }).Object);
        hub.Screen.Wait(0.8);
        ((PopupCharacterDetail)Assert.Single(Popups.popupItems)).OnConfirm(true);
        Until(() => tab.characterList.GetDatas()!.Any(static row => row is UICharacterData { _info.id: 1002, isHas: true }));
        Assert.False(TQRewardGettingLayer.Instance.cover.Active);
    }
}
