/// Leads whoever inspects a tower's object to its stats.
public sealed class TowerObjectStatsDebug : Component
{
    public TowerObject? towerObject;

    public void Init() => towerObject = Object.Own<TowerObject>();
}

/// The same for units.
public sealed class UnitObjectStatsDebug : Component
{
    public UnitObject? unitObject;

    public void Init() => unitObject = Object.Own<UnitObject>();
}
