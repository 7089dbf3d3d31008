public sealed partial class EnemyPlayer
{
    const int KillsForBoss = 100;

    public void SetSpawnInformation(List<SpawnUnitData> spawnDatas, List<GameMapNode> nodes)
    {
        SetSpawnUnitData(spawnDatas);
        spawnNodes = nodes;
    }

    public void SetRootSpawnInformation(List<SpawnUnitData> spawnDatas, Dictionary<int, List<GameMapNode>> routes)
    {
        foreach (var (number, route) in routes) (movementRootStarts[route[0]], movementRootEnds[number]) = (number, route[^1]);
        movementRootData = routes;
        SetSpawnUnitData(spawnDatas);
    }

    /// For challenges, whose missions bring their own monsters.
    public void SetSpawnNodes(List<int> enemyIds, List<GameMapNode> nodes) =>
        (spawnUnitDatas, originSpawnUnitDatas, spawnNodes) = ([], enemyIds.ConvertAll(id => new SpawnUnitData { enemyId = id }), nodes);

    public void SetAdditionalSpawnUnitData(List<SpawnUnitData>? spawnDatas)
    {
        if (spawnDatas != null) spawnUnitDatas.AddRange(spawnDatas);
    }

    public void SetSpawnUnitData(List<SpawnUnitData> spawnDatas)
    {
        spawnUnitDatas = spawnDatas.ConvertAll(entry => entry.Clone());
        originSpawnUnitDatas = linkedBattle!.Seat.Foretell(spawnDatas);
    }

    /// The first of those that come at 0 seconds.
    public void SpawnUnit(float delay)
    {
        if (spawnUnitDatas.Find(entry => entry.spawnTime == 0) is not { } first) return;
        SpawnUnit(first, delay);
        spawnUnitDatas.Remove(first);
    }

    /// At its own place or one by chance; on routes at their beginning: at all of them, or one monster at the one that it names.
    public void SpawnUnit(SpawnUnitData spawnData, float delay)
    {
        if (movementRootStarts.Count == 0)
        {
            int at = spawnData.spawnIndex != -1 ? spawnData.spawnIndex : linkedBattle!.randomGenerator.GetRandom(0, spawnNodes.Count);
            Spawn(spawnData, spawnNodes[at], spawnData.spawnCount, delay);
            return;
        }
        foreach (var (start, route) in movementRootStarts)
            if (spawnData.spawnIndex < 0) Spawn(spawnData, start, spawnData.spawnCount, delay);
            else if (route == spawnData.spawnIndex) Spawn(spawnData, start, 1, delay);
    }

    /// All at one place.
    public void SpawnUnit(SpawnUnitData spawnData, MapNodeCoordinate coordinate)
    {
        for (int i = 0; i < spawnData.spawnCount; i++)
            linkedBattle!.SpawnUnitEvent(playerID, coordinate, spawnData.enemyId, spawnData.spawnTime, spawnData.playSpawnSound);
    }

    /// Called in every frame: at most one entry comes.
    public void SpawnNextUnit(float now)
    {
        if (now < 0 || blockSpawn || linkedBattle!.Seat.IsFull(this)) return;
        var room = IBattleRoom.Instance;
        if (spawnUnitDatas.Count == 0)
        {
            DrawWave(room, now);
            return;
        }
        var next = spawnUnitDatas[0];
        bool isEmpty = unitManager.battleObjects.Count == 0 && WaitingSpawns == 0;
        if (!isEmpty && now < next.spawnTime) return;
        SpawnUnit(next, 0);
        spawnUnitDatas.RemoveAt(0);
        // Whoever beats them early meets the rest early.
        if (isEmpty)
            foreach (var entry in spawnUnitDatas) entry.spawnTime = entry.spawnTime - next.spawnTime + now;
        room.RemoveSpawnData(0);
    }

    /// Nobody is left, and nobody will come.
    public bool CheckAllUnitDie()
    {
        if (spawnUnitDatas.Count > 0 || WaitingSpawns > 0) return false;
        foreach (var unit in unitManager.battleObjects.Values)
            if (unit.unitAI?.unitState != UnitState.Die) return false;
        return true;
    }

    /// For every hundred kills of a room one boss comes, at the beginning of a route. It drives away all who were still to come.
    public void AddBossSpawnData()
    {
        var room = IBattleRoom.Instance;
        if (!room.isMasterClient || !IsRun(room) || bossSpawnCount >= room.bossKillCount / KillsForBoss) return;
        var chance = linkedBattle!.randomGenerator;
        int route = chance.GetRandom(0, movementRootStarts.Count);
        if (room.selectedCampaignData!.GetRandomBossSpawnData(0, route, chance) is not { } boss) return;
        SpawnUnit(boss, 0);
        spawnUnitDatas.Clear();
        room.SpawnEnemyBossDataRPC(++bossSpawnCount);
    }

    static bool IsRun(IBattleRoom room) => room.selectedCampaignData is { } stage && (stage.playType & PlayType.ENEMY_RUN) != 0;

    /// Only rooms have more to come.
    void DrawWave(IBattleRoom room, float now)
    {
        int places = MaxFieldCount - unitManager.battleObjects.Count;
        if (room.selectedCampaignData?.GetRandomSpawnDatas(now, linkedBattle!.randomGenerator, places) is not { Count: > 0 } wave) return;
        room.SpawnEnemyDatasRPC(wave);
        spawnUnitDatas.AddRange(wave);
        rndWaveCount++;
    }

    void Spawn(SpawnUnitData spawnData, GameMapNode at, int count, float delay)
    {
        for (int i = 0; i < count; i++)
            linkedBattle!.SpawnUnitEvent(playerID, at.coordinate, spawnData.enemyId, delay, spawnData.playSpawnSound);
    }
}
