/// What sides order, whoever speaks for them: a menu, a bot or a script. Here it is decided whether they may, and its seat lets it happen.
public partial class Battle
{
    /// False when it may not. A gift is a card's, which uses it up.
    public bool OrderBuild(BattlePlayer side, TowerData tower, GameMapNode place, long costGold, long costEnergy, bool isGift = false)
    {
        int limit = Seat.BuildLimit(side, tower);
        foreach (var waiting in BattleEventManager.Waiting)
        {
            if (waiting is not MakeTowerEvent paid) continue; // it stands from the next frame on
            if (paid.Place == place.coordinate) return false;
            if (limit > 0 && paid.Side == side.playerID && paid.TowerId == tower.id) limit--;
        }
        if (place.HasTileOwner || !side.CanBuildTower(tower, costGold, costEnergy, limit)) return false;
        Seat.Build(side, tower, place, costGold, costEnergy, isGift);
        return true;
    }

    /// Who shares a room may pay for the other's door. In need, a door gets better than the bed behind it.
    public bool OrderUpgrade(BattlePlayer side, TowerObject tower, long costGold, long costEnergy, bool isInNeed = false)
    {
        if (!CanStillUpgrade(tower)) return false;
        var missing = side.UpgradableTower(TowerDataManager.Instance.FindObject(tower.towerTemplate.nextTowerId), costGold, costEnergy);
        if ((missing & (BattlePlayer.TowerUpgradeValidation.REQ_COST_GOLD | BattlePlayer.TowerUpgradeValidation.REQ_COST_ENERGY)) != 0) return false;
        if ((missing & BattlePlayer.TowerUpgradeValidation.REQ_TOWER) != 0 && !isInNeed) return false;
        Seat.Upgrade(side, tower, costGold, costEnergy);
        return true;
    }

    /// A card pays for it, if it grants one.
    public bool OrderFreeUpgrade(TowerObject tower)
    {
        if (!CanStillUpgrade(tower)) return false;
        Seat.UpgradeFree(tower);
        return true;
    }

    /// Its side gets what the tower is still worth, once.
    public bool OrderSell(TowerObject tower, long gold, long energy)
    {
        if (!Stands(tower) || GetPlayer(tower.ownedPlayerID) is not { } side) return false;
        Seat.Sell(side, tower, gold, energy);
        return true;
    }

    bool CanStillUpgrade(TowerObject tower) => Stands(tower) && tower.towerTemplate.nextTowerId != -1;

    /// What is sold or lost can be seen for up to a second longer: nobody pays for it any more.
    bool Stands(TowerObject tower) => !tower.isSold && tower.IsAlive() && tower.towerState != TowerState.Destroy && FindObject(tower.GetObjectID()) == tower;
}
