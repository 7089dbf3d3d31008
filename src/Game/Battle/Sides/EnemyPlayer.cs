/// The monsters: when and where they come, and what those who come later already know.
public sealed partial class EnemyPlayer : BattlePlayer
{
    /// What still has to come, the next first.
    public List<SpawnUnitData> spawnUnitDatas { get; private set; } = [];

    /// Each kind of monster once, with how many there are.
    public List<SpawnUnitData> originSpawnUnitDatas { get; private set; } = [];

    public List<GameMapNode> spawnNodes { get; private set; } = [];

    /// Routes by their first node and by their number.
    readonly Dictionary<GameMapNode, int> movementRootStarts = [];
    readonly Dictionary<int, GameMapNode> movementRootEnds = [];
    Dictionary<int, List<GameMapNode>> movementRootData = [];

    /// Where newcomers begin.
    public int LevelRecorder { get; private set; } = 1;
    public long EXPRecorder { get; private set; }

    /// The most at a time, in rooms and challenges.
    public int MaxFieldCount { get; }

    /// Called, but not on the board yet: they still count as left to come.
    public int WaitingSpawns { get; set; }

    public int goalCount { get; private set; }
    public int rndWaveCount { get; private set; }
    public int bossSpawnCount { get; private set; }

    /// Characters of a room whom no monster was sent after yet.
    readonly List<int> targetList = [];

    /// While somebody is there whose presence alone is enough.
    public bool blockSpawn { get; set; }

    public EnemyPlayer(Battle battle, int playerId) : base(battle, playerId, -1, 0, 0, 0)
    {
        cardSystem = new();
        MaxFieldCount = TQRootV2.Instance.constManager.GetInt("MULTIPLAY_ENEMY_ON_FIELD_MAX_COUNT", 0);
    }

    public override void OnUpdate(float time)
    {
        passedTime += time;
        linkedBattle!.Seat.Move(this, time);
    }

    public void AddGoalCount() => goalCount++;

    public void LevelRecord(int level, long exp) => (LevelRecorder, EXPRecorder) = (level, exp);

    public void OverrideBossSpawnCnt(int count) => bossSpawnCount = count;

    public UnitObject? GetFirstUnit()
    {
        foreach (var unit in unitManager.battleObjects.Values) return unit;
        return null;
    }

    /// The route that begins there.
    public List<GameMapNode>? GetMovementRoot(MapNodeCoordinate coordinate) => RouteAt(coordinate) is { } route ? movementRootData[route] : null;

    public GameMapNode? GetMovementRootEnd(MapNodeCoordinate coordinate) => RouteAt(coordinate) is { } route ? movementRootEnds[route] : null;

    /// Whom a monster of a room goes for: nobody twice before everybody once.
    public BattleObject? GetTargetRandomInMultiplay()
    {
        var battle = linkedBattle!;
        while (true)
        {
            if (targetList.Count == 0)
                foreach (var character in battle.GetAlivePlayerMainObjects()) targetList.Add(character.GetObjectID());
            if (targetList.Count == 0) return null;
            int drawn = battle.randomGenerator.GetRandom(0, targetList.Count), id = targetList[drawn];
            targetList.RemoveAt(drawn);
            if (battle.FindObject(id) is { } target) return target;
        }
    }

    /// The others learn from it; where nobody is left, those who come later.
    public void AddExpUnitDead(EnemyLevelData? levelData)
    {
        if (levelData == null) return;
        foreach (var unit in unitManager.battleObjects.Values) unit.AddExp(-1);
        if (unitManager.battleObjects.Count == 0) EXPRecorder += levelData.gainExpBossDie;
    }

    public override long DamageProcess(long damage, int targetId, int attackerId, bool adjustDef, ref bool isSkull)
    {
        var battle = linkedBattle!;
        if (battle.FindObject(attackerId) is TowerObject tower && battle.FindObject(targetId) is UnitObject unit && unit.ownedPlayerID == playerID)
            battle.GetPlayer(tower.ownedPlayerID)?.MyTowerAttackToUnit(unit, tower, out isSkull);
        return adjustDef ? unitManager.unitBuffHolder.AdjustDefBuff(targetId, damage) : damage;
    }

    int? RouteAt(MapNodeCoordinate coordinate) =>
        linkedBattle!.battleMap!.GetMapNode<GameMapNode>(coordinate) is { } node && movementRootStarts.TryGetValue(node, out int route) ? route : null;
}
