using TQ.DataAsset.RawData;

namespace Game.Tests.Lobby;

public sealed class BoxTests : ShopStage
{
    /// Five slots and ten cards: one slot is sure to hold two cards of the second tier, and one in ten of the others does.
    [Fact]
    public void TheOddsAreThoseOfTheDraw()
    {
        SkillCardBoxTierDataManager.Instance.Fill(new() { id = 1, tier = 1, slotCountMin = 2, slotCountMax = 2, prob = 90 }, new() { id = 1, tier = 2, slotMin = 1, slotCountMin = 2, slotCountMax = 2, prob = 10 });
        ItemDataManager.Instance.Fill([.. Enumerable.Range(1, 4).Select(static id => new ItemJsonData { id = id, itemType = (int)ITEM_TYPE.SKILL_CARD, itemTypeValue = id })]);
        BenchRows.Fill<SkillCardDataManager, SkillCardJsonData, SkillCardData, int>(SkillCardDataManager.Instance, [.. Enumerable.Range(1, 4).Select(static id => new SkillCardData { id = id, tier = id == 1 ? 1 : 2, locName = $"CARD{id}" })]);
        SkillCardPackDataManager.Instance.Fill(Card(1, 1), Card(2, 20), Card(3, 50), Card(4, 30));

        var rows = PopupCardBoxProb.CreateProbItemData(1);
        Assert.Equal([(1, 72f), (2, 28f)], rows.Select(static row => (row.tier, MathF.Round(row.prob, 3))));
        Assert.Equal(["3 CARD3 14 9.333", "4 CARD4 8.4 9.333", "2 CARD2 5.6 9.333"], rows[1].message!.Select(static line =>
        {
            UICardBoxProbItemContent.DecodeMessage(line, out int card, out string label, out float prob, out float even);
            return FormattableString.Invariant($"{card} {label} {MathF.Round(prob, 3)} {MathF.Round(even, 3)}");
        }));
        Assert.Empty(PopupCardBoxProb.CreateProbItemData(99));
    }

    [Fact]
    public void ABrokenLineIsNoCard()
    {
        UICardBoxProbItemContent.DecodeMessage("x", out int card, out _, out float prob, out float even);
        Assert.Equal((0, 0f, -1f), (card, prob, even));
    }

    [Fact]
    public void ShelvesOpenWithTheNights()
    {
        ShopProductDataManager.Instance.Fill(Place(7, 1, 1, Hearts), Place(7, 1, 2, Box), Place(7, 2, 1, Bundle), Place(7, 2, 2, Golden));
        var basic = Offer(Bundle);
        basic.limitAlwaysActionRecord = new() { actionRecordId = "CAMPAIGN_COMPLETE_VICTORY_MAX_ID", reqValue = 4 };
        var (over, premium) = (Offer(Box), Offer(Golden));
        over.limitTime = new() { startTime = 1, endTime = Now - 1000 };
        foreach (var offer in (EntityShopProduct[])[Offer(Hearts), over, basic, premium]) Owner.ShopProducts.Upsert(offer);

        var popup = Popups.OpenPopup<PopupCardBoxShop>();
        popup.Show(null);
        App.Frame(0.02);
        var rows = popup.list.GetDatas()!.Cast<UIPopupCardBoxItemData>().ToArray(); // the first pair is over
        Assert.Equal([(UIPopupCardBoxItemData.Style.Header, -1), (UIPopupCardBoxItemData.Style.Slots, 4)], rows.Select(static row => (row.style, row.campaignId)));
        Assert.Equal((true, 4), (rows[1].isLock, popup.addedFrameCount));
        var shelf = (UIPopupCardBoxItemItem)popup.list.FindListItem(rows[1])!;
        Assert.Contains(shelf.slotBasic.costButton, UITutorialMarker.FindMarkers(UITutorialMarker.Type.USE_BOX_KEY)!.Select(static one => one.Object.Own<UICostButtonBase>()));
        hub.Screen.Wait(0.3);
        hub.Screen.Click(shelf.lockCover);
        Assert.Equal((true, 0.75f, "COM138"), (shelf.lockCover.Active, shelf.campaignDay.Alpha, Said));
    }

    /// Wherever it stands. Without one there is only the way out.
    [Theory]
    [InlineData(4, "costButton")]
    [InlineData(3, "btnClose")]
    public void KeysBeginAtTheBoxThatHeCanHave(int nightsWon, string chosen)
    {
        const int shelves = 6;
        ShopProductDataManager.Instance.Fill([.. Enumerable.Range(1, shelves).SelectMany(static row => (ShopProductJsonData[])[Place(7, row, 1, row == shelves ? Bundle : Hearts), Place(7, row, 2, Golden)])]);
        var last = Offer(Bundle);
        last.limitAlwaysActionRecord = new() { actionRecordId = "CAMPAIGN_COMPLETE_VICTORY_MAX_ID", reqValue = 4, isConditionSatisfied = nightsWon >= 4 };
        foreach (var offer in (EntityShopProduct[])[Offer(Hearts, 1, 1), Offer(Golden), last]) Owner.ShopProducts.Upsert(offer);
        Owner.CurrentCampaign.Update(new() { maxCampaignId = nightsWon });

        Popups.OpenPopup<PopupCardBoxShop>().Show(null);
        hub.Screen.Wait(1);
        App.Focus.Begin();
        Assert.Equal(chosen, App.Focus.At?.Name);
    }

    static SkillCardPackJsonData Card(int id, int weight) => new() { id = 1, slot = id, cardItemId = id, prob = weight };
}
