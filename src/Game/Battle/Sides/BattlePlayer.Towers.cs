/// A side's towers: what it may build, and who of them hears what happens.
public partial class BattlePlayer
{
    public virtual void AddTowerObject(TowerObject tower) => towerManager.AddObject(tower);

    public virtual void RemoveTowerObject(int objectId, bool callDispose)
    {
        if (towerManager.FindObject(objectId) is { } tower && tower.towerTemplate.towerType == TOWER_CATEGORY.DOOR) linkedDoorObject.Remove(tower);
        towerManager.RemoveObject(objectId, callDispose);
    }

    /// A door changes hands.
    public virtual void ReleaseDoorOwner(int objectId) => towerManager.RemoveObject(objectId, false);

    public virtual int GetMaxBuildCount(TOWER_CATEGORY category, int targetTowerId, int originCount) =>
        cardSystem?.GetMaxBuildCount(category, targetTowerId, originCount) ?? originCount;

    /// Without asking what it costs.
    public virtual void BuildTowerForced(int towerId, MapNodeCoordinate coordinate) =>
        linkedBattle!.BattleEventManager.ImmediateExcuteEvent(new MakeTowerEvent(linkedBattle, playerID, towerId, coordinate, false));

    public virtual (float probability, float value) GetHardCodingBuffSkill(int towerId) => cardSystem?.GetHardCodingBuffSkill(towerId) ?? default;

    /// A limit below 0 is none.
    public virtual TowerBuildValidation BuildableTower(TowerData tower, long costGold, long costEnergy, int maxBuildCount)
    {
        var result = TowerBuildValidation.UNDEFINED;
        if (maxBuildCount == 0 || IsMaxTowerBuilt(tower, maxBuildCount)) result |= TowerBuildValidation.MAX_COUNT;
        if (playerGold < costGold) result |= TowerBuildValidation.REQ_COST_GOLD;
        if (playerEnergy < costEnergy) result |= TowerBuildValidation.REQ_COST_ENERGY;
        return result == TowerBuildValidation.UNDEFINED ? TowerBuildValidation.AVAILABLE : result;
    }

    public virtual bool IsMaxTowerBuilt(TowerData tower, int maxBuildCount) =>
        maxBuildCount > 0 && towerManager.CountSameCategoryTowers(tower.towerType, tower.id) >= maxBuildCount;

    public bool CanBuildTower(TowerData tower, long costGold, long costEnergy, int maxBuildCount) =>
        BuildableTower(tower, costGold, costEnergy, maxBuildCount) == TowerBuildValidation.AVAILABLE;

    public TowerUpgradeValidation UpgradableTower(TowerData nextTower, long costGold, long costEnergy)
    {
        var result = TowerUpgradeValidation.UNDEFINED;
        if (nextTower.reqTowerId != -1 && !towerManager.HaveTower(nextTower.reqTowerId)) result |= TowerUpgradeValidation.REQ_TOWER;
        if (playerGold < costGold) result |= TowerUpgradeValidation.REQ_COST_GOLD;
        if (playerEnergy < costEnergy) result |= TowerUpgradeValidation.REQ_COST_ENERGY;
        return result == TowerUpgradeValidation.UNDEFINED ? TowerUpgradeValidation.AVAILABLE : result;
    }

    public bool CanUpgradeTower(TowerData nextTower, long costGold, long costEnergy) =>
        UpgradableTower(nextTower, costGold, costEnergy) == TowerUpgradeValidation.AVAILABLE;

    /// Every tower asks in every frame.
    public bool CanUpgradeToNextTower(TowerData tower)
    {
        var table = TowerDataManager.Instance;
        if (tower.nextTowerId == -1 || !table.ContainsObject(tower.nextTowerId)) return false;
        var next = table.FindObject(tower.nextTowerId);
        var (gold, energy) = GetPrice(next, BuffType.DISCOUNT_U);
        return CanUpgradeTower(next, gold, energy);
    }

    /// What a row costs this side: to build with DISCOUNT_B, to upgrade to with DISCOUNT_U.
    public (long gold, long energy) GetPrice(TowerData tower, BuffType discount)
    {
        var buffs = towerManager.towerBuffHolder;
        return (Math.Max(0, buffs.AdjustBuff_Long(tower, discount, tower.costGold, -1)), Math.Max(0, buffs.AdjustBuff_Long(tower, discount, tower.costEnergy, -1)));
    }

    /// Gold a second of towers whose kinds all lie in the mask. 0: of all.
    public long GetResourcesPerSec(TOWER_CATEGORY category)
    {
        long gold = 0;
        foreach (var tower in towerManager.battleObjects.Values)
            if (category == 0 || (tower.towerTemplate.towerType & ~category) == 0) gold += tower.towerAI?.ProduceGold() ?? 0;
        return gold;
    }

    /// Of its room.
    public GameMapNode? GetNearestEmptyNode(MapNodeCoordinate coordinate)
    {
        GameMapNode? nearest = null;
        float least = float.MaxValue;
        if (OwnedTiles is not { } tiles) return null;
        foreach (var node in tiles.Values)
            if (!node.HasTileOwner && MapNodeCoordinate.SqtDistance(node.coordinate, coordinate) is var far && far <= least) (nearest, least) = (node, far);
        return nearest;
    }

    /// Of its doors, the one in the worst state.
    public TowerObject? GetLowHPTower()
    {
        TowerObject? weakest = null;
        foreach (var door in linkedDoorObject)
            if (door.Exists && (weakest == null || door.HPRate < weakest.HPRate)) weakest = door;
        return weakest;
    }

    /// The nearest one whose tile was not listed yet, and lists it. Once all are, the nearest of all, and not by the short way.
    public TowerObject? GetNearestMyTowerNode(MapNodeCoordinate coordinate, List<MapNodeCoordinate> excepts, out bool useShortPath)
    {
        useShortPath = excepts.Count != towerManager.battleObjects.Count;
        TowerObject? nearest = null;
        float least = float.MaxValue;
        foreach (var tower in towerManager.battleObjects.Values)
        {
            if (useShortPath && excepts.Contains(tower.Location)) continue;
            float far = MapNodeCoordinate.SqtDistance(tower.Location, coordinate);
            if (far <= least) (nearest, least) = (tower, far);
        }
        if (useShortPath && nearest != null) excepts.Add(nearest.Location);
        return nearest;
    }

    public List<UnitObject> GetUnitsInRange(MapNodeCoordinate coordinate, float range, bool getEnemy) => unitManager.GetObjectsInRange(coordinate, range);

    public List<UnitObject> GetUnitsInRange(MapNodeCoordinate coordinate, float range, int exceptId, bool getEnemy) =>
        unitManager.GetObjectsInRange(coordinate, range, exceptId);
}
