/// How a tower is finished, upgraded and taken back.
public partial class TowerObject
{
    /// The last two digits of a bed that nobody has yet: lying down in it is no upgrade that shows.
    const int FreeBed = 99;

    public void BuildDone()
    {
        if (towerState == TowerState.Destroy) return;
        towerState = TowerState.Complete;
        var category = towerTemplate.towerType;
        if (category is TOWER_CATEGORY.NONE or TOWER_CATEGORY.SPAWNER || category is TOWER_CATEGORY.DOOR or TOWER_CATEGORY.BED && templateID % 100 == 0) return;
        if (ownedPlayerID == battle!.neutralPlayerID) return;
        if (!isSampleTower) BattleEffectManager.Instance?.ShowEffect(GameEffectType.BUILD_TOWER, Object.WorldPosition);
        if (Record is { } record) RecordLevel(record);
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
    public void UpgradeDone(bool isForced)
    {
        if (towerState == TowerState.Destroy && !isForced) return;
        var old = towerTemplate;
        prevTowerTemplateId = old.id;
        ChangeRow(old.nextTowerId);
        if (Record is { } record) RecordUpgrade(record);
        towerAI?.WhenUpgradeTower();
        MaxHP = NowHP = BuffedHP();
        ShowUpgrade(old);
        stackGold += (long)Buffs.AdjustBuff(towerTemplate, BuffType.DISCOUNT_U, towerTemplate.costGold, -1);
        stackEnergy += (long)Buffs.AdjustBuff(towerTemplate, BuffType.DISCOUNT_U, towerTemplate.costEnergy, -1);
    }

    /// A room's master refused it.
    public void RollbackUpgrade(long gold, long energy)
    {
        var refused = towerTemplate;
        (stackGold, stackEnergy) = (stackGold - gold, stackEnergy - energy);
        ChangeRow(prevTowerTemplateId);
        prevTowerTemplateId = TowerDataManager.Instance.GetPrevTowerData(templateID)?.id ?? -1;
        float rate = (float)NowHP / MaxHP;
        MaxHP = BuffedHP();
        NowHP = (long)(rate * MaxHP);
        ShowUpgrade(refused);
    }

    /// Of the player's own play, alone.
    TQServerApiGame.CampaignRecord? Record => ownedPlayerID == battle!.MainPlayerID ? battle.Seat.Record : null;

    long BuffedHP() => Buffs.AdjustBuff_Long(towerTemplate, BuffType.HP, objectStats.hp, -1);

    void ChangeRow(int towerId)
    {
        towerState = TowerState.Complete;
        towerTemplate = TowerDataManager.Instance.FindObject(towerId);
        (templateID, objectStats) = (towerId, towerTemplate.towerStats);
        ShowLevel();
    }

    void ShowUpgrade(TowerData old)
    {
        ShowPicture(towerTemplate.towerResource);
        if (towerTemplate.bulletMoveType != 0) bulletImage?.Sprite = atlasManager?.GetSprite(towerTemplate.bulletResource);
        if (HasHPBar) UpdateHPBar(HPRate);
        if (old.towerType != TOWER_CATEGORY.BED || old.id % 100 != FreeBed) BattleEffectManager.Instance?.ShowEffect(GameEffectType.UPGRADE_TOWER, GetUpgradeEffectPos());
    }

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

    /// Doors and beds are counted by their upgrades: the first one of a bed is that somebody lies down.
    void RecordUpgrade(TQServerApiGame.CampaignRecord record)
    {
        if (towerTemplate.towerType == TOWER_CATEGORY.DOOR) record.doorLevel++;
        else if (towerTemplate.towerType != TOWER_CATEGORY.BED) RecordLevel(record);
        else if (record.bedLevel++ == 0) battle!.OnIntoBed();
    }
}
