/// What can happen to towers, doors and beds. Ids are those of objects, unless they are called a player's.
public partial class Battle
{
    /// A tower for nothing is built only if the side's cards grant one.
    public virtual void MakeTowerEvent(int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower)
    {
        if (freeTower && GetPlayer(playerId)?.cardSystem?.BuildFreeTower(towerId) == false) return;
        BattleEventManager.AddEvent(new MakeTowerEvent(this, playerId, towerId, coordinate, freeTower));
    }

    public virtual void MakeTowerCompleteEvent(int towerObjectId, float buildTime) =>
        BattleEventManager.AddEvent(new MakeTowerCompleteEvent(this, towerObjectId, buildTime));

    public virtual void UpgradeTowerEvent(int towerObjectId) =>
        BattleEventManager.ImmediateExcuteEvent(new UpgradeTowerEvent(this, towerObjectId));

    /// For nothing: the player's cards must grant it, unless that was checked.
    public virtual void UpgradeTowerImmediatlyEvent(int towerObjectId, int towerId, bool alreadyChecked)
    {
        var category = TowerDataManager.Instance.FindObject(towerId).towerType;
        if (!alreadyChecked && MainPlayer!.cardSystem?.UpgradeTowerFree(category) != true) return;
        BattleEventManager.ImmediateExcuteEvent(new UpgradeTowerEvent(this, towerObjectId));
    }

    public virtual void UpgradeTowersImmediatlyEvent(List<TowerObject> towers)
    {
        foreach (var tower in towers)
            if (tower.towerTemplate.nextTowerId != -1) UpgradeTowerImmediatlyEvent(tower.GetObjectID(), tower.templateID, true);
    }

    public virtual void UpgradeDoorImmediatlyEvent(int towerObjectId) =>
        BattleEventManager.ImmediateExcuteEvent(new UpgradeTowerEvent(this, towerObjectId));

    public virtual void RemoveTowerEvent(int towerObjectId, float delay) =>
        BattleEventManager.AddEvent(new RemoveTowerEvent(this, towerObjectId, delay));

    public virtual void DestroyTowerBySkill(int towerObjectId, float delay) =>
        BattleEventManager.AddEvent(new RemoveTowerEvent(this, towerObjectId, delay));

    public virtual void SwapTowerEvent(int towerObjectId, int playerId) =>
        BattleEventManager.AddEvent(new SwapTowerOwnerEvent(this, towerObjectId, playerId));

    public virtual void SwapBedEvent(int bedObjectId, int playerId) =>
        BattleEventManager.AddEvent(new SwapBedOwnerEvent(this, bedObjectId, playerId));

    public virtual void SwapDoorEvent(int doorObjectId, int playerId) =>
        BattleEventManager.ImmediateExcuteEvent(new SwapDoorOwnerEvent(this, doorObjectId, playerId));

    public void ActivePlayerGetBedEvent(int bedObjectId) =>
        BattleEventManager.ImmediateExcuteEvent(new MainPlayerInBedEvent(this, bedObjectId, MainPlayer!.mainUnitObjectId, 0));

    /// A room's battle lets players leave their beds.
    public virtual void BedOutEvent(int playerId) { }

    public virtual void ActiveAddon(int towerObjectId, ADDON_TYPE addOnType) =>
        BattleEventManager.AddEvent(new ActiveAddonEvent(this, towerObjectId, addOnType));

    /// One was used up: it revives its tower as the next level, or protects it.
    public virtual void DeactiveAddon(int towerObjectId, int specialSkillId)
    {
        if (FindObject(towerObjectId) is not TowerObject { addonSystem: { } addOns } tower) return;
        var skill = SpecialSkillDataManager.Instance.FindObject(specialSkillId);
        if (skill.triggerTarget == SpecialSkillTriggerTarget.ADDON_REVIVE)
        {
            if (tower.towerTemplate.nextTowerId == -1) return;
            addOns.DeactivatedAddon(ADDON_TYPE.REVIVE);
            UpgradeTowerImmediatlyEvent(towerObjectId, tower.templateID, true);
        }
        else if (skill.triggerTarget == SpecialSkillTriggerTarget.ADDON_EM_BELL)
        {
            addOns.DeactivatedAddon(ADDON_TYPE.EM_BELL);
            AddAbnormalState(AbnormalState.Protect, -1, towerObjectId, (int)skill.effectValue, false, 0, true);
        }
        var side = GetPlayer(tower.ownedPlayerID)!;
        side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ADDON_EM_BELL, side, tower, specialSkillId, true, tower);
        tower.SetAddonIcons(addOns.GetAllActivatedTypesForIcons());
    }

    /// A tower kept a monster's skill off.
    public virtual void ImmunedSkillEvent(SkillType skillType, int skillUserId, int towerObjectId, int remainCount)
    {
        if (FindObject(towerObjectId) is not TowerObject tower) return;
        if (FindObject(skillUserId) is UnitObject user)
        {
            UnitSkill.EffectPlay(skillType, tower.Object.WorldPosition, user.Object.WorldPosition, 0);
            string text = skillType == SkillType.Surgery ? "ENEMY_SURGERY_REFUSED".GetML() : UnitSkill.GetToastMessage(skillType, user.unitTemplate.enemyAiType);
            if (text != "") InvokeToastMessage(ToastMessageType.WARNING_RED, text);
        }
        if (remainCount > 0) tower.UpdateCounter();
        else RemoveTowerObject(towerObjectId);
    }
}
