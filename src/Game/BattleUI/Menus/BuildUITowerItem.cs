using Morvale.UI;

/// A tower to build. Only its price is a button.
public sealed class BuildUITowerItem : MVListItemBase<TowerData>
{
    /// Kinds of which all lines share one count.
    const TOWER_CATEGORY CountedTogether = TOWER_CATEGORY.ATTACK | TOWER_CATEGORY.PHARMACY | TOWER_CATEGORY.PRODUCE;

    public SceneObject totalObject;
    public MVSpriteAtlasImageRenderer thumb;
    public Text txtName, description, txtComment, txtCardEffect;
    public UIBattleCostButton btnBuild;
    public UITutorialMarker tutorialMarker;

    /// -1: no limit.
    int maxBuildCount = -1;

    public TowerData? data => GetData();

    static BattlePlayer? battlePlayer => BattleUIManager.Instance?.Battle?.GetMyPlayer();

    /// The battle may have been left over the open menu.
    protected override void Frame()
    {
        if (data != null && battlePlayer is { } side) btnBuild.OnUpdateForBuildable(side, data, maxBuildCount);
    }

    public override void DrawItem(bool selected)
    {
        var (tower, side) = (data!, battlePlayer!);
        totalObject.Active = true;
        TQUIUtils.DrawTowerThumb(thumb, tower, null);
        txtName.Value = tower.GetName();
        TowerTexts.Explain(description, tower, side, -1, tower.towerType);
        TowerTexts.ShowIfAny(txtComment, tower.GetComment());
        TowerTexts.ShowIfAny(txtCardEffect, tower.GetLinkedCardExplain(side));
        var (gold, energy) = side.cardSystem?.CanBuildFreeTower(tower.id) == true ? (0, 0) : side.GetPrice(tower, BuffType.DISCOUNT_B);
        btnBuild.SetCost(gold, energy, false, null);
        tutorialMarker.value = tower.id;
        DrawLimit(tower, side);
        btnBuild.OnUpdateForBuildable(side, tower, maxBuildCount);
    }

    /// The next tower may have nothing to say.
    public override void ClearItem()
    {
        totalObject.Active = false;
        description.Value = "";
    }

    public void OnBuild()
    {
        if (BattleUIManager.Instance is not { MainProcessUI.SelectedNode: { } node } root || data is not { } tower) return;
        if (btnBuild.ValidForBuildable(battlePlayer!, tower, maxBuildCount)) root.BuildEvent(tower.id, btnBuild.costGold, btnBuild.costEnergy, node);
    }

    void DrawLimit(TowerData tower, BattlePlayer side)
    {
        maxBuildCount = side.linkedBattle!.Seat.BuildLimit(side, tower);
        btnBuild.SetLimit(maxBuildCount == -1 ? 0 : CountBuilt(tower, side), maxBuildCount);
    }

    static int CountBuilt(TowerData tower, BattlePlayer side) => (tower.towerType & ~CountedTogether) == 0
        ? side.towerManager.GetSameCategoryTowers(tower.towerType, true).Count
        : side.towerManager.CountSameCategoryTowers(tower.towerType, tower.id);
}
