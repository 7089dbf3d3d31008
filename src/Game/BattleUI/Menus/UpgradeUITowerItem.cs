using static BattlePlayer;

/// One level of the selected tower: the one that it has, or the next one with its price.
public sealed class UpgradeUITowerItem : Component
{
    public SceneObject level;
    public Text txtLevel;
    public MVSpriteAtlasImageRenderer thumb, thumbBullet;
    public Text txtName, txtExplain, txtRequired, txtComment, txtCardEffect;
    public SceneObject upgradeHeader;
    public UIBattleCostButton btnUpgrade, btnUpgradeAd;
    public SceneObject btnActivated;
    public UITutorialMarker tutorialMarker;

    /// For what gets better.
    public Colour colorBetter = Colour.White;

    TowerData? towerInfo;

    static BattleUIManager? Root => BattleUIManager.Instance;
    static BattlePlayer battlePlayer => Root!.Battle!.GetMyPlayer()!;

    public void DrawItem(TowerData tower, bool isNextLevel, bool canUpgradeFree)
    {
        if (towerInfo != tower) txtExplain.Value = "";
        towerInfo = tower;
        DrawInformation(tower, isNextLevel);
        level.Active = (tower.towerType & ~TOWER_CATEGORY.LEVELING_TOWER) == 0;
        txtLevel.Value = $"#{tower.level}";
        upgradeHeader.Active = btnUpgrade.Object.Active = isNextLevel;
        btnUpgradeAd.Object.Active = isNextLevel && canUpgradeFree;
        btnActivated.Active = !isNextLevel;
        if (isNextLevel) OnUpdate();
    }

    /// The side's gold or energy changed.
    public void OnUpdate()
    {
        if (towerInfo != null) btnUpgrade.OnUpdateForUpgrade(battlePlayer, towerInfo);
    }

    /// Colours the words of the explanation that differ from the other level's.
    public void PointOutChanges(UpgradeUITowerItem from) =>
        txtExplain.Value = WordChanges.Colour(from.txtExplain.Value, txtExplain.Value, colorBetter);

    public void OnUpgrade()
    {
        if (!IsThere(out var tower, out var node) || towerInfo == null) return;
        if (btnUpgrade.ValidForUpgrade(battlePlayer, towerInfo)) Root!.UpgradeEvent(tower.GetObjectID(), tower.templateID, btnUpgrade.costGold, btnUpgrade.costEnergy, node);
    }

    /// A card pays.
    public void OnUpgradeByAd()
    {
        if (IsThere(out var tower, out var node) && towerInfo != null) Root!.UpgradeFreeEvent(tower.GetObjectID(), node);
    }

    public void OnActivated() => BattleUIManager.ShowToastMessage(ToastMessageType.INFO, "COM152".GetML());

    void DrawInformation(TowerData tower, bool isNextLevel)
    {
        var (side, selected) = (battlePlayer, Root!.MainProcessUI.GetSelectedTower());
        TQUIUtils.DrawTowerThumb(thumb, tower, thumbBullet);
        txtName.Value = tower.GetName();
        var (gold, energy) = side.GetPrice(tower, BuffType.DISCOUNT_U);
        btnUpgrade.SetCost(gold, energy, false, null);
        btnUpgradeAd.SetCost(0, 0, false, null);
        tutorialMarker.value = tower.id;
        TowerTexts.Explain(txtExplain, tower, side, selected?.GetObjectID() ?? -1, selected?.towerTemplate.towerType ?? tower.towerType);
        TowerTexts.ShowIfAny(txtComment, tower.GetComment());
        TowerTexts.ShowIfAny(txtCardEffect, isNextLevel ? null : tower.GetLinkedCardExplain(side));
        txtRequired.Object.Active = isNextLevel && tower.reqTowerId != -1;
        if (!txtRequired.Object.Active) return;
        txtRequired.Value = "REQUIRE_TOWER_LABEL".GetML(TowerDataManager.Instance.FindObject(tower.reqTowerId).GetName());
        bool isMissing = side.UpgradableTower(tower, gold, energy).HasFlag(TowerUpgradeValidation.REQ_TOWER);
        txtRequired.color = isMissing && BattleEffectManager.Instance is { } effects ? effects.colorRequiredTower : txtExplain.color;
    }

    /// Closes everything when the tower is gone.
    static bool IsThere(out TowerObject tower, out GameMapNode node)
    {
        var menus = Root!.MainProcessUI;
        (tower, node) = (menus.GetSelectedTower()!, menus.SelectedNode!);
        if (tower != null) return true;
        Root.Deselect(node);
        menus.HideAll();
        return false;
    }
}
