/// What sides order, whoever speaks for them: a menu, a bot or a script. Here it is decided whether they may, and here they pay.
public partial class Battle
{
    static IBattleRoom Room => IBattleRoom.Instance;

    /// False when it may not. A gift is a card's, which uses it up.
    public bool OrderBuild(BattlePlayer side, TowerData tower, GameMapNode place, long costGold, long costEnergy, bool isGift = false)
    {
        if (place.HasTileOwner || !side.CanBuildTower(tower, costGold, costEnergy, BuildLimit(side, tower))) return false;
        if (Room.IsInRoom) Room.BuildRPCEventCall(side.playerID, tower.id, costGold, costEnergy, place.coordinate, isGift);
        else
        {
            Pay(side, costGold, costEnergy);
            MakeTowerEvent(side.playerID, tower.id, place.coordinate, isGift);
            if (side == MainPlayer) OnBuildTower(tower);
        }
        return true;
    }

    /// Who shares a room may pay for the other's door. In need, a door gets better than the bed behind it.
    public bool OrderUpgrade(BattlePlayer side, TowerObject tower, long costGold, long costEnergy, bool isInNeed = false)
    {
        if (!CanStillUpgrade(tower)) return false;
        var missing = side.UpgradableTower(TowerDataManager.Instance.FindObject(tower.towerTemplate.nextTowerId), costGold, costEnergy);
        if ((missing & (BattlePlayer.TowerUpgradeValidation.REQ_COST_GOLD | BattlePlayer.TowerUpgradeValidation.REQ_COST_ENERGY)) != 0) return false;
        if ((missing & BattlePlayer.TowerUpgradeValidation.REQ_TOWER) != 0 && !isInNeed) return false;
        if (Room.IsInRoom) Room.UpgradeRPCEventCall(side.playerID, tower.GetObjectID(), tower.templateID, costGold, costEnergy, false);
        else
        {
            Pay(side, costGold, costEnergy);
            tower.Upgrade();
            if (side == MainPlayer) OnUpgradeTower(tower.towerTemplate);
        }
        return true;
    }

    /// A card pays for it, if it grants one.
    public bool OrderFreeUpgrade(TowerObject tower)
    {
        if (!CanStillUpgrade(tower)) return false;
        if (Room.IsInRoom) Room.UpgradeRPCEventCall(tower.ownedPlayerID, tower.GetObjectID(), tower.templateID, 0, 0, true);
        else UpgradeTowerImmediatlyEvent(tower.GetObjectID(), tower.templateID, false);
        return true;
    }

    /// Its side gets what the tower is still worth, once.
    public bool OrderSell(TowerObject tower, long gold, long energy)
    {
        if (tower.isSold || GetPlayer(tower.ownedPlayerID) is not { } side) return false;
        if (Room.IsInRoom) Room.RefundRPCEventCall(side.playerID, tower.GetObjectID(), gold, energy);
        else
        {
            Pay(side, -gold, -energy);
            tower.isSold = true;
            RemoveTowerEvent(tower.GetObjectID(), 0);
            if (side != MainPlayer) return true;
            MainPlayer.campaignRecord.removeTowerCount++;
            OnSellTower(tower.towerTemplate);
        }
        return true;
    }

    /// How many of a kind a side may have, or -1. In a room nothing that has no limit of its own has one.
    public int BuildLimit(BattlePlayer side, TowerData tower)
    {
        int limit = side.GetMaxBuildCount(tower.towerType, tower.id, tower.maxbuildcount);
        return Room.IsInRoom ? limit > 0 ? limit : -1 : tower.maxbuildcount == -1 ? -1 : limit;
    }

    /// A lost tower stands for another second: an upgrade would be paid for nothing.
    static bool CanStillUpgrade(TowerObject tower) => tower.towerState != TowerState.Destroy && tower.towerTemplate.nextTowerId != -1;

    static void Pay(BattlePlayer side, long gold, long energy)
    {
        side.UpdateGold(-gold);
        side.UpdateEnergy(-energy);
    }
}
