using ZP.Game.Common;
using static UIMainMenuButton;
using Marker = UITutorialMarker.Type;

/// Leads new players by the hand: to bed, to their first box, to the card that mends doors, to the lab.
public sealed partial class TQMainScene
{
    /// What the hand points at, and what it says. None: it hides.
    readonly record struct Hint(UITutorialMarker? Marker, string? Tip = null);

    static readonly Hint nothing = new(null);

    UITutorialCursor? newbieCursor => App.Only<TQTutorialManager>()?.cursor;

    ButtonId CurrentView => layerMain.GetActive() ? layerMain.currentView : ButtonId.UNDEFINED;

    partial void UpdateTutorial()
    {
        if (newbieCursor is not { } cursor) return;
        bool isGivenSomething = App.Only<TQRewardGettingLayer>() is { IsGiving: true };
        var hint = _owner is { } player && !isGivenSomething && !Root.IsAppReviewMode() ? FindHint(player, PopupManager.Instance.popupItems) : nothing;
        if (hint.Marker != null) ShowCursor(hint.Marker, hint.Tip);
        else if (cursor.Object.Active) cursor.Hide();
    }

    void ShowCursor(UITutorialMarker marker, string? tip)
    {
        var cursor = newbieCursor!;
        cursor.Show(tip);
        marker.PointAt();
        cursor.ActionClick(PlaceFor(cursor, marker), marker.isFramed ? UITutorialCursor.FocusStyle.NONE : UITutorialCursor.FocusStyle.CIRCLE, Canvas.Of(cursor.Object) is { } canvas ? marker.SizeOn(canvas) : default);
    }

    /// The first rule that has something to say.
    Hint FindHint(TQPlayer player, List<PopupItem> popups)
    {
        if (player.newbieLevel == 1) return GeneralHint(player, popups);
        if (player.newbieLevel > 2) return OpeningHint(player, popups);
        skillCardIdActiveSkillRepair = skillCardIdActiveSkillRepair >= 0 ? skillCardIdActiveSkillRepair : FindRepairCard();
        if (player.skillCards.Get(skillCardIdActiveSkillRepair) is not { } repair) return LabHint(player, popups);
        return BoxHint(player, popups) ?? DeckHint(player, popups, repair) ?? LabHint(player, popups);
    }

    /// With a single card there is a box to open.
    Hint? BoxHint(TQPlayer player, List<PopupItem> popups)
    {
        if (player.skillCards.GetAllItems().Count != 1) return null;
        if (popups.Count == 0)
            return CurrentView == ButtonId.HOME ? Find(Marker.USE_BOX_KEY, 1, "NEWBIE_GUIDE_006") : Find(Marker.MAIN_HOME, -1, "NEWBIE_GUIDE_001");
        if (popups[^1] is not PopupCardBoxShop) return null;
        foreach (var marker in UITutorialMarker.FindMarkers(Marker.USE_BOX_KEY) ?? [])
            if (marker.value == 2 && marker.Object.ActiveInTree && (marker.valueInstance ?? marker.Object).Own<UICostButtonBase>() is { } price && player.HasCost(price.costType, price.costTypeValue, price.amount))
                return new(marker);
        return null;
    }

    /// None once the deck holds all that it can.
    Hint? DeckHint(TQPlayer player, List<PopupItem> popups, TQPlayerSkillCard repair)
    {
        var deck = player.skillCardDeckPresets.CurrentPreset;
        int cards = deck.GetSkillCards().Count;
        if (cards >= player.skillCards.GetAccessableCardCount() || cards >= player.skillCardDeckPresets.slotCount) return null;
        if (CurrentView != ButtonId.CARD) return popups.Count == 0 ? Find(Marker.MAIN_CARD, -1, "NEWBIE_GUIDE_005") : nothing;
        if (popups.Count > 0)
            return popups[^1] is not PopupCardDetail { playerCard: { } shown } ? nothing
                : shown.level == 0 && shown.ValidLevelUp() ? Find(Marker.CARD_UNLOCK, -1, "NEWBIE_GUIDE_008") : Find(Marker.EQUIP_CARD, 0, "NEWBIE_GUIDE_004");
        if (!deck.isEquipped(repair.info.id)) return CardHint(repair, UITutorialMarker.FindMarker(Marker.EQUIP_CARD, repair.info.id));
        foreach (var marker in UITutorialMarker.FindMarkers(Marker.EQUIP_CARD) ?? [])
            if (player.skillCards.Get(marker.value) is { } card && !deck.isEquipped(marker.value)) return CardHint(card, marker);
        return nothing;
    }

    /// Until something has grown there: then he knows the way.
    Hint LabHint(TQPlayer player, List<PopupItem> popups)
    {
        if (popups.Count > 0 || player.passiveStats.GetAllItems().Exists(static stat => stat.level > 1)) return GeneralHint(player, popups);
        if (player.currency.passiveStatPoint < 1 || !player.passiveStats.HasUpgradableStat(TQCostType.PassiveStatPoint)) return GeneralHint(player, popups);
        if (CurrentView != ButtonId.LAB) return Find(Marker.MAIN_LAB, -1, "NEWBIE_GUIDE_009");
        foreach (var marker in UITutorialMarker.FindMarkers(Marker.UPGRADE_PLAYER_PASSIVE_STAT) ?? [])
            if (player.passiveStats.HasUpgradableStat(marker.value, out var cost) && cost == TQCostType.PassiveStatPoint) return new(marker, "NEWBIE_GUIDE_010".GetML());
        return GeneralHint(player, popups);
    }

    /// To the next night.
    Hint GeneralHint(TQPlayer player, List<PopupItem> popups) =>
        popups.Count > 0 ? nothing
        : layerCampaign.GetActive() ? Find(Marker.SELECT_CAMPAIGN_BATTLE, player.currentCampaign.maxCampaignId + 1)
        : CurrentView switch
        {
            ButtonId.BATTLE => Find(Marker.ENTER_CAMPAIGN, -1),
            ButtonId.HOME => Find(Marker.MAIN_START, -1, "NEWBIE_GUIDE_002"),
            _ => Find(Marker.MAIN_HOME, -1, "NEWBIE_GUIDE_001")
        };

    static Hint Find(Marker type, int value, string? tip = null) => new(UITutorialMarker.FindMarker(type, value), tip?.GetML());

    /// One that lies further down in the inventory comes up first.
    Hint CardHint(TQPlayerSkillCard card, UITutorialMarker? marker) =>
        layerMain.contentCard is UILayerMainContentCard cards && !cards.BringIntoView(card.info.id) ? nothing : new(marker, "NEWBIE_GUIDE_003".GetML(card.info.locName.GetML()));

    /// The first card whose first level mends doors. -1: there is none.
    static int FindRepairCard()
    {
        foreach (var (id, levels) in SkillCardLevelDataManager.Instance.GetAllObjects())
            if (levels.GetValueOrDefault(1)?.GetActiveSkillData()?.skillType == InGameSkillType.Repair) return id;
        return -1;
    }

    /// The marker's middle, as the cursor's own canvas counts.
    static Vector3 PlaceFor(UITutorialCursor cursor, UITutorialMarker marker)
    {
        if (Canvas.Of(cursor.Object) is not { } canvas || !Matrix3x2.Invert(canvas.ToWindow, out var back)) return marker.Object.WorldPosition;
        return new(Vector2.Transform(marker.Pixel, back * canvas.Object.World), 0);
    }
}
