/// Skills of patients. In a room only the master lets them hit.
public partial class Battle
{
    public virtual void UsePlayerSkill(int playerId, ActiveSkillData skill) => BattleEventManager.AddEvent(new UseAccountSkill(this, playerId, skill.id));

    public virtual void UseImpulseSkill(int playerId, List<BattleObject> targets, List<int> buffIds, int tickCount, bool isMasterClient) => throw Todo.Battle(nameof(UseImpulseSkill));

    public virtual void UseImpactSkill(int playerId, float damageRate, float energyRate, List<BattleObject> targets, bool isMasterClient) => throw Todo.Battle(nameof(UseImpactSkill));

    public virtual void UseSalvationSkill(int playerId, int tickCount, bool isMasterClient)
    {
        if (!isMasterClient) return;
        foreach (var door in GetPlayer(playerId)!.linkedDoorObject.ToArray())
        {
            int id = door.GetObjectID();
            AddAbnormalState(AbnormalState.Protect, id, id, tickCount, false, 0, true);
            if (door.towerTemplate.nextTowerId != -1) UpgradeTowerImmediatlyEvent(id, door.templateID, true);
        }
    }

    public virtual void UseInnovationSkill(TOWER_CATEGORY category, int playerId, bool isMasterClient)
    {
        if (isMasterClient) UpgradeTowersImmediatlyEvent(GetPlayer(playerId)!.towerManager.GetSameCategoryTowers(category, true));
    }
}
