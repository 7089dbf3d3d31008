/// Sells the selected tower at once, for a part of what was paid into it.
public sealed class SellTowerListItem : Component
{
    public UIBattleCostButton btnSell;

    public void Draw(TowerObject tower)
    {
        float rate = TQRootV2.Instance.constManager.GetInt("REFUND_COST_RATE", 0) / 100f;
        btnSell.SetCost(Refund(tower.stackGold, rate), Refund(tower.stackEnergy, rate), false, static amount => "+" + amount);
    }

    public void OnSell()
    {
        var root = BattleUIManager.Instance!;
        if (root.MainProcessUI.GetSelectedTower() is { } tower) root.RemoveEvent(tower.GetObjectID(), btnSell.costGold, btnSell.costEnergy, root.MainProcessUI.SelectedNode!);
    }

    static long Refund(long stack, float rate) => stack < 1 ? stack : (long)(rate * stack);
}
