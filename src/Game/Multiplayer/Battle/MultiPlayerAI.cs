/// Plays a member's towers, once he sleeps. It asks the room as he would.
public sealed class MultiPlayerAI(MultiBattlePlayer player) : BasePlayerAI(player, null)
{
    /// Seconds between two decisions.
    const float Pause = 3;

    const float WeakDoor = 0.3f;

    /// Pharmacies with which it is content, where a side may have as many.
    const int Enough = 5;

    readonly RandomGenerator randomGenerator = new();
    readonly TowerData? produceTowerData = First(TOWER_CATEGORY.PRODUCE), pharmacyData = First(TOWER_CATEGORY.PHARMACY);
    readonly TOWER_CATEGORY[] upgradeList = [TOWER_CATEGORY.BED, TOWER_CATEGORY.DOOR, TOWER_CATEGORY.PRODUCE, TOWER_CATEGORY.PHARMACY];

    int Pharmacies => pharmacyData is { maxbuildcount: > 0 and < Enough and var most } ? most : Enough;

    public override void OnUpdate(float time)
    {
        if (TQRoomManager.Instance?.useMultiAI == true && linkedPlayer?.mainPlayerObject?.unitAI?.unitState == UnitState.Sleep) base.OnUpdate(time);
    }

    public override void DoWait(float time)
    {
        if (passedTime < Pause)
        {
            passedTime += time;
            return;
        }
        passedTime = 0;
        UpdateState();
    }

    public override void UpdateState()
    {
        if (DoEmergencyUpgrade() || DoBasicBuild(out bool isBasicDone)) return;
        if (!(isBasicDone ? DoUpgrade() : DoBasicUpgrade())) DoBuild();
    }

    public bool DoEmergencyUpgrade()
    {
        foreach (var door in doorObejects ?? [])
            if (door.HPRate < WeakDoor && Upgrade(door)) return true;
        return false;
    }

    /// Its pharmacies, and something that earns.
    public bool DoBasicBuild(out bool isBasicDone)
    {
        isBasicDone = false;
        int pharmacies = Count(TOWER_CATEGORY.PHARMACY);
        if (pharmacies < Pharmacies)
        {
            if (doorObejects is not { Count: > 0 } doors) return false;
            var door = doors[Chance.GetRandom(0, doors.Count)];
            if (linkedPlayer!.GetNearestEmptyNode(door.Location) is not { } tile) return false;
            if (pharmacyData is { } pharmacy && Build(pharmacy, tile)) return true;
        }
        if (Count(TOWER_CATEGORY.PRODUCE) > 0)
        {
            isBasicDone = pharmacies >= Pharmacies;
            return false;
        }
        return produceTowerData != null && NearBed() is { } near && Build(produceTowerData, near);
    }

    public bool DoBasicUpgrade() => bedObject is { Exists: true } bed && bed.IsAlive() && Upgrade(bed);

    public override bool DoUpgrade()
    {
        foreach (var category in upgradeList)
            foreach (var tower in linkedPlayer!.towerManager.GetSameCategoryTowers(category, true))
                if (Upgrade(tower)) return true;
        return false;
    }

    public override bool DoBuild() => produceTowerData is { } tower && NearBed() is { } tile && Count(tower.towerType) < tower.maxbuildcount && Build(tower, tile);

    public override void Dispose()
    {
        base.Dispose();
        randomGenerator.Dispose();
    }

    static TowerData? First(TOWER_CATEGORY category) => TowerDataManager.Instance.categoryDictionary.GetValueOrDefault(category)?.FirstOrDefault();

    int Count(TOWER_CATEGORY category) => linkedPlayer!.towerManager.GetSameCategoryTowers(category, true).Count;

    GameMapNode? NearBed() => bedObject is { Exists: true } bed ? linkedPlayer!.GetNearestEmptyNode(bed.Location) : null;

    bool Build(TowerData tower, GameMapNode tile)
    {
        var (gold, energy) = linkedPlayer!.GetPrice(tower, BuffType.DISCOUNT_B);
        return linkedPlayer.CanBuildTower(tower, gold, energy, tower.maxbuildcount) && linkedPlayer.linkedBattle!.OrderBuild(linkedPlayer, tower, tile, gold, energy);
    }

    bool Upgrade(TowerObject tower)
    {
        return Next(tower) is { } next && CanUpgradeTower(next, out long gold, out long energy) && linkedPlayer!.linkedBattle!.OrderUpgrade(linkedPlayer, tower, gold, energy);
    }
}
