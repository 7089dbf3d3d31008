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

    public virtual TowerBuildValidation BuildableTower(TowerData tower, long costGold, long costEnergy, int maxBuildCount) => throw Todo.Battle(nameof(BuildableTower));

    public virtual bool IsMaxTowerBuilt(TowerData tower, int maxBuildCount) =>
        maxBuildCount > 0 && towerManager.GetSameCategoryTowers(tower.towerType, tower.id).Count >= maxBuildCount;

    public bool CanBuildTower(TowerData tower, long costGold, long costEnergy, int maxBuildCount) =>
        BuildableTower(tower, costGold, costEnergy, maxBuildCount) == TowerBuildValidation.AVAILABLE;

    public TowerUpgradeValidation UpgradableTower(TowerData nextTower, long costGold, long costEnergy) => throw Todo.Battle(nameof(UpgradableTower));

    public bool CanUpgradeTower(TowerData nextTower, long costGold, long costEnergy) =>
        UpgradableTower(nextTower, costGold, costEnergy) == TowerUpgradeValidation.AVAILABLE;

    /// Every tower asks in every frame.
    public bool CanUpgradeToNextTower(TowerData tower) => throw Todo.Battle(nameof(CanUpgradeToNextTower));

    /// Gold a second of towers whose kinds all lie in the mask. 0: of all.
    public long GetResourcesPerSec(TOWER_CATEGORY category) => throw Todo.Battle(nameof(GetResourcesPerSec));

    public GameMapNode? GetNearestEmptyNode(MapNodeCoordinate coordinate) => throw Todo.Battle(nameof(GetNearestEmptyNode));

    public TowerObject? GetLowHPTower() => throw Todo.Battle(nameof(GetLowHPTower));

    /// The nearest one whose tile was not listed yet, and lists it. Once all are, the nearest of all, and not by the short way.
    public TowerObject? GetNearestMyTowerNode(MapNodeCoordinate coordinate, List<MapNodeCoordinate> excepts, out bool useShortPath) => throw Todo.Battle(nameof(GetNearestMyTowerNode));

    public List<UnitObject> GetUnitsInRange(MapNodeCoordinate coordinate, float range, bool getEnemy) => unitManager.GetObjectsInRange(coordinate, range);

    public List<UnitObject> GetUnitsInRange(MapNodeCoordinate coordinate, float range, int exceptId, bool getEnemy) =>
        unitManager.GetObjectsInRange(coordinate, range, exceptId);
}
