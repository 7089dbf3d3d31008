using Morvale.ObjectPooling;

/// The battle of a room. Every member has one on the same board; the master's moves the clock and the monsters and decides, and the
/// others follow what it says.
public sealed partial class MultiplayBattle : Battle, IRelayStreamed
{
    const int BulletsAhead = 20;

    /// Hit animations go at the same pace everywhere.
    const float HitStep = 0.033333335f;

    public UpdateTimer updateTimer;

    public MultiPlayCampaignData MultiPlayCampaignData { get; private set; } = null!;

    /// Special tiles by their mark, and the ways of monsters that run.
    public Dictionary<CustomTileType, List<GameMapNode>> objectDictionary { get; private set; } = [];
    public Dictionary<int, List<GameMapNode>> rootDatas { get; private set; } = [];

    /// Where each member's character begins, by its battle id.
    public Dictionary<int, GameMapNode> multiPlayerSpawnLocation { get; } = [];

    static TQRoomManager Room => TQRoomManager.Instance!;
    static MultiPlayBattleHandler Handler => MultiPlayBattleHandler.Instance!;
    static bool IsMaster => Room.Relay.IsMaster;

    bool IsRun => (MultiPlayCampaignData.playType & PlayType.ENEMY_RUN) != 0;

    /// The members' sides come afterwards.
    public void SetBattle(MultiPlayCampaignData campaign, CampaignMapData mapData)
    {
        MultiPlayCampaignData = campaign;
        Begin(Room.CampaignSeed, new BattleTickEventManager());
        Join(Handler);
        CharacterNicknameDataManager.Instance.StartCampaign();
        battleReadyTime = campaign.battleReadyTime;
        passedTime = -battleReadyTime;
        MainPlayerID = Room.Relay.LocalPlayer.BattleID;
        SeatOthers(Room.Relay.MaxPlayers, BulletsAhead);
        SetTileMap(mapData);
        updateTimer.AddUpdater("HitAnimationUpdater", HitStep, () =>
        {
            foreach (var unit in Enemy!.unitManager.battleObjects.Values) unit.GetAnimationController()?.OnOutterUpdate(HitStep);
        });
        getPocketMoneyRate = Constants.GetFloat("GET_ENEMY_POSSESSING_COST_RATE", 0) / 100;
        Run();
    }

    /// The same on every machine, so that everything has the same id.
    public override void SetTileMap(CampaignMapData mapData)
    {
        (objectDictionary, rootDatas) = MakeBoard(mapData);
        Neutral!.SetBedLocations(objectDictionary[CustomTileType.BED_LOCATION]);
        if (rootDatas.Count == 0) Enemy!.SetSpawnInformation(MultiPlayCampaignData.spawnData, objectDictionary[CustomTileType.SPAWN_LOCATION]);
        else Enemy!.SetRootSpawnInformation(MultiPlayCampaignData.spawnData, rootDatas);
        SeatMembers();
        var things = PlacesOf(mapData.objectLocations);
        foreach (var (_, places) in things)
            foreach (var place in places) battleMap!.GetMapNode(place)!.SetOriginNodeState(E_NODE_STATE.BLOCK);
        MakeObstacles(things);
        MakeBasicTowers(things);
        MakeOrbs(mapData);
    }

    public override void Dispose()
    {
        battleProcess = BattleProcess.Pause;
        base.Dispose();
    }

    public void AddPlayer(BattlePlayer side) => Players.Add(side.playerID, side);

    public MultiBattlePlayer? GetMultiBattlePlayer(int battleId) => GetPlayer(battleId) as MultiBattlePlayer;

    public GameMapNode? GetStartLocation(int battleId) => multiPlayerSpawnLocation.GetValueOrDefault(battleId);

    /// Without monsters and nobody.
    public IEnumerable<MultiBattlePlayer> Members => Players.Values.OfType<MultiBattlePlayer>();

    public void SetMainCharacter(int characterId) => MainPlayerCharacterID = characterId;

    public override int GetMaxTime() => MultiPlayCampaignData.playTimeSec;
    public override List<int>? EnemyBuffId() => MultiPlayCampaignData.enemyBuffIds;
    public override int GetRewardId(bool win) => win ? MultiPlayCampaignData.victoryRewardId : MultiPlayCampaignData.defeatRewardId;
    public override List<EnemyUIData> GetUIEnemyData() => MultiPlayCampaignData.GetUIEnemyData();

    /// Only for a picture.
    public override int GetBossCharacterId() => MultiPlayCampaignData.enemyRndPool is { Count: > 0 } pool ? pool[Random.Shared.Next(pool.Count)] : -1;

    static List<(int Id, List<MapNodeCoordinate> Places)> PlacesOf(IEnumerable<KeyValuePair<string, List<BoardMapTileData>>> marks) =>
        [.. marks.Where(static mark => mark.Key != "").Select(static mark => (Raw.Int(mark.Key), mark.Value.ConvertAll(static tile => new MapNodeCoordinate(tile.x, tile.y))))];

    void SeatMembers()
    {
        var starts = objectDictionary[CustomTileType.START_LOCATION].OrderBy(static node => node.nodeIndex);
        var members = Room.Relay.Players.Select(static player => player.BattleID).Order();
        foreach (var (id, node) in members.Zip(starts)) multiPlayerSpawnLocation[id] = node;
    }

    void MakeObstacles(List<(int Id, List<MapNodeCoordinate> Places)> things)
    {
        foreach (var (id, places) in things)
            if (TowerDataManager.Instance.FindObject(id).towerType == TOWER_CATEGORY.NONE)
                foreach (var place in places) ResourceUtils.GetTowerPrefab(id, battleLayerTransform)?.WorldPosition = WorldOf(place);
    }

    void MakeBasicTowers(List<(int Id, List<MapNodeCoordinate> Places)> things)
    {
        foreach (var node in objectDictionary[CustomTileType.DOOR_LOCATION]) MakeTowerEvent(neutralPlayerID, NeutralDoor, node.coordinate, false);
        foreach (var node in objectDictionary[CustomTileType.BED_LOCATION]) MakeTowerEvent(neutralPlayerID, NeutralBed, node.coordinate, false);
        foreach (var node in objectDictionary[CustomTileType.SPAWN_LOCATION]) MakeTowerEvent(enemyPlayerID, Spawner, node.coordinate, false);
        foreach (var route in rootDatas.Values)
            if (!route[^1].HasTileOwner) MakeTowerEvent(neutralPlayerID, Shelter, route[^1].coordinate, false);
        foreach (var (id, places) in things)
            if (TowerDataManager.Instance.FindObject(id).towerType != TOWER_CATEGORY.NONE)
                foreach (var place in places) MakeTowerEvent(neutralPlayerID, id, place, false);
    }

    void MakeOrbs(CampaignMapData mapData)
    {
        foreach (var (id, places) in PlacesOf(mapData.fixedOrbLocations))
            foreach (var place in places) MakeOrb(id, 0, OrbType.Fixed, place);
        int seed = Room.CampaignSeed;
        foreach (var (id, places) in PlacesOf(mapData.randomOrbLocations))
            foreach (var place in places) MakeOrb(id, ++seed, OrbType.Random, place);
    }
}
