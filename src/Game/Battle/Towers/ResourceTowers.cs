/// Earns gold or energy every second.
public class ResourceTowerAI : BaseTowerAI
{
    public ResourceTowerAI(Battle owner, TowerObject tower) : base(owner, tower) => passedTime = actionDelay;

    public BattlePlayer player => Owner;

    public override void Action(float time) => Action_Campaign();

    public void Action_Campaign() => throw Todo.Battle(nameof(Action_Campaign));

    public override void UnFreezeApp(float pausedSec) => throw Todo.Battle(nameof(UnFreezeApp));

    public override long ProduceGold() => throw Todo.Battle(nameof(ProduceGold));

    public override long ProduceEnergy() => throw Todo.Battle(nameof(ProduceEnergy));

    /// What belongs to nobody earns nothing.
    public override void OnUpdate(float time)
    {
        if (towerObject.ownedPlayerID != battle.neutralPlayerID) base.OnUpdate(time);
    }
}

/// Earns as much as the side's best gold tower.
public sealed class IVAcceleratorAI(Battle owner, TowerObject tower) : ResourceTowerAI(owner, tower)
{
    public override void Action(float time) => throw Todo.Battle(nameof(IVAcceleratorAI));
}

/// Earns as much as the side's best pharmacy.
public sealed class PharmacyAcceleratorAI(Battle owner, TowerObject tower) : ResourceTowerAI(owner, tower)
{
    public override void Action(float time) => throw Todo.Battle(nameof(PharmacyAcceleratorAI));
}

/// Keeps gold from thieves, and pays interest.
public sealed class SafeBoxTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    public long SafeGoldAmount { get; private set; }
    public float InterestValue { get; private set; }

    public BattlePlayer player => Owner;

    public override void Action(float time) => throw Todo.Battle(nameof(SafeBoxTowerAI));
}
