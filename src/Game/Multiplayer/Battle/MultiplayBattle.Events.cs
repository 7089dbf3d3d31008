/// What towers, units and skills ask for. Most of it goes to all members, and comes back from there.
public sealed partial class MultiplayBattle
{
    public override void RunProcess(int enemyId, int lastTargetPlayerId)
    {
        base.RunProcess(enemyId, lastTargetPlayerId);
        Handler.EnemyRunRPC(enemyId, lastTargetPlayerId);
    }

    public override void RunEvent(int unitObjectId, int lastTargetPlayerId) => RunProcess(unitObjectId, lastTargetPlayerId);

    public override void UseUnitSkillProcess(SkillType skillType, int targetId, int userId)
    {
        base.UseUnitSkillProcess(skillType, targetId, userId);
        Handler.EnemyUseSkillRPC(skillType, targetId, userId);
    }

    public override void ImmunedSkillEvent(SkillType skillType, int skillUserId, int towerObjectId, int remainCount) =>
        Handler.ImmunedSkillRPC(skillType, towerObjectId, skillUserId);

    public override void EnemyArriveGoalEvent(int unitObjectId)
    {
        if (battleProcess == BattleProcess.MainProcess) Handler.EnemyArriveGoalEventRPC(unitObjectId);
    }

    public override void UpgradeTowerImmediatlyEvent(int towerObjectId, int towerId, bool alreadyChecked)
    {
        if (IsMaster) Handler.UpgradeFreeNow(towerObjectId);
    }

    public override void UpgradeTowersImmediatlyEvent(List<TowerObject> towers)
    {
        if (IsMaster) Handler.UpgradesFreeNow([.. towers.Where(static tower => tower.towerTemplate.nextTowerId != -1).Select(static tower => tower.GetObjectID())]);
    }

    public override void UpgradeDoorImmediatlyEvent(int towerObjectId) => UpgradeTowerImmediatlyEvent(towerObjectId, -1, true);

    public override void RemoveTowerEvent(int towerObjectId, float delay) => Handler.RemoveTowerObjectRPC(towerObjectId);
    public override void DestroyTowerBySkill(int towerObjectId, float delay) => Handler.RemoveTowerObjectRPC(towerObjectId);
    public override void RemoveUnitEvent(int unitObjectId, float delay) => Handler.RemoveUnitObjectRPC(unitObjectId);

    public override void DamageEvent(DamageSet damageSet, float delay, DamageOption option, bool immediate)
    {
        if (damageSet.targetId != -1)
            Handler.DamageTargetRPC(damageSet.attackerId, damageSet.targetId, damageSet.attackerOwnerId, GetCriticalDamage((option & DamageOption.Critical) != 0, damageSet), option);
    }

    public override void DamagesEvent(DamageSet damageSet, DamageSet subDamageSet, List<BattleObject> subTargets, bool isCritical, float delay, bool immediate)
    {
        var critical = isCritical ? DamageOption.Critical : DamageOption.None;
        var options = subTargets.ConvertAll(target =>
            critical | (BuffHolder.GetAccrancy(subDamageSet.accurancy, EvasionOf(target)) < randomGenerator.GetRandomPercentage() ? DamageOption.Avoid : DamageOption.None));
        Handler.DamageTargetsRPC(damageSet.attackerId, damageSet.targetId, damageSet.attackerOwnerId, GetCriticalDamage(isCritical, damageSet), subTargets,
            GetCriticalDamage(isCritical, subDamageSet), critical | (damageSet.avoidDmg ? DamageOption.Avoid : 0) | DamageOption.AdjustDef, options);
    }

    public override void MaxHpPerDamagesEvent(float hpRate, int senderId, int senderOwnerId, List<BattleObject> targets) =>
        Handler.MaxHpDamageTargetsRPC(senderId, senderOwnerId, hpRate, targets);

    public override void RecoverEvent(int senderId, int recieverId, long amount, GameEffectType effectType)
    {
        if (IsMaster) Handler.RecoverHpRPC(senderId, recieverId, amount, effectType);
    }

    public override void RecoversEvent(int senderId, List<BattleObject> recievers, long amount, GameEffectType effectType)
    {
        if (IsMaster) Handler.RecoversHpRPC(senderId, recievers, amount, effectType);
    }

    public override void AddAbnormalState(AbnormalState state, int senderId, int targetId, int tickCount, bool overlap, float value, bool immediate)
    {
        if (!IsMaster) return;
        TakeAbnormalState(state, senderId, targetId, tickCount, overlap, value, immediate);
        Handler.AddAddAbnormalStateRPC(state, senderId, targetId, tickCount, value, overlap, immediate);
    }

    public override void RemoveAbnormalState(AbnormalState state, int ownerId)
    {
        if (IsMaster) Handler.RemoveAbnormalStateRPC(state, ownerId);
    }

    /// A row's buffs come from the master, single ones from whoever has a reason.
    public override void AddBuffToUnit(int buffId, int senderId, int unitObjectId, BuffType bonusType, float bonusValue, bool immediate)
    {
        if (buffId != -1 && !IsMaster || FindObject(unitObjectId) is not { } target) return;
        TakeUnitBuff(buffId, senderId, unitObjectId, bonusType, bonusValue, immediate);
        Handler.AddUnitBuffRPC(target.ownedPlayerID, senderId, unitObjectId, buffId, bonusType, bonusValue);
    }

    public override void AddBuffToTower(int buffId, int senderId, int towerObjectId, GameEffectType effectType)
    {
        base.AddBuffToTower(buffId, senderId, towerObjectId, effectType);
        if (IsMaster) Handler.AddTowerBuffRPC(buffId, senderId, towerObjectId, effectType);
    }

    public override void RemoveDebuffFromUnit(int senderId, int playerId)
    {
        if (!IsMaster) return;
        base.RemoveDebuffFromUnit(senderId, playerId);
        Handler.RemoveUnitBuffRPC(playerId, senderId);
    }

    public override void ChangeBuffBoxItem(int towerObjectId, int buffBoxItemId, int playerId, int costGold, int costEnergy) =>
        Handler.ChangeBuffBoxItemRPC(towerObjectId, buffBoxItemId, playerId, costGold, costEnergy);

    public override void StealGoldEvent(int thiefId, int targetId, float rate) => Handler.StealGoldRPC(thiefId, targetId, rate);
    public override void ActiveAddon(int towerObjectId, ADDON_TYPE addOnType) => Handler.ActiveAddonRPC(towerObjectId, addOnType);
    public override void DeactiveAddon(int towerObjectId, int specialSkillId) => Handler.DeactivateAddonRPC(towerObjectId, specialSkillId);
    public override void HittedOrbEvent(int playerId, int orbObjectId) => Handler.ObtainOrbRpc(playerId, orbObjectId);
    public override void SwapBedEvent(int bedObjectId, int playerId) => BattleEventManager.ImmediateExcuteEvent(new MultiPlaySwapBedEvent(this, bedObjectId, playerId));
    public override void LevelUpEvent(int unitObjectId) => (FindObject(unitObjectId) as UnitObject)?.LevelUp();

    /// What is not ready here is not asked for: the others let a little pass.
    public override void UsePlayerSkill(int playerId, ActiveSkillData skill)
    {
        bool isEarly = GetPlayer(playerId)?.playerSkillHolder?.GetSkill(skill) is { RemainUsableCount: not 0 } own && !own.CanUseSkill();
        if (!isEarly) Handler.UsePlayerSkillRPC(skill.id, playerId);
    }

    public override void SpawnUnitEvent(int playerId, MapNodeCoordinate coordinate, int unitId, float delay, bool playSpawnSound) =>
        ResourceUtils.GetMultiplayEnemyUnitObject(this, playerId, unitId, coordinate.x, coordinate.y, playSpawnSound);

    /// The energy comes at once, the blow from the master.
    public override void UseImpactSkill(int playerId, float damageRate, float energyRate, List<BattleObject> targets, bool isMasterClient)
    {
        base.UseImpactSkill(playerId, damageRate, energyRate, targets, isMasterClient: false);
        if (isMasterClient) Handler.UseImpactSkillRPC(playerId, damageRate, string.Join('|', targets.Select(static target => target.GetObjectID())));
    }

    /// As all members do it once they were told.
    public void TakeAbnormalState(AbnormalState state, int senderId, int targetId, int tickCount, bool overlap, float value, bool immediate) =>
        base.AddAbnormalState(state, senderId, targetId, tickCount, overlap, value, immediate);

    public void TakeUnitBuff(int buffId, int senderId, int unitObjectId, BuffType bonusType, float bonusValue, bool immediate) =>
        base.AddBuffToUnit(buffId, senderId, unitObjectId, bonusType, bonusValue, immediate);

    public void TakeBuffBoxItem(int towerObjectId, int buffBoxItemId, int playerId, int costGold, int costEnergy) =>
        base.ChangeBuffBoxItem(towerObjectId, buffBoxItemId, playerId, costGold, costEnergy);

    public void LoseGold(int thiefId, int targetId, float rate) => base.StealGoldEvent(thiefId, targetId, rate);
    public void UseUpAddon(int towerObjectId, int specialSkillId) => base.DeactiveAddon(towerObjectId, specialSkillId);
    public void ShowImmunity(SkillType skillType, int userId, int towerObjectId, int left) => base.ImmunedSkillEvent(skillType, userId, towerObjectId, left);
    public void ShowPocket(BattleObject at, long gold, long energy) => ShowLoot(at, gold, energy);
}
