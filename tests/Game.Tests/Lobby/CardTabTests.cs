using System.Text.Json.Nodes;
using Morvale.UI;
using TQ.ServerApis.Responses.Game;
using Mode = UIPlayerSkillCardDataSorter.Mode;

namespace Game.Tests.Lobby;

public sealed class CardTabTests : LobbyStage
{
    readonly TQPlayer player;
    readonly UILayerMainContentCard tab;

    /// Card 1 lies in the first deck, 2 could get its next level, 3 could be unlocked. Two slots and two decks are open.
    public CardTabTests()
    {
        DeckRows.Fill();
        Player.Set(won: 1);
        player = TQRootV2.Instance.player;
        player.currency.Set(player, new() { chip = 100 });
        player.skillCards.Set(player, [new() { cardId = 1, level = 1, totalCount = 3 }, new() { cardId = 2, level = 1, totalCount = 9 }, new() { cardId = 3, level = 0, totalCount = 2 }]);
        player.skillCardDeckPresets.SetCurrentStatus(new() { slotCount = 2, presetCount = 2, currentPresetId = 1 });
        player.skillCardDeckPresets.Set(player, [new() { presetId = 1, cards = [1] }]);
        server.Answer = asked => server.Send(asked.Path, new ResponseGame { header = Header() });
        tab = Open<UILayerMainContentCard>("tab-card");
        tab.Show();
        App.Frame(0.01);
    }

    IEnumerable<string> Sent => server.Requests.Select(asked => $"{asked.Path} {JsonNode.Parse(asked.Plain)!["body"]!.ToJsonString()}");

    string Cards => string.Join(' ', tab.cardList.GetDatas()!.OfType<UIPlayerSkillCardData>().Select(card => card.cardInfo.id));

    SceneObject Cell(MVList list, int index) => list.Object.All<MVListItem>().First(row => row.index == index).Object;

    [Fact]
    public void OneButtonLeadsThroughAllOrders()
    {
        List<string> seen = [];
        for (int i = 0; i < 6; i++)
        {
            var button = Assert.Single(tab.sortButtons, one => one.Object.Active);
            seen.Add($"{button.mode} {Cards}");
            hub.Screen.Click(button.Object);
        }
        Assert.Equal(["BASIC 1 3 2 5", "TIER_DOWN 3 5 1 2", "TIER_UP 1 2 5 3", "LV_DOWN 1 2 3 5", "LV_UP 5 3 1 2", "BASIC 1 3 2 5"], seen.Select(Same));
        Assert.Equal(("(2/4)", 8), (tab.txtInvenHeaderAmount.Value, tab.cardList.GetDataCount())); // one line more than there are cards

        // 1 and 2 are equal but in the basic order
        static string Same(string order) => order.StartsWith("BASIC") ? order : order.Replace("2 1", "1 2");
    }

    /// Two copies open a card: 3 has them, 5 has none.
    [Fact]
    public void ABarIsPaleWhileItsCopiesOpenNothing()
    {
        var bars = tab.cardList.Object.All<UIPlayerSkillCardItem>().Where(static row => row.data != null).Select(static row => (row.data!.cardInfo.id, row.guage));
        Assert.Equal([(1, true), (2, true), (3, true), (5, false)], bars.Select(static one => (one.id, one.guage.guageColorTargets.Single().Colour == one.guage.guageColorActive)).Order());
    }

    [Fact]
    public void PlacesTellWhatOpensThem()
    {
        Assert.Equal("EQUIPPED EMPTY LOCK_OPENABLE LOCK_REQUIRED_PRESLOT", string.Join(' ', tab.deckCardList.GetDatas()!.Select(slot => ((UIPlayerSkillCardSlotData)slot).status)));
        Assert.Equal(2, tab.presetList.GetDataCount()); // night 5 is far off
        hub.Screen.Click(Cell(tab.deckCardList, 3));
        Assert.Equal("CARD_0002", Said);
        hub.Screen.Click(Cell(tab.deckCardList, 2));
        Assert.Equal(("CARD_0003", 0), (Said, Popups.popupItems.Count));

        player.currentCampaign.Update(new() { maxCampaignId = 2 });
        server.Answer = asked => server.Send(asked.Path, new ResponseGameSkillCardExpandSlot { header = Header(), body = { expandedSlot = 3 } });
        hub.Screen.Click(Cell(tab.deckCardList, 2));
        ((PopupPayCost)Popups.popupItems[^1]).OnConfirm(true);
        Until(() => player.skillCardDeckPresets.slotCount == 3);
        Assert.Equal(UIPlayerSkillCardSlotData.Status.EMPTY, ((UIPlayerSkillCardSlotData)tab.deckCardList.GetDatas()![2]).status);
    }

    [Fact]
    public void TheServerHearsOfADeckALittleLater()
    {
        hub.Screen.Click(Cell(tab.cardList, 2)); // card 2
        var popup = (PopupCardDetail)Popups.popupItems[^1];
        hub.Screen.Wait(0.5);
        hub.Screen.Click(popup.btnEquip);
        Assert.Equal((0, 0), (Popups.popupItems.Count, server.Requests.Count));
        Assert.Equal(2, ((UIPlayerSkillCardSlotData)tab.deckCardList.GetDatas()![1]).playerSkillCard?.key);
        hub.Screen.Wait(1.8);
        Assert.Empty(server.Requests);
        hub.Screen.Wait(0.4);
        Until(() => server.Requests.Count == 1);
        Assert.Equal(["""skillcard/change/preset {"presetId":1,"cards":[1,2]}"""], Sent);
    }

    [Fact]
    public void WhoLeavesSendsFirstTheCardsAndThenTheDeck()
    {
        tab.currentDeck!.Unequip(1);
        hub.Screen.Click(Cell(tab.presetList, 1));
        Until(() => tab.currentDeck!.presetId == 2);
        tab.currentDeck!.Equip(1, 2);
        tab.Hide();
        Until(() => server.Requests.Count == 3);
        Assert.Equal(
        [
            """skillcard/change/preset {"presetId":1,"cards":[-1,-1]}""", """skillcard/change/preset {"presetId":2,"cards":[-1,2]}""",
            """skillcard/change/deck/preset {"presetId":2}"""
        ], Sent);
        tab.Hide(); // as on every change of the menu
        hub.Screen.Wait(0.1);
        Assert.Equal(3, server.Requests.Count);
    }

    [Fact]
    public void ALockedCardIsUnlockedWhereItIsShown()
    {
        bool? isChanged = null;
        var popup = Popups.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, player.skillCards.Get(3)!, tab.currentDeck, changed => isChanged = changed);
        Assert.Equal((true, false, "CARD_0009", false), (popup.lockCover.Active, popup.btnEquip.Active, popup.btnLevelUpLabel.Value, popup.btnLevelUpDimd.Active));
        server.Answer = asked => server.Send(asked.Path, new ResponseGameSkillCardUpgrade { header = Header(), body = { card = new() { cardId = 3, level = 1, totalCount = 2 } } });
        popup.OnLevelUp();
        Until(() => popup.isPlayingLevelUpEffect);
        popup.OnLevelUp(); // not while it flashes
        Until(() => popup.unlockCoverEffectLeft.Object.Active);
        hub.Screen.Wait(0.02);
        Assert.InRange(Vector3.Distance(popup.unlockCoverEffectLeft.Object.WorldPosition, popup.lockCover.WorldPosition), 0, 100); // it falls off the card
        hub.Screen.Wait(0.3);
        Assert.Equal((false, true, "CHARACTER_LEVEL_UP", 1), (popup.lockCover.Active, popup.btnEquip.Active, popup.btnLevelUpLabel.Value, server.Requests.Count));
        Assert.True(popup.btnLevelUpDimd.Active);
        popup.OnLevelUp();
        Assert.False(((PopupCardLevelUp)Popups.popupItems[^1]).btnConfirm.active);
        ((PopupCardLevelUp)Popups.popupItems[^1]).OnConfirm(); // there are no copies left
        Assert.Equal(("CARD_0005", 1), (Said, server.Requests.Count));
        Popups.popupItems[^1].OnClose();
        popup.OnClose();
        Assert.True(isChanged);
    }

    /// In the popup, or on the page below.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALevelThatComesLateIsSeenToo(bool stays)
    {
        bool isTold = false;
        var popup = Popups.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, player.skillCards.Get(2)!, tab.currentDeck, isChanged => isTold = isChanged);
        server.Answer = asked => server.Send(asked.Path, new ResponseGameSkillCardUpgrade { header = Header(), body = { card = new() { cardId = 2, level = 2, totalCount = 9 } } });
        popup.OnLevelUp();
        var question = (PopupCardLevelUp)Popups.popupItems[^1];
        question.OnConfirm();
        question.OnClose();
        if (!stays) popup.OnClose();
        Until(() => stays ? popup.txtLv.Value == "CHARACTER_LEVEL_MAX" : isTold);
    }

    /// Where decks are only looked at, a new level does not bring back what changes them.
    [Fact]
    public void ANewLevelLeavesTheDeckButtonsHidden()
    {
        var popup = Popups.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, player.skillCards.Get(2)!, tab.currentDeck, null);
        popup.HideEquippedButton();
        server.Answer = asked => server.Send(asked.Path, new ResponseGameSkillCardUpgrade { header = Header(), body = { card = new() { cardId = 2, level = 2, totalCount = 9 } } });
        popup.OnLevelUp();
        ((PopupCardLevelUp)Popups.popupItems[^1]).OnConfirm();
        Until(() => popup.isPlayingLevelUpEffect);
        hub.Screen.Wait(0.3);
        Assert.Equal(("CHARACTER_LEVEL_MAX", false, false), (popup.txtLv.Value, popup.btnEquip.Active, popup.buttons.Active));
    }

    [Fact]
    public void AFullDeckTakesNoMore()
    {
        tab.currentDeck!.Equip(1, 3);
        var popup = Popups.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, player.skillCards.Get(2)!, tab.currentDeck, null);
        popup.OnEquip();
        Assert.Equal(("CARD_0006", -1), (Said, tab.currentDeck.GetSlotIndex(2)));
        popup.Show(PopupCardDetail.ViewMode.INFO, SkillCardDataManager.Instance.FindObject(5), 2);
        Assert.Equal((false, false, false, "CHARACTER_LEVEL_MAX"), (popup.buttons.Active, popup.guageContainer.Active, popup.lockCover.Active, popup.txtLv.Value));
    }
}
