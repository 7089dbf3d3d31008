/// What stands on the shared board.
public sealed partial class MultiplayBattle
{
    const long LostBed = 100;

    /// An id that is taken moves on to the side's next free one.
    public void AddObject(BattleObject one)
    {
        var side = GetPlayer(one.ownedPlayerID)!;
        while (totalObjectList.TryGetValue(one.GetObjectID(), out var there) && there != one)
        {
            Log.Error($"Duplicate Object ID Error: {one.templateID}, {one.Location} | {there.templateID}, {there.Location}");
            if (side.towerManager.FindObject(one.GetObjectID()) == one) side.towerManager.battleObjects.Remove(one.GetObjectID());
            one.OverrideObjectID(side.GetNextPersonalObjectId());
        }
        if (one is UnitObject unit) side.unitManager.AddObject(unit);
        else if (one is TowerObject tower) side.AddTowerObject(tower);
        totalObjectList[one.GetObjectID()] = one;
        one.Object.MoveUnder(battleLayerTransform, keepWorldPlace: true);
    }

    public void AddBullet(BulletObject bullet)
    {
        bulletManager.AddObject(bullet);
        bullet.Object.MoveUnder(battleLayerTransform, keepWorldPlace: true);
    }

    public override void MakeTowerEvent(int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower) =>
        MakeTower(playerId, GetNewObjectID(playerId), towerId, coordinate, freeTower);

    /// Number: its own among those of its side, by which all know it.
    public TowerObject MakeTower(int playerId, int number, int towerId, MapNodeCoordinate coordinate, bool freeTower)
    {
        var made = ResourceUtils.GetTowerPrefab(towerId, battleLayerTransform) ?? throw new InvalidOperationException($"Tower {towerId} has no template.");
        made.WorldPosition = WorldOf(coordinate);
        GetPlayer(playerId)!.ReserveObjectId(number);
        var tower = made.Get<TowerObject>();
        tower.MultiplaySetup(this, number, playerId, towerId, coordinate, freeTower);
        AddObject(tower);
        tower.SetTowerAI();
        battleMap!.GetMapNode<GameMapNode>(coordinate)!.SetOwner(tower.GetObjectID());
        MakeTowerCompleteEvent(tower.GetObjectID(), 0);
        return tower;
    }

    public override void MakeTowerCompleteEvent(int towerObjectId, float buildTime)
    {
        if (FindObject(towerObjectId) is not TowerObject tower) return;
        tower.BuildDone();
        if (tower.isPlayerObject) RemovePlayerTile(tower.Location);
    }

    public override void UpgradeTowerEvent(int towerObjectId) => (FindObject(towerObjectId) as TowerObject)?.UpgradeDone(false);

    public override void RemoveTowerObject(int towerObjectId)
    {
        if (FindObject(towerObjectId) is not TowerObject tower) return;
        commonTowerObjects.Remove(tower);
        var (row, owner) = (tower.towerTemplate, GetPlayer(tower.ownedPlayerID)!);
        if (GetMyPlayer()?.OwnedTiles is { } tiles && (tower.isPlayerObject && row.towerType != TOWER_CATEGORY.DOOR || tiles.ContainsKey(tower.Location)))
            SetPlayerTile(tower.Location);
        totalObjectList.Remove(towerObjectId);
        owner.RemoveTowerObject(towerObjectId, true);
        ForgetBuffs(towerObjectId);
        if (row.towerType == TOWER_CATEGORY.BED && owner.mainPlayerObject is { } sleeper && sleeper.IsAlive())
        {
            if (IsMaster) Handler.ForceDamage(sleeper.GetObjectID(), LostBed);
            return;
        }
        if (row.towerType != TOWER_CATEGORY.NONE && (row.towerType & ~TOWER_CATEGORY.ENEMY_TARGET_NEUTRAL) == 0
            && Neutral!.firstEnemyTargets.Remove(tower) && Neutral.firstEnemyTargets.Count == 0)
            BattleEventManager.AddEvent(new GameDefeatEvent(this));
        if (tower.IsNotDestroyObject()) tower.SetRemainSprite();
        else tower.Object.Destroy();
    }

    public override void RemoveUnitObject(int unitObjectId)
    {
        if (FindObject(unitObjectId) is not UnitObject unit) return;
        var (owner, level, spawned, place, attacker) = (GetPlayer(unit.ownedPlayerID)!, unit.levelTemplate, unit.SpawnedUnitId, unit.Location, unit.lastAttackedId);
        totalObjectList.Remove(unitObjectId);
        directingFocusNode = null;
        if (owner == Enemy)
        {
            owner.unitManager.RemoveObject(unitObjectId, true);
            ForgetBuffs(unitObjectId);
            Enemy.AddExpUnitDead(level);
            if (Enemy.originSpawnUnitDatas.Find(known => known.enemyId == spawned) is { } known) known.spawnCount++;
            BaseBattleHandler.Instance?.DrawPortraitStateDead(owner.playerID, unitObjectId, spawned);
            if (IsMaster && unit.Object.Own<RelayView>() is { } view) Room.Relay.Destroy(view);
        }
        else if (owner is MultiBattlePlayer member)
        {
            // Only the master saw what killed it.
            unit.SetNowHP(0);
            LosePatient(member, unit, place, attacker);
        }
        else owner.unitManager.RemoveObject(unitObjectId, true);
    }

    public override void DieProcess(int objectId)
    {
        if (FindObject(objectId) is not { DieProcessDone: false } dying) return;
        if (dying is TowerObject && dying.ownedPlayerID != enemyPlayerID && GetPlayer(dying.ownedPlayerID) is { cardSystem: { } cards } side)
            cards.TriggeredSkillActive(SpecialSkillTrigger.BREAK_OBJECT, side, dying, 0, IsMaster, null);
        if (dying.IsAlive()) return;
        if (dying is UnitObject && dying.ownedPlayerID == MainPlayerID && GetMultiBattlePlayer(MainPlayerID) is { testAi: null }) SetPlayerUnitTransform(null);
        dying.Die();
        // A character asks to be removed only where it is its player's own, who may not know yet.
        if (IsMaster && dying is UnitObject && dying.ownedPlayerID != MainPlayerID && GetMultiBattlePlayer(dying.ownedPlayerID) != null) RemoveUnitEvent(objectId, 0);
    }

    public override void DieEvent(int objectId) => DieProcess(objectId);

    /// A new master looks after those whom the last one left.
    public void ClearDeadUnit()
    {
        foreach (var one in totalObjectList.Values.ToArray())
            if (!one.IsAlive()) DieProcess(one.GetObjectID());
    }

    void ForgetBuffs(int objectId)
    {
        foreach (var side in Players.Values)
        {
            side.unitManager.unitBuffHolder.RemoveBuff(objectId);
            side.towerManager.towerBuffHolder.RemoveBuff(objectId);
        }
    }

    void LosePatient(MultiBattlePlayer member, UnitObject character, MapNodeCoordinate place, int attacker)
    {
        var (handler, ui) = (BaseBattleHandler.Instance, BattleUIManager.Instance);
        bool isOwn = member.playerID == MainPlayerID;
        SetDirectionNode(place);
        if (isOwn)
        {
            handler?.BlockInput();
            ui?.SetObserveMode(true);
            lastBossObject = FindObject(attacker) as UnitObject;
            foreach (var tower in member.towerManager.battleObjects.Values) tower.OffUpgradeMark();
        }
        else
            foreach (var side in Members)
                if (side.mainPlayerObject is { } other && other.IsAlive())
                    side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ALLY_DEAD, side, other, 0, IsMaster, null);
        if (member.linkedBedObject is { Exists: true } bed)
        {
            bed.animator?.Die(null);
            bed.DieProfile();
        }
        if (IsMaster && GetAlivePlayerMainObjects().Count == 0) SetProcess(BattleProcess.DefeatDirecting);
        handler?.DrawPortraitStateDead(member.playerID, character.GetObjectID(), character.templateID);
        if (isOwn)
        {
            uiTilemap.Object.Active = false;
            ui?.ChangeBattleUI();
            ui?.SetObserveMode(true);
            if (character.Object.Own<RelayView>() is { } view) Room.Relay.Destroy(view);
        }
        Room.multiPlayRecord?.RecordDieMainCharacter(member.playerID);
    }

    void MakeOrb(int orbId, int seed, OrbType type, MapNodeCoordinate place)
    {
        var made = ResourceUtils.MakeOrbObject(orbId, battleLayerTransform) ?? throw new InvalidOperationException($"Orb {orbId} has no template.");
        var orb = made.Get<OrbObject>();
        orb.Setup(this, orbId, seed, type, place);
        orbManager.AddObject(orb);
        made.WorldPosition = WorldOf(place);
    }
}
