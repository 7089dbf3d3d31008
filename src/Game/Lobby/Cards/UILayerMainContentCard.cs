using Morvale.UI;
using Morvale.Utils;
using TQ.Player;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using DeckStatus = UIPlayerSkillCardDeckSlotData.Status;
using SlotStatus = UIPlayerSkillCardSlotData.Status;

/// The player's decks, and all cards there are. What is changed here the server hears a little later, or when the player leaves.
public sealed partial class UILayerMainContentCard : TQMainContent
{
    /// Seconds in which a player sees what is new.
    const float NewsTime = 1.2f;

    public MVList presetList, deckCardList;
    public Text txtInvenHeaderAmount;
    public List<UISkillCardSortButton> sortButtons = [];
    public MVList cardList;

    /// Seconds between the last look at a card and the message to the server.
    public float autoDeckSaveDelaySec = 2;

    [NotSaved] public TQPlayerSkillCardDeckPreset? currentDeck;
    [NotSaved] public UIPlayerSkillCardDataSorter cardListSorter = new();

    /// The deck in use when the player came here, or -1.
    int _originalSelectedPresetId = -1;

    /// In real seconds; -1: nothing waits.
    double autoPushDeckTime = -1;

    double shownAt;

    /// The card to which the list was scrolled for the player; 0: none since he came.
    int broughtCardId;

    TQPlayer Player => _owner!;
    TQPlayerSkillCardDeckPresets Decks => Player.skillCardDeckPresets;

    protected override void Frame()
    {
        if (autoPushDeckTime <= 0 || autoPushDeckTime >= App.Clock.Real) return;
        ClearAutoPushDeckTime();
        currentDeck?.Push(null);
    }

    public override void Show()
    {
        base.Show();
        (broughtCardId, shownAt) = (0, App.Clock.Real);
        if (_owner == null) return;
        Player.mainSceneEvent.requiredVisitCardInventory = false;
        ClearAutoPushDeckTime();
        int current = _originalSelectedPresetId = Decks.currentPresetId;
        DrawPreset();
        SelectPreset(current);
        cardListSorter.mode = UIPlayerSkillCardDataSorter.Mode.BASIC;
        SelectDeck(current);
        ShowNewCards();
        TQAppsFlyer.Create(TQAppsFlyerEventName.af_content_view).Add(TQAppsFlyerEventParams.af_content, "card").Add(TQAppsFlyerEventParams.tq_content_sub, 0);
    }

    /// First the cards, then which deck is in use.
    public override void Hide()
    {
        ClearAutoPushDeckTime();
        if (_originalSelectedPresetId > 0)
        {
            bool isChanged = Decks.currentPresetId != _originalSelectedPresetId;
            _originalSelectedPresetId = -1;
            PushDeck(() =>
            {
                if (!isChanged) return;
                int presetId = Decks.currentPresetId;
                TQRootV2.Instance.serverApiManager.game.SkillCardChangeDeck(presetId, _ => Log.Info($"덱 프리셋 변경 완료: {presetId}"));
            });
        }
        base.Hide();
    }

    public void TriggerAutoPushDeckTime() => autoPushDeckTime = App.Clock.Real + autoDeckSaveDelaySec;

    public void ClearAutoPushDeckTime() => autoPushDeckTime = -1;

    public void PushDeck(Action? onComplete)
    {
        ClearAutoPushDeckTime();
        if (currentDeck != null) currentDeck.Push(onComplete);
        else onComplete?.Invoke();
    }

    public void OnSelectDeck(MVListBase<object> list, MVListItemBase<object> item)
    {
        if (item.GetData() is not UIPlayerSkillCardDeckSlotData deck) return;
        switch (deck.status)
        {
            case DeckStatus.OPEN:
                SelectDeck(deck.presetNo);
                Decks.UpdatePresetId(deck.presetNo);
                return;
            case DeckStatus.LOCK_OPENABLE: Offer("CARD_0011", deck.RequireCampaignId, deck.RequireCost, ExpandPreset); break;
            case DeckStatus.LOCK_REQUIRED_PRESLOT: Tell("CARD_0002".GetML()); break;
        }
        if (currentDeck != null) SelectPreset(currentDeck.presetId);
    }

    public void OnSelectSlot(MVListBase<object> list, MVListItemBase<object> item)
    {
        if (item.GetData() is not UIPlayerSkillCardSlotData slot) return;
        switch (slot.status)
        {
            case SlotStatus.EMPTY: Tell("CARD_PICK".GetML()); break;
            case SlotStatus.EQUIPPED: OpenCardDetail(slot.playerSkillCard!); break;
            case SlotStatus.LOCK_OPENABLE: Offer("CARD_0001", slot.RequireCampaignId, slot.RequireCost, ExpandSlot); break;
            case SlotStatus.LOCK_REQUIRED_PRESLOT: Tell("CARD_0002".GetML()); break;
        }
    }

    public void OnSelectCard(MVListBase<object> list, MVListItemBase<object> item)
    {
        if (item.GetData() is not UIPlayerSkillCardData card) return;
        if (card.playerCard != null) OpenCardDetail(card.playerCard);
        else PopupManager.Instance.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, card.cardInfo, 1);
    }

    /// From the way that the pressed button stands for to the next.
    public void OnToggleSort(UIPlayerSkillCardDataSorter.Mode mode)
    {
        int index = sortButtons.FindIndex(button => button.mode == mode);
        cardListSorter.mode = sortButtons[index < 0 ? 0 : (index + 1) % sortButtons.Count].mode;
        DrawCardList(keepPosition: true);
    }

    void OpenCardDetail(TQPlayerSkillCard card)
    {
        ClearAutoPushDeckTime();
        PopupManager.Instance.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, card, currentDeck, isChanged =>
        {
            if (isChanged)
            {
                presetList.Refresh();
                DrawDeck();
                DrawCardList(keepPosition: true);
            }
            TriggerAutoPushDeckTime();
        });
    }

    /// Costs something, and only after the night that it needs.
    void Offer(string question, int requiredCampaignId, TQCost cost, Action buy)
    {
        if (Player.currentCampaign.maxCampaignId < requiredCampaignId)
            Tell("CARD_0003".GetML($"{CampaignDataManager.Instance.FindObject(requiredCampaignId).GetStageNo()}"));
        else PopupManager.Instance.OpenPopup<PopupPayCost>().Show("CARD_0004".GetML(), question.GetML(), cost, buy);
    }

    void ExpandPreset() => TQRootV2.Instance.serverApiManager.game.SkillCardExpandPreset(reply =>
    {
        int opened = reply.body.expandedPreset;
        Decks.UpdatePresetCount(opened);
        Decks.UpdatePresetId(opened);
        DrawPreset();
        SelectPreset(opened);
        SelectDeck(opened);
    });

    void ExpandSlot() => TQRootV2.Instance.serverApiManager.game.SkillCardExpandSlot(reply =>
    {
        Decks.UpdateSlotCount(reply.body.expandedSlot);
        DrawPreset();
        if (currentDeck != null) SelectPreset(currentDeck.presetId);
        DrawDeck();
    });

    static void Tell(string text) => ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, text);
}
