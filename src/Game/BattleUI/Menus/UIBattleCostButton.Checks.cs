using static BattlePlayer;

/// Whether the player may. 'OnUpdate…' only shows it, 'Valid…' also says what is missing: the first thing, gold before energy.
public sealed partial class UIBattleCostButton
{
    static BattleUIManager? Root => BattleUIManager.Instance;

    public void OnUpdateForBuildable(BattlePlayer? side, TowerData? tower, int maxBuildCount)
    {
        TowerBuildValidation missing;
        try { missing = side!.BuildableTower(tower!, costGold, costEnergy, maxBuildCount); }
        catch (Exception error)
        {
            Log.Error($"{error}\n{Root?.Battle?.battleProcess}");
            if (side == null) Log.Error("Player is Null Error");
            if (tower == null) Log.Error("TowerData is Null Error");
            return;
        }
        Show((missing & TowerBuildValidation.REQ_COST_GOLD) != 0, (missing & TowerBuildValidation.REQ_COST_ENERGY) != 0, missing != TowerBuildValidation.AVAILABLE);
        txtLimit?.color = (missing & TowerBuildValidation.MAX_COUNT) != 0 ? colorCostLimitRequired : colorCostLimitDefault;
    }

    public bool ValidForBuildable(BattlePlayer side, TowerData tower, int maxBuildCount)
    {
        var missing = side.BuildableTower(tower, costGold, costEnergy, maxBuildCount);
        if (!HasEnough((missing & TowerBuildValidation.REQ_COST_GOLD) != 0, (missing & TowerBuildValidation.REQ_COST_ENERGY) != 0)) return false;
        if ((missing & TowerBuildValidation.MAX_COUNT) == 0) return true;
        BattleUIManager.ShowToastMessage(ToastMessageType.WARNING, BattleMessageUtils.MAX_BUILD_COUNT(maxBuildCount));
        return false;
    }

    public void OnUpdateForUpgrade(BattlePlayer side, TowerData tower)
    {
        var missing = side.UpgradableTower(tower, costGold, costEnergy);
        Show((missing & TowerUpgradeValidation.REQ_COST_GOLD) != 0, (missing & TowerUpgradeValidation.REQ_COST_ENERGY) != 0, missing != TowerUpgradeValidation.AVAILABLE);
    }

    public bool ValidForUpgrade(BattlePlayer side, TowerData tower)
    {
        var missing = side.UpgradableTower(tower, costGold, costEnergy);
        if ((missing & TowerUpgradeValidation.REQ_TOWER) == 0)
            return HasEnough((missing & TowerUpgradeValidation.REQ_COST_GOLD) != 0, (missing & TowerUpgradeValidation.REQ_COST_ENERGY) != 0);
        Root?.ShowToastRequireTower(TowerDataManager.Instance.FindObject(tower.reqTowerId));
        return false;
    }

    public void OnUpdateBasic(BattlePlayer side) =>
        Show(side.playerGold < costGold, side.playerEnergy < costEnergy, side.playerGold < costGold || side.playerEnergy < costEnergy);

    public bool ValidBasic(BattlePlayer side) => HasEnough(side.playerGold < costGold, side.playerEnergy < costEnergy);

    public static void SayGoldIsShort()
    {
        Root?.EtcUI.ShakeGold();
        BattleUIManager.ShowToastMessage(ToastMessageType.WARNING, BattleMessageUtils.NOT_ENOUGH_GOLD);
    }

    public static void SayEnergyIsShort()
    {
        Root?.EtcUI.ShakeEnergy();
        bool earns = Root?.Battle?.GetMyPlayer()?.towerManager.GetSameCategoryTowers(TOWER_CATEGORY.PHARMACY, withSampleTower: true).Count != 0;
        BattleUIManager.ShowToastMessage(ToastMessageType.WARNING, earns ? BattleMessageUtils.NOT_ENOUGH_TABLET : BattleMessageUtils.NO_TABLET_SOURCE);
    }

    static bool HasEnough(bool lacksGold, bool lacksEnergy)
    {
        if (lacksGold) SayGoldIsShort();
        else if (lacksEnergy) SayEnergyIsShort();
        return !lacksGold && !lacksEnergy;
    }

    void Show(bool lacksGold, bool lacksEnergy, bool isOff)
    {
        Paint(txtGold, lacksGold);
        Paint(txtEnergy, lacksEnergy);
        dimd.Active = isOff;
    }

    void Paint(Text text, bool isShort) =>
        (text.color, text.ink) = isShort ? (colorCostValueRequired, inkRequired) : (colorCostValueDefault, inkDefault);
}
