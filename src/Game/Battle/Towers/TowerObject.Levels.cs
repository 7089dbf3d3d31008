/// How a tower is finished, upgraded and sold.
public partial class TowerObject
{
    public void BuildDone()
    {
        if (towerState == TowerState.Destroy) return;
        towerState = TowerState.Complete;
        var category = towerTemplate.towerType;
        if (category is TOWER_CATEGORY.NONE or TOWER_CATEGORY.SPAWNER || category is TOWER_CATEGORY.DOOR or TOWER_CATEGORY.BED && templateID % 100 == 0) return;
        if (ownedPlayerID == battle!.neutralPlayerID) return;
        if (!isSampleTower) BattleEffectManager.Instance?.ShowEffect(GameEffectType.BUILD_TOWER, Object.WorldPosition);
        if (!IBattleRoom.Instance.IsInRoom && ownedPlayerID == battle.MainPlayerID) RecordLevel(battle.MainPlayer!.campaignRecord);
    }


    public void Upgrade()
    {
        if (towerState != TowerState.Destroy) ImmediatlyUpgrade();
    }

    public void ImmediatlyUpgrade()
    {
        towerState = TowerState.Build;
        battle!.UpgradeTowerEvent(GetObjectID());
    }

    /// Forced: also when it is gone.
    public void UpgradeDone(bool isForced) => throw Todo.Battle(nameof(UpgradeDone));

    /// A room's master refused it.
    public void RollbackUpgrade(long gold, long energy) => throw Todo.Battle(nameof(RollbackUpgrade));

    /// The highest of each kind.
    void RecordLevel(TQServerApiGame.CampaignRecord record)
    {
        int level = towerTemplate.level;
        switch (towerTemplate.towerType)
        {
            case TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.SPECIAL_ATTACK: record.attackLevel = Math.Max(record.attackLevel, level); break;
            case TOWER_CATEGORY.PHARMACY: record.pharmacyLevel = Math.Max(record.pharmacyLevel, level); break;
            case TOWER_CATEGORY.PRODUCE: record.produceLevel = Math.Max(record.produceLevel, level); break;
        }
    }
}
