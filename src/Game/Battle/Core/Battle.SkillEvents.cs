/// Skills of patients. In a room only the master lets them hit.
public partial class Battle
{
    public virtual void UsePlayerSkill(int playerId, ActiveSkillData skill) => BattleEventManager.AddEvent(new UseAccountSkill(this, playerId, skill.id));

    public virtual void UseImpulseSkill(int playerId, List<BattleObject> targets, List<int> buffIds, int tickCount, bool isMasterClient)
    {
        if (GetPlayer(playerId) is not { } side) return;
        if (isMasterClient) AddAbnormalStates(AbnormalState.Stun, side.mainUnitObjectId, targets, tickCount, false, 0, false);
        foreach (int buffId in buffIds)
        {
            var row = BuffDataManager.Instance.FindObject(buffId);
            side.towerManager.AddBuff(-1, TowerBuff.MakeTowerBuff(row), row.isParcent);
        }
        foreach (var target in targets)
        {
            if (!target.IsAlive()) continue;
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.SLEEPING_GAS, target.Object.WorldPosition);
            SoundManager.Instance?.PlayBattleSFX(InGameSFX.Gas_Att, target.Object.WorldPosition);
        }
    }

    public virtual void UseImpactSkill(int playerId, float damageRate, float energyRate, List<BattleObject> targets, bool isMasterClient)
    {
        if (GetPlayer(playerId) is not { } side) return;
        var bed = side.linkedBedObject;
        int levels = 0;
        foreach (var target in targets)
        {
            levels += target.Level;
            if (!isMasterClient) continue;
            var damage = new DamageSet(bed?.GetObjectID() ?? -1, target.GetObjectID(), playerId, (long)(target.MaxHP * damageRate), 100, 0, 0, false, false);
            DamageEvent(damage, 0, DamageOption.None, false);
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.ELECTRIC_SHOCK, target.Object.WorldPosition);
        }
        long energy = (long)MathF.Round(levels * energyRate);
        side.UpdateEnergy(energy);
        if (bed != null) BattleEffectManager.Instance?.ShowTextEffect(GameEffectType.EARN_TABLET, bed.Object.WorldPosition, $"{energy}", 0);
    }

    public virtual void UseSalvationSkill(int playerId, int tickCount, bool isMasterClient)
    {
        if (!isMasterClient || GetPlayer(playerId) is not { } side) return;
        foreach (var door in side.linkedDoorObject.ToArray())
        {
            int id = door.GetObjectID();
            AddAbnormalState(AbnormalState.Protect, id, id, tickCount, false, 0, true);
            if (door.towerTemplate.nextTowerId != -1) UpgradeTowerImmediatlyEvent(id, door.templateID, true);
        }
    }

    public virtual void UseInnovationSkill(TOWER_CATEGORY category, int playerId, bool isMasterClient)
    {
        if (isMasterClient && GetPlayer(playerId) is { } side) UpgradeTowersImmediatlyEvent(side.towerManager.GetSameCategoryTowers(category, true));
    }
}
