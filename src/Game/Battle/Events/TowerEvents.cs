public sealed class MakeTowerEvent(Battle owner, int towerOwner, int towerID, MapNodeCoordinate coordinate, bool freeTower) : TQBattleEvent(owner, 0)
{
    public int Side => towerOwner;
    public int TowerId => towerID;
    public MapNodeCoordinate Place => coordinate;

    /// Its own side's cards and everybody's towers hear of it. Monsters and nobody build in silence.
    public override void Excute()
    {
        var tower = battle.MakeTowerObject(towerOwner, towerID, coordinate, freeTower);
        if (battle.IsBot(towerOwner)) return;
        var builder = battle.GetPlayer(towerOwner)!;
        builder.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.BUILD, builder, tower, towerID, true, tower);
        foreach (var side in battle.Players.Values)
            if (!battle.IsBot(side.playerID)) side.WhenBuiltTower(tower);
        if (builder == battle.MainPlayer) BaseBattleHandler.Instance?.UpdateProperty();
    }
}

public sealed class MakeTowerCompleteEvent(Battle owner, int towerObjectId, float buildTime) : TQBattleEvent(owner, 0, towerObjectId, buildTime)
{
    public override void Excute()
    {
        if (Reciever is not TowerObject tower) return;
        tower.BuildDone();
        battle.RemovePlayerTile(tower.Location);
    }
}

public sealed class UpgradeTowerEvent(Battle owner, int towerObjectId) : TQBattleEvent(owner, 0, towerObjectId, 0)
{
    public override void Excute()
    {
        if (Reciever is not TowerObject tower) return;
        tower.UpgradeDone(false);
        if (tower.ownedPlayerID == battle.MainPlayerID) BaseBattleHandler.Instance?.UpdateOnlyProperty();
    }
}

public sealed class RemoveTowerEvent(Battle owner, int towerObjectId, float delay) : TQBattleEvent(owner, 0, towerObjectId, delay)
{
    public override void Excute() => battle.RemoveTowerObject(eventReciever);
}

/// Agreed: its owner could pay. Others in a room only guess what he has.
public sealed class ActiveAddonEvent(Battle owner, int towerObjectId, ADDON_TYPE addOnType, bool isAgreed = false) : TQBattleEvent(owner, 0, towerObjectId, 0)
{
    /// Nobody pays for what the tower cannot have, or has already.
    public override void Excute()
    {
        if (Reciever is not TowerObject { addonSystem: { } addOns } tower || addOns.IsActivatedAddon(addOnType) == ADDON_STATE.ACTIVATE) return;
        var (table, category, times) = (TowerAddonDataManager.Instance, tower.towerTemplate.towerType, addOns.GetActivateTime(addOnType));
        if (!table.ContainsObject(category, addOnType, times)) return;
        var row = table.FindObject(category, addOnType, times);
        var side = battle.GetPlayer(tower.ownedPlayerID)!;
        if (side.cardSystem is not { } cards || !SpecialSkillDataManager.Instance.ContainsObject(row.specialSkillId)) return;
        if (!isAgreed && (side.playerGold < row.fixCostGold || side.playerEnergy < row.fixCostEnergy)) return;
        side.UpdateGold(-row.fixCostGold);
        side.UpdateEnergy(-row.fixCostEnergy);
        cards.AddSpeicalSkill(row.specialSkillId);
        addOns.ActivatedAddon(addOnType);
        tower.SetAddonIcons(addOns.GetAllActivatedTypesForIcons());
    }
}
