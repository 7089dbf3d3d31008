using Morvale.ObjectPooling;

/// How a battle begins. The order of the steps is the order of the random numbers.
public partial class Battle
{
    /// Bullets that are ready before the first shot.
    const int BulletsAhead = 10;

    /// From this id on, what stands on the board blocks its tile.
    const int FirstBlockingObject = 3000;

    /// Towers that every stage has: closed doors, empty beds, where monsters come from, and what they may run to.
    protected const int NeutralDoor = 1000, NeutralBed = 1199, Spawner = 2000, Shelter = 9100;

    public virtual void SetBattle(CampaignBasicData campaign, CampaignMapData mapData, BattlePlayerData mainPlayerData, List<BattlePlayerData>? aiDatas)
    {
        Begin(campaign);
        CharacterNicknameDataManager.Instance.StartCampaign();
        battleReadyTime = Constants.GetFloat("BATTLE_PREPARATION_TIME", 0);
        getPocketMoneyRate = Constants.GetFloat("GET_ENEMY_POSSESSING_COST_RATE", 0) / 100;
        SeatMainPlayer(mainPlayerData);
        int last = MainPlayerID;
        for (int i = 0; i < (aiDatas?.Count ?? 0); i++)
        {
            var (ai, row) = (aiDatas![i], campaignTemplateData!);
            last = ai.playerId;
            Players.Add(last, new CoOpPlayer(this, last, row.allyAITypes[i], row.allyCharacterLevel, row.allyBuffId, ai.unitId, 0, 0));
        }
        SeatOthers(last);
        SetTileMap(mapData);
        passedTime = -battleReadyTime;
        Enemy!.SpawnUnit(battleReadyTime);
        Run();
    }

    /// Lays out the board. What stands on it is built at once, never queued.
    public virtual void SetTileMap(CampaignMapData mapData)
    {
        var (places, routes) = MakeBoard(mapData);
        Neutral!.SetBedLocations(places[CustomTileType.BED_LOCATION]);
        Enemy!.SetSpawnInformation(CampaignData.GetSpawnData(), places[CustomTileType.SPAWN_LOCATION]);
        PlaceObjects(mapData, BlocksById);
        PlaceTowers(places);
        foreach (var route in routes.Values) Build(neutralPlayerID, Shelter, route[^1].coordinate, false);
        int hidden = 0;
        if (places[CustomTileType.MAINPLAYER_START_LOCATION] is { Count: > 0 } starts)
        {
            Spawn(MainPlayer!, starts[randomGenerator.GetRandom(0, starts.Count)]);
            HideTowers(MainPlayer!, ref hidden);
        }
        SpawnOthers(places[CustomTileType.START_LOCATION], ref hidden);
        foreach (var (tag, tiles) in mapData.fixedOrbLocations)
            foreach (var tile in tiles) MakeOrbObject(Raw.Int(tag), 0, OrbType.Fixed, new(tile.x, tile.y));
        foreach (var (tag, tiles) in mapData.randomOrbLocations)
            foreach (var tile in tiles) MakeOrbObject(Raw.Int(tag), 1, OrbType.Random, new(tile.x, tile.y));
    }

    /// May be called again: whoever loaded the stage disposes it too.
    public virtual void Dispose()
    {
        CharacterNicknameDataManager.Instance?.EndCampaign();
        camera2DInput?.Dispose();
        foreach (var side in Players.Values) side.Dispose();
        orbManager?.Dispose();
        Players.Clear();
        (MainPlayer, Enemy, Neutral) = (null, null, null);
        totalObjectList.Clear();
        BattleEventManager?.Dispose();
        randomGenerator?.Dispose();
        battleMap?.Dispose();
        battleMap = null;
        (showToastEvent, OnAmbientLightOff) = (null, null);
        App.Only<UpdateManager>()?.DeregisterAtCommonUpdater(this);
    }

    /// Before it begins: from now on the room's master decides.
    public void Join(IBattleRoom room) => Seat = new Room(this, room);

    protected TQConstManager Constants => TQRootV2.Instance.constManager;

    /// Chance, events and camera: the same for every kind of battle.
    protected void Begin(CampaignBasicData campaign)
    {
        CampaignData = campaign;
        Begin(IBattleStart.Instance?.CampaignSeed ?? 0, new BattleEventManager { Ran = Record.Add });
    }

    protected void Begin(int seed, IBattleEventManager events)
    {
        (randomGenerator, looksGenerator) = (new(seed), new(~seed));
        BattleEventManager = events;
        totalObjectList.Clear();
        Players.Clear();
        commonTowerObjects.Clear();
        camera2DInput = App.Only<Camera2DInput>();
        var (bounds, size) = (tilemap.LocalBounds, tilemap.Bounds);
        camera2DInput?.Initialization(new(bounds.Centre, 0), (size.Width, size.Height));
    }

    protected void SeatMainPlayer(BattlePlayerData player)
    {
        MainPlayer = new(this, player.playerId, player.unitId, player.unitLevel, 0, 0);
        (MainPlayerID, MainPlayerCharacterID) = (player.playerId, player.unitId);
        Players.Add(MainPlayerID, MainPlayer);
    }

    /// The monsters and nobody come after the last player.
    protected void SeatOthers(int last, int bulletsAhead = BulletsAhead)
    {
        (enemyPlayerID, neutralPlayerID) = (last + 1, last + 2);
        Players.Add(enemyPlayerID, Enemy = new(this, enemyPlayerID));
        Players.Add(neutralPlayerID, Neutral = new(this, neutralPlayerID));
        globalBuffTiles.Clear();
        nextObjectId = 0;
        (bulletManager, orbManager) = (new(this), new(this));
        if (ResourceUtils.Find("Prefabs/Bullets/BasicBullet") is { } bullet)
            bulletObjectPool = new(bullet, bulletsAhead, battleLayerTransform, isPrefabSample: true);
    }

    protected void Run()
    {
        battleProcess = BattleProcess.ReadyProcess;
        App.Clock.StartSteps();
        UpdateManager.Instance.RegisterAtCommonUpdater(this);
    }

    protected (Dictionary<CustomTileType, List<GameMapNode>> Places, Dictionary<int, List<GameMapNode>> Routes) MakeBoard(CampaignMapData mapData)
    {
        battleMap = new(tilemap.Bounds.Width, tilemap.Bounds.Height);
        var places = new Dictionary<CustomTileType, List<GameMapNode>>();
        battleMap.MakeMap(mapData, places, out var routes);
        doorways = places[CustomTileType.DOOR_LOCATION];
        blockedTiles = places[CustomTileType.NONE_CONTROLABLE];
        invisibleTowerNodes = places[CustomTileType.INVISIBLE_TOWER_NODE];
        return (places, routes);
    }

    protected static bool BlocksById(TowerData row) => row.id >= FirstBlockingObject;

    /// What a category has is built as a tower, all else is scenery.
    protected void PlaceObjects(CampaignMapData mapData, Predicate<TowerData> blocks)
    {
        foreach (var (tag, tiles) in mapData.objectLocations)
        {
            if (tag == "") continue;
            var row = TowerDataManager.Instance.FindObject(Raw.Int(tag));
            foreach (var tile in tiles)
            {
                var place = new MapNodeCoordinate(tile.x, tile.y);
                if (row.towerType != TOWER_CATEGORY.NONE) Build(neutralPlayerID, row.id, place, true);
                else ResourceUtils.GetTowerPrefab(row.id, battleLayerTransform)?.WorldPosition = WorldOf(place);
                if (blocks(row)) battleMap!.GetMapNode(place)!.SetOriginNodeState(E_NODE_STATE.BLOCK);
            }
        }
    }

    protected void PlaceTowers(Dictionary<CustomTileType, List<GameMapNode>> places)
    {
        foreach (var node in places[CustomTileType.DOOR_LOCATION]) Build(neutralPlayerID, NeutralDoor, node.coordinate, false);
        foreach (var node in places[CustomTileType.BED_LOCATION]) Build(neutralPlayerID, NeutralBed, node.coordinate, false);
        foreach (var node in places[CustomTileType.SPAWN_LOCATION]) Build(enemyPlayerID, Spawner, node.coordinate, false);
    }

    /// Sides that still have nobody on the board. Each takes a place of its own; where none is left, nobody comes.
    void SpawnOthers(List<GameMapNode> starts, ref int hidden)
    {
        var free = new List<GameMapNode>(starts);
        foreach (var side in Players.Values)
        {
            if (IsBot(side.playerID) || side.mainPlayerObject != null || free.Count == 0) continue;
            int start = randomGenerator.GetRandom(0, free.Count);
            Spawn(side, free[start]);
            free.RemoveAt(start);
            HideTowers(side, ref hidden);
        }
    }

    protected void Spawn(BattlePlayer side, GameMapNode start) =>
        BattleEventManager.ImmediateExcuteEvent(new SpawnUnitEvent(this, start.coordinate, side.playerID, side.unitTemplateId, false, 0));

    protected void Build(int side, int towerId, MapNodeCoordinate place, bool free) =>
        BattleEventManager.ImmediateExcuteEvent(new MakeTowerEvent(this, side, towerId, place, free));

    /// Towers of the side's cards, one on each hidden place that is left.
    protected void HideTowers(BattlePlayer side, ref int hidden)
    {
        foreach (int tower in side.cardSystem?.invisibleTowerList ?? [])
        {
            if (hidden >= invisibleTowerNodes.Count) return;
            Build(side.playerID, tower, invisibleTowerNodes[hidden++].coordinate, false);
        }
    }
}
