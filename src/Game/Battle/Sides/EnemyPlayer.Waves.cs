public sealed partial class EnemyPlayer
{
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
        (spawnUnitDatas, originSpawnUnitDatas) = (spawnDatas.ConvertAll(entry => entry.Clone()), []);
        if (spawnDatas.Count > 0) throw Todo.Battle(nameof(SetSpawnUnitData));
    }

    /// The first of those that come at 0 seconds.
    public void SpawnUnit(float delay)
    {
        if (spawnUnitDatas.Find(entry => entry.spawnTime == 0) is not { } first) return;
        SpawnUnit(first, delay);
        spawnUnitDatas.Remove(first);
    }

    public void SpawnUnit(SpawnUnitData spawnData, float delay) => throw Todo.Battle(nameof(SpawnUnit));

    /// All at one place.
    public void SpawnUnit(SpawnUnitData spawnData, MapNodeCoordinate coordinate)
    {
        for (int i = 0; i < spawnData.spawnCount; i++)
            linkedBattle!.SpawnUnitEvent(playerID, coordinate, spawnData.enemyId, spawnData.spawnTime, spawnData.playSpawnSound);
    }

    /// Called in every frame: at most one entry comes.
    public void SpawnNextUnit(float now)
    {
        if (now < 0 || blockSpawn || spawnUnitDatas.Count == 0 && !IBattleRoom.Instance.IsInRoom) return;
        throw Todo.Battle(nameof(SpawnNextUnit));
    }

    /// Nobody is left, and nobody will come.
    public bool CheckAllUnitDie() => throw Todo.Battle(nameof(CheckAllUnitDie));

    public void AddBossSpawnData() => throw Todo.Battle(nameof(AddBossSpawnData));
}
