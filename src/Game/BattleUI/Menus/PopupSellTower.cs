/// Asks before a tower is sold.
public sealed class PopupSellTower : PopupItem
{
    const int LongestAmount = 99999;

    public SceneObject goldObject;
    public Text goldCost;
    public SceneObject energyObject;
    public Text energyCost;

    Action? _onConfirm, _onCancel;

    public override void Dispose() => (_onConfirm, _onCancel) = (null, null);

    public void Show(TowerObject tower, Action? onConfirm, Action? onCancel)
    {
        (_onConfirm, _onCancel) = (onConfirm, onCancel);
        Show(goldObject, goldCost, tower.stackGold);
        Show(energyObject, energyCost, tower.stackEnergy);
    }

    public void OnConfirm()
    {
        _onConfirm?.Invoke();
        base.OnClose();
    }

    public override void OnClose()
    {
        _onCancel?.Invoke();
        base.OnClose();
    }

    static void Show(SceneObject line, Text text, float paid)
    {
        line.Active = paid > 0;
        text.Value = "+" + (paid * TQRootV2.Instance.constManager.GetInt("REFUND_COST_RATE", 0) / 100).GetKMBTString(LongestAmount);
    }
}
