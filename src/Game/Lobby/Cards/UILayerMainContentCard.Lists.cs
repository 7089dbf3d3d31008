using Morvale.Utils;

/// Fills its three lists.
public sealed partial class UILayerMainContentCard
{
    /// Those that the player is not far enough for are not listed.
    void DrawPreset()
    {
        List<object> decks = [];
        foreach (var row in SkillCardDeckPresetDataManager.Instance.GetAllObjects())
            if (Player.currentCampaign.maxCampaignId >= row.RequireCampaignId) decks.Add(new UIPlayerSkillCardDeckSlotData(Player, row));
        presetList.SetData(decks);
    }

    void SelectPreset(int presetId) =>
        presetList.SetSelectedDatas(presetList.GetDatas() is { } decks && presetId >= 1 && presetId <= decks.Count ? [decks[presetId - 1]] : []);

    /// The deck that is left goes to the server first.
    void SelectDeck(int presetId) => PushDeck(() =>
    {
        currentDeck = Decks.GetOrDefault(presetId);
        currentDeck.Commit();
        DrawDeck();
        DrawCardList(keepPosition: false);
    });

    void DrawDeck()
    {
        if (currentDeck == null) return;
        List<object> slots = [];
        for (int no = 1; no <= SkillCardDeckSlotDataManager.Instance.MaxSlotCount; no++) slots.Add(new UIPlayerSkillCardSlotData(Player, currentDeck, no));
        deckCardList.SetData(slots);
    }

    void DrawCardList(bool keepPosition)
    {
        if (currentDeck == null) return;
        Player.mainSceneEvent.requiredVisitCardInventory = false;
        List<UIPlayerSkillCardData> cards = [];
        foreach (var row in SkillCardDataManager.Instance.GetAllObjects())
            if (!row.isHidden) cards.Add(new(row, currentDeck));
        cards.Sort(cardListSorter);

        // The last line is filled up, and one more is empty: nothing lies under the bar below.
        int columns = Math.Max(1, cardList.partition), cells = (cards.Count + columns - 1) / columns * columns + columns;
        List<object> shown = [.. cards];
        while (shown.Count < cells) shown.Add(NoCard);
        if (keepPosition) cardList.SetDataWithPositionKeep(shown);
        else cardList.SetData(shown);

        txtInvenHeaderAmount.Value = $"({Player.skillCards.GetUnlockedCardCount()}/{cards.Count})";
        foreach (var button in sortButtons) button.Object.Active = button.mode == cardListSorter.mode;
    }

    static readonly object NoCard = new();

    /// Scrolls to a card of the inventory, once. False while it is out of sight: nobody should point at it then.
    public bool BringIntoView(int cardId)
    {
        var shown = cardList.GetDatas();
        int at = shown?.FindIndex(one => one is UIPlayerSkillCardData card && card.cardInfo.id == cardId) ?? -1;
        if (at < 0) return true;
        bool isSeen = cardList.FindListItem(shown![at]) is { } row && IsSeen(row.Object);
        if (!isSeen && broughtCardId != cardId) cardList.ScrollTo(at);
        broughtCardId = cardId;
        return isSeen;
    }

    /// Its middle lies in the list's own rectangle, where nothing cuts it off.
    bool IsSeen(SceneObject row)
    {
        var (list, one) = (cardList.rectTransform, row.Box!);
        var middle = MVTransformUtil.TransformToLocalPoint(row, cardList.Object, one.Corner + one.Size / 2) - list.Corner;
        return middle.Y >= 0 && middle.Y <= list.Size.Y;
    }
}
