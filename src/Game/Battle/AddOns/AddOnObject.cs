/// The picture of an add-on on its tower.
public sealed class AddOnObject : UpdateableMonoScript
{
    public SpriteLook? mainImageRenderer;

    /// Fixed on its tower. Not to be confused with whether the component runs.
    public new bool IsLive { get; private set; }

    public void FixAddOn()
    {
        if (IsLive) return;
        IsLive = true;
        Show();
    }

    public void WhenAttackUnit(UnitObject enemy, TowerObject attackTower) => Show();

    public void WhenDamagedDoor(TowerObject door, UnitObject enemy, float damage) => Show();

    void Show()
    {
        if (IsLive) mainImageRenderer?.Enabled = true;
    }
}
