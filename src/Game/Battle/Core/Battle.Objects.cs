/// Makes and removes what is on the board.
public partial class Battle
{
    /// What a lost bed costs its owner. It must be fatal.
    const long LostBed = 100;

    public virtual TowerObject MakeTowerObject(int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower)
    {
        var made = ResourceUtils.GetTowerPrefab(towerId, battleLayerTransform) ?? throw new InvalidOperationException($"Tower {towerId} has no template.");
        made.WorldPosition = WorldOf(coordinate);
        var tower = made.Get<TowerObject>();
        tower.Setup(this, playerId, towerId, coordinate, freeTower);
        totalObjectList[tower.GetObjectID()] = tower;
        tower.SetTowerAI();
        battleMap!.GetMapNode<GameMapNode>(coordinate)!.SetOwner(tower.GetObjectID());
        return tower;
    }

    public virtual void RemoveTowerObject(int towerObjectId)
    {
        if (FindObject(towerObjectId) is not TowerObject tower) return;
        totalObjectList.Remove(towerObjectId);
        commonTowerObjects.Remove(tower);
        var (row, owner) = (tower.towerTemplate, GetPlayer(tower.ownedPlayerID)!);
        if (MainPlayer!.OwnedTiles is { } tiles && (owner == MainPlayer && row.towerType != TOWER_CATEGORY.DOOR || tiles.ContainsKey(tower.Location)))
            SetPlayerTile(tower.Location);
        owner.RemoveTowerObject(towerObjectId, true);
        foreach (var side in Players.Values)
        {
            side.unitManager.unitBuffHolder.RemoveBuff(towerObjectId);
            side.towerManager.towerBuffHolder.RemoveBuff(towerObjectId);
        }
        if (row.towerType == TOWER_CATEGORY.BED && owner.mainPlayerObject is { } sleeper && sleeper.IsAlive())
        {
            sleeper.ReduceHP(0, LostBed);
            return;
        }
        if (row.towerType != TOWER_CATEGORY.NONE && (row.towerType & ~TOWER_CATEGORY.ENEMY_TARGET_NEUTRAL) == 0
            && Neutral!.firstEnemyTargets.Remove(tower) && Neutral.firstEnemyTargets.Count == 0)
        {
            MainPlayer.campaignRecord.isGeneratorLost = true;
            BattleEventManager.AddEvent(new GameDefeatEvent(this));
        }
        if (tower.IsNotDestroyObject()) tower.SetRemainSprite();
        else tower.Object.Destroy();
    }

    public virtual UnitObject MakeUnitObject(int playerId, int unitId, MapNodeCoordinate coordinate)
    {
        var made = ResourceUtils.GetUnitPrefab(battleLayerTransform) ?? throw new InvalidOperationException("Units have no template.");
        made.WorldPosition = WorldOf(coordinate);
        var unit = made.Get<UnitObject>();
        unit.Setup(this, playerId, unitId, coordinate);
        totalObjectList[unit.GetObjectID()] = unit;
        var side = GetPlayer(playerId)!;
        side.unitManager.AddObject(unit);
        if (side == Neutral) return unit;
        unit.SetUnitAI(ResourceUtils.GetUnitAI(this, unit, side == MainPlayer, side != MainPlayer && side != Enemy));
        unit.enemyUnitAI?.UnitSkillHolder?.ActivateSkill(UnitState.Spawned, null);
        if (side != Enemy) side.SetMainPlayerObject(unit);
        var account = IBattleAccount.Current;
        if (side == MainPlayer) unit.unitData?.SetupProfile(unitId, account.nickname, account.EmblemId);
        else unit.unitData?.SetupProfile(unitId, null, -1);
        unit.unitData?.SetupLevel(side == Enemy, unit.Level);
        return unit;
    }

    public virtual void RemoveUnitObject(int unitObjectId)
    {
        if (FindObject(unitObjectId) is not UnitObject unit) return;
        if (unit.ownedPlayerID == enemyPlayerID)
        {
            if (Enemy!.CheckAllUnitDie()) BattleEventManager.AddEvent(new GameVictoryEvent(this));
            else Enemy.AddExpUnitDead(unit.levelTemplate);
        }
        else if (unit == MainPlayer!.mainPlayerObject)
        {
            lastBossObject = FindObject(unit.lastAttackedId) as UnitObject;
            BattleEventManager.AddEvent(new GameDefeatEvent(this));
        }
        GetPlayer(unit.ownedPlayerID)!.unitManager.RemoveObject(unitObjectId, true);
        // The victory still looks at the last one.
        if (Enemy!.CheckAllUnitDie()) return;
        totalObjectList.Remove(unitObjectId);
        unit.Object.Destroy();
    }

    public virtual BulletObject MakeBulletObject(BulletData bulletData)
    {
        var made = bulletObjectPool!.Pop();
        made.WorldPosition = bulletData.fireLocation;
        var bullet = made.Get<BulletObject>();
        bullet.SetBattle(this, bulletData);
        bulletManager.AddObject(bullet);
        return bullet;
    }

    public virtual void RemoveBulletObject(int bulletObjectId, bool isCritical)
    {
        if (bulletManager.FindObject(bulletObjectId) is not { } bullet) return;
        var (data, place) = (bullet.Data, bullet.Object.WorldPosition);
        BattleEffectManager.Instance?.ShowEffect(isCritical ? data.effectTypeCrit : data.effectType, place);
        SoundManager.Instance?.PlayBattleSFX(data.sfxType, place with { Z = 0 });
        bulletManager.RemoveObject(bulletObjectId, true);
        bulletObjectPool!.Push(bullet.Object);
    }

    public virtual void RemoveAllBulletObject() => bulletManager.RemoveAll(bulletObjectPool);

    /// The index keeps orbs of fixed and of random places apart.
    public virtual void MakeOrbObject(int orbId, int index, OrbType orbType, MapNodeCoordinate coordinate)
    {
        var made = ResourceUtils.MakeOrbObject(orbId, battleLayerTransform) ?? throw new InvalidOperationException($"Orb {orbId} has no template.");
        var orb = made.Get<OrbObject>();
        orb.Setup(this, orbId, index + (IBattleStart.Instance?.CampaignSeed ?? 0), orbType, coordinate);
        made.WorldPosition = WorldOf(coordinate);
        orbManager.AddObject(orb);
    }
}
