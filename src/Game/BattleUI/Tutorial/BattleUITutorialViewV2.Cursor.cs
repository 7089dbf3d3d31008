using System.Globalization;
using ZP.Game.Common;
using static BattleUITutorialLayer;
using static UITutorialCursor;
using static UITutorialMarker.Type;

/// What the hand points at: the next thing that the step needs.
public sealed partial class BattleUITutorialViewV2
{
    /// The tip that was written last, and of what.
    (string Key, int Of, string Text) tip;

    void UpdateCursor()
    {
        if (parent is not { } layer) return;
        if (Battle is not { } battle || !isRead && battle.battleProcess is not (BattleProcess.ReadyProcess or BattleProcess.MainProcess) || currentTutorial is not { } step) layer.HideCursor();
        else if (!step.info.isFinal && step.isComplete) PointAt(layer.IsCovered ? null : UITutorialMarker.FindMarker(TUTORIAL_COMPLETE, -1));
        else if (PopupManager.Instance.popupItems.Count > 0) layer.HideCursor();
        else if (step.info.actionType == TutorialData.ActionType.INTO_BED) PointAtBed(battle);
        else if (layer.CanMendDoor) layer.PointAtDoor(); // who reads slowly would lose it before the lesson comes to it
        else if (step.info.actionType == TutorialData.ActionType.BUILD_TOWER_ID && int.TryParse(step.info.actionValue, CultureInfo.InvariantCulture, out int towerId))
            PointAtTower(battle, TowerDataManager.Instance.FindObject(towerId));
        else layer.PointAtDoor();
    }

    /// The next one that nobody lies in.
    void PointAtBed(Battle battle)
    {
        if (battle.MainPlayer?.mainPlayerObject is { } character && battle.Neutral?.GetNearBedNode(character.Location) is { } bed)
        {
            var place = battle.WorldOf(bed.coordinate);
            parent!.SetCursorDrag((parent.Sees(place) ? "COM113" : "COM114").GetML(), TargetLayer.BATTLE, character.Object.WorldPosition, place);
        }
        else parent!.HideCursor();
    }

    /// Whatever is of its kind already grows towards it; else it is to be built.
    void PointAtTower(Battle battle, TowerData target)
    {
        var (side, isMenuOpen) = (battle.MainPlayer!, parent!.Owner!.MainProcessUI.GetActiveUI() != MainProcessUIType.None);
        if (FirstOfKind(side, target.towerType) is { } tower)
        {
            if (UITutorialMarker.FindMarker(TOWER_UPGRADE_BUTTON, target.id) is { } upgrade) PointAt(upgrade);
            else if (isMenuOpen) parent.HideCursor();
            else parent.SetCursorClick(TipOf(tower.towerTemplate), TargetLayer.BATTLE, battle.WorldOf(tower.Location), FocusStyle.CIRCLE);
        }
        else if (UITutorialMarker.FindMarker(TOWER_BUILD_TABMENU_BUTTON, (int)target.menuGroup) is { } tab)
        {
            if (tab.valueInstance?.Own<Toggle>() is { On: true }) PointAt(UITutorialMarker.FindMarker(TOWER_BUILD_BUTTON, target.id));
            else PointAt(tab, Tip("COM105", tab.value, TQUIUtils.GetBuildTabMenuLabel((TOWER_MENU_GROUP)tab.value)));
        }
        else if (!isMenuOpen && FindPlace(side, target) is { } node) parent.SetCursorClick("COM104".GetML(), TargetLayer.BATTLE, battle.WorldOf(node.coordinate), FocusStyle.RECT);
        else parent.HideCursor();
    }

    void PointAt(UITutorialMarker? marker, string? tip = null)
    {
        if (marker == null) parent!.HideCursor();
        else parent!.SetCursorClick(tip, marker, FocusStyle.CIRCLE);
    }

    /// Turrets belong where monsters come in.
    static GameMapNode? FindPlace(ActivePlayer side, TowerData target) =>
        target.towerType == TOWER_CATEGORY.ATTACK && side.linkedDoorObject is [var door, ..] ? side.GetNearestEmptyNode(door.Location) : side.GetFreeTowerBuildCoordinate(target.id, null);

    static TowerObject? FirstOfKind(ActivePlayer side, TOWER_CATEGORY kind)
    {
        foreach (var tower in side.towerManager.battleObjects.Values)
            if ((tower.towerTemplate.towerType & ~kind) == 0) return tower;
        return null;
    }

    string TipOf(TowerData tower) => tower.towerType switch
    {
        TOWER_CATEGORY.DOOR => "COM111".GetML(),
        TOWER_CATEGORY.ATTACK => "COM112".GetML(),
        TOWER_CATEGORY.BED => "COM110".GetML(),
        _ => Tip("COM103", tower.id, tower.GetName())
    };

    /// It is asked for in every frame.
    string Tip(string key, int of, string parameter)
    {
        if (tip.Key != key || tip.Of != of) tip = (key, of, key.GetML(parameter));
        return tip.Text;
    }
}
