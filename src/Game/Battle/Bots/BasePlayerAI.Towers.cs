/// What it builds and upgrades.
public partial class BasePlayerAI
{
    /// The first kind of its list that it still wants and can pay: turrets at a door, all else at the bed.
    public virtual bool DoBuild()
    {
        if (Wanted(out long gold, out long energy) is not { } tower) return false;
        var near = tower.towerType switch
        {
            TOWER_CATEGORY.ATTACK => AnyDoor(),
            TOWER_CATEGORY.PHARMACY or TOWER_CATEGORY.PRODUCE or TOWER_CATEGORY.BUFFER or TOWER_CATEGORY.SKILL => bedObject,
            _ => null
        };
        if (near == null || linkedPlayer!.GetNearestEmptyNode(near.Location) is not { } tile) return false;
        return linkedPlayer.linkedBattle!.OrderBuild(linkedPlayer, tower, tile, gold, energy);
    }

    public virtual bool DoUpgrade()
    {
        foreach (var category in aiTemplate!.upgradePriority)
            if (Improvable(category, out long gold, out long energy) is { } tower) return linkedPlayer!.linkedBattle!.OrderUpgrade(linkedPlayer, tower, gold, energy);
        return false;
    }

    public bool CanBuildTower(TowerData tower, out long costGold, out long costEnergy)
    {
        var side = linkedPlayer!;
        (costGold, costEnergy) = side.GetPrice(tower, BuffType.DISCOUNT_B);
        return (tower.linkedSkillCardId <= 0 || side.cardSystem?.HasSkill(tower.linkedSkillCardId) == true)
            && side.CanBuildTower(tower, costGold, costEnergy, side.GetMaxBuildCount(tower.towerType, tower.id, tower.maxbuildcount));
    }

    public bool CanUpgradeTower(TowerData nextTower, out long costGold, out long costEnergy)
    {
        (costGold, costEnergy) = linkedPlayer!.GetPrice(nextTower, BuffType.DISCOUNT_U);
        return linkedPlayer.CanUpgradeTower(nextTower, costGold, costEnergy);
    }

    /// None for a lost tower: it stands for another second, and an upgrade would be paid for nothing.
    protected static TowerData? Next(TowerObject tower) =>
        tower.towerState != TowerState.Destroy && tower.towerTemplate.nextTowerId is not -1 and var next ? TowerDataManager.Instance.FindObject(next) : null;

    TowerData? Wanted(out long gold, out long energy)
    {
        var table = TowerDataManager.Instance;
        foreach (var category in aiTemplate!.buildPriority)
        {
            bool levels = (category & ~TOWER_CATEGORY.LEVELING_TOWER) == 0;
            if (levels && aiTemplate.buildCount.TryGetValue(category, out int wanted)
                && linkedPlayer!.towerManager.GetSameCategoryTowers(category, true).Count == wanted) continue;
            var tower = table.GetBuildableTowerTemplate(category, Chance, levels ? null : aiTemplate.specialTowerPriority);
            if (tower != null && CanBuildTower(tower, out gold, out energy)) return tower;
        }
        (gold, energy) = (0, 0);
        return null;
    }

    /// Any of its doors, or the first of another kind that it can pay.
    TowerObject? Improvable(TOWER_CATEGORY category, out long gold, out long energy)
    {
        (gold, energy) = (0, 0);
        if (category == TOWER_CATEGORY.DOOR)
            return AnyDoor() is { } door && Next(door) is { } better && CanUpgradeTower(better, out gold, out energy) ? door : null;
        foreach (var tower in linkedPlayer!.towerManager.GetSameCategoryTowers(category, true))
            if (Next(tower) is { } next && CanUpgradeTower(next, out gold, out energy)) return tower;
        return null;
    }

    TowerObject? AnyDoor() => doorObejects is { Count: > 0 } doors ? doors[Chance.GetRandom(0, doors.Count)] : null;
}
