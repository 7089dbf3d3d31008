namespace Game.Tests.Lobby;

public sealed class NightListTests : LobbyStage
{
    readonly List<int> left = [];

    UILayerCampaign Show(int won, int stamina = 30, int recent = 0)
    {
        Player.Set(won, stamina);
        var layer = Open<UILayerCampaign>("layer-campaign");
        TQRootV2.Instance.player.currentCampaign.UpdateRecentCampaignId(recent);
        layer.onListItemExit += night => left.Add(night.info.id);
        layer.Init();
        hub.Screen.Wait(0.1);
        return layer;
    }

    static string Rows(UILayerCampaign layer) => string.Join(' ', layer.campaignList.GetDatas()!.Cast<UICampaignData>()
        .Select(night => $"{night.info.id}{(night.isOpen ? "+" : "")}{(night.isComingSoon ? "?" : "")}"));

    static UICampaignItem Row(UILayerCampaign layer, int night) => layer.Object.All<UICampaignItem>().Single(row => (row.GetData() as UICampaignData)?.info.id == night);

    [Theory]
    [InlineData(0, 0, "1+ 2 3")]
    [InlineData(3, 0, "4+ 5 6?")]
    [InlineData(3, 2, "1+ 2+ 3+")]
    [InlineData(1, 6, "1+ 2+ 3")]
    [InlineData(6, 0, "4+ 5+ 6+?")]
    public void ItOpensWherePlayersGoOn(int won, int recent, string rows) => Assert.Equal(rows, Rows(Show(won, recent: recent)));

    [Fact]
    public void AnOpenNightSlidesOutOnceAndThenBegins()
    {
        var layer = Show(1);
        var row = Row(layer, 2);
        hub.Screen.Click(row.Object);
        hub.Screen.Click(row.Object);
        hub.Screen.Click(Row(layer, 1).Object); // too late for another one
        Assert.Empty(left);
        Assert.True(row.container.Position.X > 0);
        hub.Screen.Wait(0.3);
        Assert.Equal((2, 2), (Assert.Single(left), TQRootV2.Instance.player.currentCampaign.recentPlayCampaignId));
    }

    [Theory]
    [InlineData(1, 30, 3, "REQ_PREV_CAMPAIGN")]
    [InlineData(1, 4, 2, "API_ERR_NOT_ENOUGH_STAMINA")]
    [InlineData(5, 30, 6, "COMING_SOON_CAMPAIGN")]
    public void OthersTellWhyNot(int won, int stamina, int night, string why)
    {
        hub.Screen.Click(Row(Show(won, stamina), night).Object);
        Assert.Equal(why, Said);
        hub.Screen.Wait(0.3);
        Assert.Empty(left);
    }

    /// Whoever presses Enter again and again has asked for a night.
    [Fact]
    public void ARefillIsOfferedAndNotBought()
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "MAIN_SHORTCUT_ID_CARD_REFILL_PRODUCTS", Value = "17" }]);
        CostDataManager.Instance.Fill(new TQ.DataAsset.RawData.CostJsonData { costId = 1, slot = 1, costType = (int)TQCostType.Cash, costTypeValue = -1, amount = 10 });
        ProductCostDataManager.Instance.Fill(new TQ.DataAsset.RawData.ProductCostJsonData { id = 17, rewardId = 1, costId = 1, locName = "HEARTS" });
        var layer = Show(1, stamina: 4);
        TQRootV2.Instance.player.shopProducts.Update([new() { paymentType = PaymentType.Cost, productId = 17 }]);
        hub.Screen.Click(Row(layer, 2).Object);
        var offer = Assert.IsType<PopupBuyProduct>(Popups.popupItems[^1]);
        Assert.Equal((true, false), (offer.btnCancel.IsMain, offer.costButton.Object.Get<Button>().IsMain));
    }

    [Theory]
    [InlineData(0, 1, "REQ_PREV_CHAPTER_CAMPAIGN")]
    [InlineData(3, 2, "REQ_PREV_CHAPTER_CAMPAIGN")]
    [InlineData(6, 2, "LAST_CHAPTER_CAMPAIGN")]
    public void ThePagerStopsAtWhatWasReached(int won, int chapter, string why)
    {
        var layer = Show(won);
        hub.Screen.Click(layer.chapterNavi.btnNext.Object);
        Assert.Equal((why, chapter), (Said, layer.chapterNavi.Current));
    }

    [Fact]
    public void PagesShowTheirChapter()
    {
        var layer = Show(4);
        hub.Screen.Click(layer.chapterNavi.btnPrev.Object);
        Assert.Equal(("1+ 2+ 3+", "1"), (Rows(layer), layer.txtChapter.text));
        hub.Screen.Click(layer.chapterNavi.btnPrev.Object);
        Assert.Equal("FIRST_CHAPTER_CAMPAIGN", Said);
    }

    [Fact]
    public void TheBackKeyClosesTheListOfPartsFirst()
    {
        var parts = Show(1).partDropdown;
        parts.Init(1, 2);
        parts.ShowList();
        Assert.True(parts.listFrame.Active);
        Assert.Equal((true, false), (App.Only<UILayerCampaign>()!.OnBackKey(), parts.listFrame.Active));
    }

    [Fact]
    public void ShuttersSlideOffOnlyWhatIsOpen()
    {
        var layer = Show(1);
        hub.Screen.Wait(1);
        Assert.Equal((layer.tweenTargetX, layer.tweenTargetX, 0f), (Row(layer, 1).coverLock.Position.X, Row(layer, 2).coverLock.Position.X, Row(layer, 3).coverLock.Position.X));
    }
}
