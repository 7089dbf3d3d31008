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

    /// Those that the player has not looked at yet.
    void ShowNewCards()
    {
        if (cardList.GetDatas()?.FindIndex(static one => one is UIPlayerSkillCardData { playerCard.isNew: true }) is >= 0 and var first) cardList.BringIntoView(first);
    }

    /// Scrolls to a card of the inventory, once, and only after he has seen what is new. False while it is out of sight: nobody should
    /// point at it then.
    public bool BringIntoView(int cardId)
    {
        var shown = cardList.GetDatas();
        int at = shown?.FindIndex(one => one is UIPlayerSkillCardData card && card.cardInfo.id == cardId) ?? -1;
        if (at < 0) return true;
        var row = cardList.FindListItem(shown![at])?.Object;
        if (broughtCardId == cardId || row != null && IsSeen(row, 1)) return row != null && IsSeen(row, 0);
        if (App.Clock.Real - shownAt < NewsTime) return false;
        cardList.BringIntoView(at);
        broughtCardId = cardId;
        return false;
    }

    /// Its middle lies in the list's own rectangle, where nothing cuts it off, or so much of what is round its middle.
    bool IsSeen(SceneObject row, float part)
    {
        var (list, one) = (cardList.rectTransform, row.Box!);
        float middle = MVTransformUtil.TransformToLocalPoint(row, cardList.Object, one.Corner + one.Size / 2).Y - list.Corner.Y, reach = one.Size.Y / 2 * part;
        return middle - reach >= -1 && middle + reach <= list.Size.Y + 1;
    }
}
