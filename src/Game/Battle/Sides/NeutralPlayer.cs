/// Owns what belongs to nobody yet: free beds and closed doors, generators and what monsters run to.
public sealed class NeutralPlayer : BattlePlayer
{
    /// Monsters that may get through.
    const int originHp = 5;

    /// Beds that no ally chose yet.
    public List<GameMapNode> aiBedSearchNodes { get; private set; } = [];

    public List<GameMapNode> bedTowerNodes { get; private set; } = [];

    /// Generators: whom monsters go for first.
    public List<TowerObject> firstEnemyTargets { get; } = [];

    /// Where running monsters are headed.
    public List<TowerObject> goalTargets { get; } = [];

    public NeutralPlayer(Battle battle, int playerId) : base(battle, playerId, -1, 0, 0, 0) { }

    public int NeutralOriginHP => originHp;

    /// More in rooms whose members have strong doors.
    public int NeutralTotalHP { get; private set; } = originHp;

    public override void OnUpdate(float time)
    {
        passedTime += time;
        towerManager.OnUpdate(time);
        unitManager.OnUpdate(time);
    }

    public override void Dispose()
    {
        base.Dispose();
        bedTowerNodes.Clear();
    }

    public void SetBedLocations(List<GameMapNode> nodes) => (bedTowerNodes, aiBedSearchNodes) = (nodes, [.. nodes]);

    public override void AddTowerObject(TowerObject tower)
    {
        base.AddTowerObject(tower);
        var targets = tower.towerTemplate.towerType switch
        {
            TOWER_CATEGORY.SHELTER => goalTargets,
            TOWER_CATEGORY.GENERATOR => firstEnemyTargets,
            _ => null
        };
        if (targets?.Contains(tower) == false) targets.Add(tower);
    }

    /// Takes it from those that no ally chose.
    public GameMapNode GetRandomBedLocation()
    {
        int drawn = linkedBattle!.randomGenerator.GetRandom(0, aiBedSearchNodes.Count);
        var node = aiBedSearchNodes[drawn];
        aiBedSearchNodes.RemoveAt(drawn);
        return node;
    }

    /// None where every bed is taken.
    public TowerObject? GetRandomBed()
    {
        while (aiBedSearchNodes.Count > 0)
            if (FreeBed(GetRandomBedLocation()) is { } bed) return bed;
        return null;
    }

    public GameMapNode? GetNearBedNode(MapNodeCoordinate coordinate)
    {
        GameMapNode? nearest = null;
        float least = float.MaxValue;
        foreach (var node in bedTowerNodes)
            if (FreeBed(node) != null && linkedBattle!.battleMap!.Calculator!.GetDistance(node.coordinate, coordinate) is var far && far < least)
                (nearest, least) = (node, far);
        return nearest;
    }

    /// For every 10 that the doors of the room's members gained in the lab, one more monster may get through.
    public void UpdateNeutralPlayer()
    {
        float sum = 0;
        foreach (var side in linkedBattle!.Players.Values)
            if (!linkedBattle.IsBot(side.playerID)) sum += side.towerManager.towerBuffHolder.GetOutGameDoorBuff(BuffType.HP);
        NeutralTotalHP = Math.Max(originHp, originHp + (int)(sum / 10));
        Log.Info($"Calculated Count: {NeutralTotalHP}");
    }

    TowerObject? FreeBed(GameMapNode node) => towerManager.FindObject(node.tileOwner) is { } bed && bed.ownedPlayerID == playerID ? bed : null;
}
