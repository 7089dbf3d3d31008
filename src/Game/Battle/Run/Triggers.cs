[Saved]
public sealed class SpawnUnitTriggerData
{
    public TriggeredLocation location;
    public int enemyId, spawnCount = 1;

    /// Seconds.
    public float spawnTime;
}

public sealed class SpawnEnemyTrigger : BaseTrigger
{
    public List<SpawnUnitTriggerData> spawnUnitTriggerData = [];

    public override void Excute(UnitObject unitObject) => throw Todo.Battle(nameof(SpawnEnemyTrigger));
}

[Saved]
public sealed class SpawnTowerTriggerData
{
    public TriggeredLocation location;
    public int spawnTowerId;
}

/// Builds for whoever came in.
public sealed class SpawnTowerTrigger : BaseTrigger
{
    public List<SpawnTowerTriggerData> spawnTowerTriggerData = [];
    public SceneObject? disableObjectWhenTriggerExcute;
    public GameEffectType spawnEffect = GameEffectType.SPAWN_DUST;

    public override void Excute(UnitObject unitObject) => throw Todo.Battle(nameof(SpawnTowerTrigger));
}

public sealed class TeleportBedInTrigger : BaseTrigger
{
    public override void Excute(UnitObject unitObject) => throw Todo.Battle(nameof(TeleportBedInTrigger));
}

public sealed class StageWinTrigger : BaseTrigger
{
    public override void Excute(UnitObject unitObject) => throw Todo.Battle(nameof(StageWinTrigger));
}
