using TQ.Player;
using ZP.Game.Common;
using static UIMainMenuButton;
using Marker = UITutorialMarker.Type;

/// What has opened for a player who is new no more: the hand shows it once.
public sealed partial class TQMainScene
{
    /// The way there from home, then what is pointed at in its tab, if anything.
    readonly record struct Opening(int Id, ButtonId Tab, Marker Way, string Tip, Marker There = Marker.UNDEFINED, string TipThere = "", string Name = "");

    public const int Calls = 1, Rooms = 2;

    /// To which a patient's, a slot's and a deck's own number is added.
    const int Patient = 10_000, Slot = 100, Deck = 200;

    /// The one that the hand shows where there is nothing more to show.
    Opening? shown;

    Hint OpeningHint(TQPlayer player, List<PopupItem> popups)
    {
        var saved = TQPlayerLocalSavedDataSet.GetInstance();
        if (shown is { } last && CurrentView != (last.There == Marker.UNDEFINED ? ButtonId.HOME : last.Tab))
        {
            shown = null;
            saved.SeeOpening(last.Id);
        }
        if (popups.Count > 0 || CurrentView is not (ButtonId.HOME or ButtonId.BATTLE)) return nothing;
        if (FindOpening(player, saved) is not { } next) return nothing;
        bool isHome = CurrentView == ButtonId.HOME;
        if (!isHome && next.Tab != CurrentView) return nothing;
        if (!isHome || next.There == Marker.UNDEFINED) shown = next;
        var marker = UITutorialMarker.FindMarker(isHome ? next.Way : next.There, -1);
        return new(marker, (isHome ? next.Tip : next.TipThere).GetML(next.Name));
    }

    /// The first that he has not seen yet.
    static Opening? FindOpening(TQPlayer player, TQPlayerLocalSavedDataSet saved)
    {
        if (IsNew(Calls) && UILayerMainContentBattle.HasCalls(player) && player.challenges.GetAllItems().Count == 0)
            return new(Calls, ButtonId.BATTLE, Marker.MAIN_START, "OPENED_CALLS", Marker.ENTER_CALLS, "OPENED_CALLS_THERE");
        if (IsNew(Rooms) && UILayerMainContentBattle.HasRooms(player))
            return new(Rooms, ButtonId.BATTLE, Marker.MAIN_START, "OPENED_ROOMS", Marker.ENTER_ROOMS, "OPENED_ROOMS_THERE");
        foreach (var row in CharacterDataManager.Instance.GetAllObjects())
            if (row.ProductCostInfo is { } product && IsNew(Patient + row.id) && player.characters.GetCharacter(row.id) == null && player.HasCost(product.GetCost()))
                return new(Patient + row.id, ButtonId.CHARACTER, Marker.MAIN_CHARACTER, "OPENED_PATIENT", Name: row.locName.GetML());
        var (decks, slots, presets) = (player.skillCardDeckPresets, SkillCardDeckSlotDataManager.Instance, SkillCardDeckPresetDataManager.Instance);
        if (IsNew(Slot + decks.slotCount) && slots.ContainsObject(decks.slotCount) && slots.FindObject(decks.slotCount) is { nextCostId: > 0 } slot && IsOpen(slot.nextReqMaxCampaignId, slot.GetNextCost()))
            return new(Slot + decks.slotCount, ButtonId.CARD, Marker.MAIN_CARD, "OPENED_SLOT");
        if (IsNew(Deck + decks.presetCount) && presets.ContainsObject(decks.presetCount) && presets.FindObject(decks.presetCount) is { nextCostId: > 0 } deck && IsOpen(deck.nextReqMaxCampaignId, deck.GetNextCost()))
            return new(Deck + decks.presetCount, ButtonId.CARD, Marker.MAIN_CARD, "OPENED_DECK");
        return null;

        bool IsNew(int id) => !saved.HasSeenOpening(id);
        bool IsOpen(int night, TQCost cost) => player.currentCampaign.maxCampaignId >= night && player.HasCost(cost);
    }
}
