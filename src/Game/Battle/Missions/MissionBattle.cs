/// A challenge: tasks instead of a clock. Whatever happens, it ends as a victory would; its result tells how far the player got.
public sealed partial class MissionBattle : Battle
{
    public BattleMissionSystem battleMissionSystem { get; private set; } = null!;
    public ChallengeData missionCampaignData { get; private set; } = null!;

    /// None until it is decided.
    public CampaignResult isClearInt { get; private set; }

    public override int WARNING_REMAIN_SEC => -1;

    public override void SetBattle(CampaignBasicData campaign, CampaignMapData mapData, BattlePlayerData mainPlayerData, List<BattlePlayerData>? aiDatas)
    {
        // The order matters: the missions must be loaded and the sides seated before SetTileMap,
        // which reads the enemy ids and puts things on the board for each side.
        Begin(campaign);
        missionCampaignData = (ChallengeData)campaign;
        battleMissionSystem = new(this);
        battleMissionSystem.SetMissionGroupID(missionCampaignData.challengeMissionId);
        CharacterNicknameDataManager.Instance.StartCampaign();
        battleReadyTime = Constants.GetFloat("CHALLENGE_PREPARATION_TIME", 0);
        SeatMainPlayer(mainPlayerData);
        SeatOthers(MainPlayerID);
        SetTileMap(mapData);
        // Counts up from below 0: with 10 seconds of preparation it starts at -10, and missions
        // begin to run at 0.
        passedTime = -battleReadyTime;
        Enemy!.SpawnUnit(battleReadyTime);
        Run();
    }

    public override void SetTileMap(CampaignMapData mapData)
    {
        var (places, _) = MakeBoard(mapData);
        Neutral!.SetBedLocations(places[CustomTileType.BED_LOCATION]);
        // Needs the ids of all missions, so SetMissionGroupID has to come first.
        Enemy!.SetSpawnNodes(battleMissionSystem.totalEnemyIds, places[CustomTileType.SPAWN_LOCATION]);
        PlaceObjects(mapData, static row => row.towerType == TOWER_CATEGORY.NONE);
        PlaceTowers(places);
        // Takes the first start location; a map without one fails here.
        Spawn(MainPlayer!, places[CustomTileType.START_LOCATION][0]);
        int hidden = 0;
        HideTowers(MainPlayer!, ref hidden);
    }

    public override void OnUpdate(float time)
    {
        if (Direct(time) || !Advance(time)) return;
        // Caught apart from the missions, so that a failure among monsters or bullets doesn't stop
        // the tasks. What follows it in this block is skipped for the frame.
        try
        {
            // Before SpawnNextUnit, so that a batch due now is already queued when that looks.
            AdditionalSpawn();
            Enemy!.SpawnNextUnit(passedTime);
            bulletManager.OnUpdate(time);
            orbManager.OnUpdate(time);
        }
        catch (Exception error) { Survive(this, error); }
        try { battleMissionSystem.OnUpdate(time); }
        catch (Exception error) { Survive(battleMissionSystem, error); }
        Record.Add(this);
    }

    public override UnitObject MakeUnitObject(int playerId, int unitId, MapNodeCoordinate coordinate)
    {
        // Made first, because the buffs below need its object id. They come from the mission
        // running now, which may no longer be the one that ordered the monster.
        var unit = base.MakeUnitObject(playerId, unitId, coordinate);
        if (playerId != enemyPlayerID) return unit;
        foreach (int id in battleMissionSystem.GetEnemyUnitBuffs() ?? [])
        {
            var row = BuffDataManager.Instance.FindObject(id);
            var buff = TowerBuff.MakeTowerBuff(row);
            (buff.buffTarget, buff.buffTargetId) = (TOWER_CATEGORY.ALL, unit.GetObjectID());
            Enemy!.unitManager.unitBuffHolder.AddBuff(-1, buff, row.isParcent);
        }
        return unit;
    }

    /// Monsters come when it is time for more, or when the board is clear.
    public void AdditionalSpawn()
    {
        // Before the start a batch is ordered only while none is queued; otherwise each frame of
        // the preparation could add another.
        bool isFirst = passedTime <= 0 && Enemy!.spawnUnitDatas.Count == 0;
        if (isFirst || passedTime >= battleMissionSystem.GetNextSpawnTime() || Enemy!.CheckAllUnitDie())
            Enemy!.SetAdditionalSpawnUnitData(battleMissionSystem.GetSpawnUnitData());
    }

    /// One for which no card speaks is not built, and does not count.
    public override void MakeTowerEvent(int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower)
    {
        // Only a clear no stops it: without a player or a card system the answer is null, and the
        // tower is built.
        if (freeTower && GetPlayer(playerId)?.cardSystem?.CanBuildFreeTower(towerId) == false) return;
        base.MakeTowerEvent(playerId, towerId, coordinate, freeTower);
        battleMissionSystem.RecordMission(ChallengeMissionType.BUILD, towerId, 1);
    }

    public override void UpgradeTowerEvent(int towerObjectId)
    {
        // Read before the upgrade, which may change the template. The mission counts the tower
        // that it becomes: if 11 turns into 12, the target is 12.
        int next = FindObject(towerObjectId) is TowerObject tower ? tower.towerTemplate.nextTowerId : -1;
        base.UpgradeTowerEvent(towerObjectId);
        if (next != -1) battleMissionSystem.RecordMission(ChallengeMissionType.UPGRADE, next, 1);
    }

    /// One that a card pays for counts as well.
    public override void UpgradeTowerImmediatlyEvent(int towerObjectId, int towerId, bool alreadyChecked)
    {
        var tower = FindObject(towerObjectId) as TowerObject;
        int before = tower?.templateID ?? -1;
        base.UpgradeTowerImmediatlyEvent(towerObjectId, towerId, alreadyChecked);
        // The call may leave the tower as it was, so only a changed template counts.
        if (tower != null && tower.templateID != before) battleMissionSystem.RecordMission(ChallengeMissionType.UPGRADE, tower.templateID, 1);
    }

    public override void RemoveUnitObject(int unitObjectId)
    {
        // An id that is no longer found counts no second kill.
        if (FindObject(unitObjectId) is not UnitObject unit) return;
        bool isMonster = unit.ownedPlayerID == enemyPlayerID, isPlayer = unit == MainPlayer!.mainPlayerObject;
        // Who took another form meanwhile is still the one that was asked for.
        if (isMonster) battleMissionSystem.RecordMission(ChallengeMissionType.KILL, unit.SpawnedUnitId, 1);
        totalObjectList.Remove(unitObjectId);
        // Kept for the experience below, before the unit leaves its side. The false in the next
        // call leaves disposal to the end of this method, as the unit is still read until then.
        var level = unit.levelTemplate;
        GetPlayer(unit.ownedPlayerID)!.unitManager.RemoveObject(unitObjectId, false);
        if (isMonster) Enemy!.AddExpUnitDead(level);
        if (isPlayer)
        {
            lastBossObject = FindObject(unit.lastAttackedId) as UnitObject;
            // A result that was already decided stands, even if the player's character dies
            // afterwards.
            if (isClearInt == CampaignResult.None) isClearInt = CampaignResult.Defeat;
            // The same event as for a win, but queued instead of run at once; isClearInt tells the
            // two apart.
            BattleEventManager.AddEvent(new GameVictoryEvent(this));
        }
        // The victory still looks at the last one.
        if (Enemy!.CheckAllUnitDie() && battleMissionSystem.IsEndMission) return;
        // Not reached when the last monster falls after the last mission: it leaves the lists but
        // keeps its object for the closing scene.
        unit.Dispose();
        unit.Object.Destroy();
    }
}
