/// A unit of a room: the room makes it on every machine, and brings its looks when they are loaded.
public partial class UnitObject
{
    public virtual void MultiplaySetup(Battle battle, int playerID, int unitID, MapNodeCoordinate coordinate)
    {
        this.battle = battle;
        ownedPlayerID = playerID;
        SpawnedUnitId = unitID;
        templateID = unitID;
        Location = coordinate;
        OverrideObjectID(battle.GetPlayer(playerID)!.GetNextPersonalObjectId());
        (lastAttackedId, unitTemplate) = (-1, CharacterDataManager.Instance.FindObject(unitID));
        (isPlayerObject, isEnemy) = (playerID == IBattleRoom.Instance.BattleID, playerID == battle.enemyPlayerID);
        abnormalStateHolder = new(battle, GetObjectID());
        BeginLevel();
        if (isEnemy)
        {
            BeMonster(lowest: 0);
            GrowWithWaves();
        }
        SetStats(1);
    }

    public void SetMultiplayUnitData(UnitData loadedData)
    {
        unitData?.Object.Destroy();
        unitData = loadedData;
        loadedData.Object.MoveUnder(Object);
        Dress();
        IBattleRoom.Instance.ShowProfile(loadedData, ownedPlayerID);
        loadedData.SetupLevel(isEnemy, Level);
    }

    public void MultiplayChangeUnit(int unitTemplateId, UnitData changeData)
    {
        changeData.Object.MoveUnder(Object);
        Become(unitTemplateId, changeData);
    }

    /// On the master's machine.
    public void MultiplayUpdate(float time)
    {
        base.OnUpdate(time);
        unitAI?.OnUpdate(time);
        unitData?.OnUpdate(time);
    }

    /// Waves that came by chance make those who follow stronger.
    void GrowWithWaves()
    {
        var room = IBattleRoom.Instance;
        if (room.RndSpawnCallCount <= 0 || room.selectedCampaignData is not { enemyRndSpawnBuff: > 0 } stage) return;
        GiveBuff(stage.enemyRndSpawnBuff, room.RndSpawnCallCount);
    }
}
