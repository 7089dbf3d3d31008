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

    public override void Excute(UnitObject unitObject)
    {
        base.Excute(unitObject);
        foreach (var data in spawnUnitTriggerData)
            Battle.Enemy!.SpawnUnit(new() { enemyId = data.enemyId, spawnCount = data.spawnCount, spawnTime = data.spawnTime }, data.location.GetLocation());
    }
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

    public override int SetTrigger(int triggerNo)
    {
        if (disableObjectWhenTriggerExcute is { } hidden) hidden.WorldPosition = hidden.WorldPosition with { Z = hidden.WorldPosition.Y };
        return base.SetTrigger(triggerNo);
    }

    public override void Excute(UnitObject unitObject)
    {
        base.Excute(unitObject);
        disableObjectWhenTriggerExcute?.Active = false;
        var side = Battle.GetPlayer(unitObject.ownedPlayerID)!;
        foreach (var data in spawnTowerTriggerData)
        {
            var place = data.location.GetLocation();
            side.BuildTowerForced(data.spawnTowerId, place);
            BattleEffectManager.Instance?.ShowEffect(spawnEffect, Battle.WorldOf(place));
        }
    }
}

/// Puts whoever comes in into the nearest free bed.
public sealed class TeleportBedInTrigger : BaseTrigger
{
    public override void Excute(UnitObject unitObject)
    {
        base.Excute(unitObject);
        GameMapNode? nearest = null;
        float least = float.MaxValue;
        foreach (var node in Battle.Neutral!.bedTowerNodes)
        {
            float far = Battle.battleMap!.Calculator!.GetDistance(node.coordinate, unitObject.Location);
            if (far < least) (nearest, least) = (node, far);
        }
        if (nearest != null) unitObject.unitAI?.BedOccupie(nearest);
    }
}

public sealed class StageWinTrigger : BaseTrigger
{
    public override void Excute(UnitObject unitObject)
    {
        base.Excute(unitObject);
        unitObject.unitAI?.BedOccupiedDone();
        Battle.SetProcess(BattleProcess.VictoryDirecting);
    }
}
