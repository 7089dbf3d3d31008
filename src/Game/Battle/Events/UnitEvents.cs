public sealed class SpawnUnitEvent(Battle owner, MapNodeCoordinate coordinate, int playerOwnerId, int unitTemplateId, bool playSpawnSound, float delay)
    : TQBattleEvent(owner, delay)
{
    /// The first monster ends the preparation. None comes once the battle is over.
    public override void Excute()
    {
        bool isEnemy = playerOwnerId == battle.enemyPlayerID;
        if (isEnemy && battle.Enemy!.WaitingSpawns > 0) battle.Enemy.WaitingSpawns--;
        if (isEnemy && battle.battleProcess <= BattleProcess.Victory) return;
        var unit = battle.MakeUnitObject(playerOwnerId, unitTemplateId, coordinate);
        if (isEnemy) battle.SetProcess(BattleProcess.MainProcess);
        if (playerOwnerId == battle.MainPlayerID) battle.SetPlayerUnitTransform(unit.Object);
        if (playSpawnSound) SoundManager.Instance?.PlayBattleSFX(InGameSFX.ENEMY_SPAWN, battle.WorldOf(coordinate));
        if (!isEnemy || battle is not MissionBattle { battleMissionSystem: { } missions }) return;
        foreach (int buff in missions.GetEnemyUnitBuffs() ?? []) battle.AddBuffToUnit(buff, -1, unit.GetObjectID(), BuffType.MAX, 0, true);
    }
}

public sealed class MoveEvent(Battle owner, int unitObjectId, MapNodeCoordinate startCoordinate, MapNodeCoordinate endCoordinate, bool isShortPath)
    : TQBattleEvent(owner, unitObjectId, unitObjectId, 0)
{
    public override void Excute()
    {
        if (Reciever is not UnitObject unit) return;
        var board = battle.battleMap!;
        var path = isShortPath ? board.GetShortPath(startCoordinate, endCoordinate, E_NODE_STATE.MOVEABLE_GROUND)
            : board.GetPath(startCoordinate, endCoordinate, E_NODE_STATE.MOVEABLE_GROUND);
        unit.unitAI?.SetPath(path!);
    }
}

public sealed class EnemyRunEvent(Battle owner, int unitObjectId, int lastTargetPlayerId) : TQBattleEvent(owner, unitObjectId, lastTargetPlayerId, 0)
{
    public override void Excute() => battle.RunProcess(eventSender, eventReciever);
}

public sealed class CharacterChangeEvent(Battle owner, int unitObjectId, CharacterChangeData data, float delay) : TQBattleEvent(owner, unitObjectId, unitObjectId, delay)
{
    public override void Excute() => (Reciever as UnitObject)?.ChangeUnit(data.nextCharId);
}

public sealed class UnitLevelUpEvent(Battle owner, int unitObjectId) : TQBattleEvent(owner, unitObjectId, unitObjectId, 0)
{
    public override void Excute() => Reciever?.LevelUp();
}

public sealed class RemoveUnitEvent(Battle owner, int unitObjectId, float delay) : TQBattleEvent(owner, 0, unitObjectId, delay)
{
    public override void Excute() => battle.RemoveUnitObject(eventReciever);
}

public sealed class DieEvent(Battle owner, int objectId) : TQBattleEvent(owner, 0, objectId, 0)
{
    public override void Excute() => battle.DieProcess(eventReciever);
}
