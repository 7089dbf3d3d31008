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
        Show(missing.HasFlag(TowerBuildValidation.REQ_COST_GOLD), missing.HasFlag(TowerBuildValidation.REQ_COST_ENERGY), missing != TowerBuildValidation.AVAILABLE);
        txtLimit?.color = missing.HasFlag(TowerBuildValidation.MAX_COUNT) ? colorCostLimitRequired : colorCostLimitDefault;
    }

    public bool ValidForBuildable(BattlePlayer side, TowerData tower, int maxBuildCount)
    {
        var missing = side.BuildableTower(tower, costGold, costEnergy, maxBuildCount);
        if (!HasEnough(missing.HasFlag(TowerBuildValidation.REQ_COST_GOLD), missing.HasFlag(TowerBuildValidation.REQ_COST_ENERGY))) return false;
        if (!missing.HasFlag(TowerBuildValidation.MAX_COUNT)) return true;
        BattleUIManager.ShowToastMessage(ToastMessageType.WARNING, BattleMessageUtils.MAX_BUILD_COUNT(maxBuildCount));
        return false;
    }

    public void OnUpdateForUpgrade(BattlePlayer side, TowerData tower)
    {
        var missing = side.UpgradableTower(tower, costGold, costEnergy);
        Show(missing.HasFlag(TowerUpgradeValidation.REQ_COST_GOLD), missing.HasFlag(TowerUpgradeValidation.REQ_COST_ENERGY), missing != TowerUpgradeValidation.AVAILABLE);
    }

    public bool ValidForUpgrade(BattlePlayer side, TowerData tower)
    {
        var missing = side.UpgradableTower(tower, costGold, costEnergy);
        if (!missing.HasFlag(TowerUpgradeValidation.REQ_TOWER))
            return HasEnough(missing.HasFlag(TowerUpgradeValidation.REQ_COST_GOLD), missing.HasFlag(TowerUpgradeValidation.REQ_COST_ENERGY));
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
        BattleUIManager.ShowToastMessage(ToastMessageType.WARNING, BattleMessageUtils.NOT_ENOUGH_TABLET);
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
