/// Experience, damage and death of a unit, and how it shows them.
public partial class UnitObject
{
    /// -1: a boss was beaten.
    public override void AddExp(int targetId) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(AddExp)}");

    public void AddExperience(long exp) => throw Todo.Battle(nameof(AddExperience));

    public override void LevelUp() => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(LevelUp)}");

    public override void AddAbnormalState(AbnormalStateData data) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(AddAbnormalState)}");

    public override DamageSet GetDamageSet(int targetId, BuffHolder? buffHolder) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(GetDamageSet)}");

    public override void ReduceHP(int attackerId, long value) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(ReduceHP)}");

    public override void RecoverHP(int recoverId, long value) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(RecoverHP)}");

    public override void UpdateHPBar(float hpRate) => unitData?.hpBar?.SetHPBar(hpRate);

    public override void Die() => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(Die)}");

    /// Its last clip is over: it leaves a second later.
    public void DestoryDone() => battle?.RemoveUnitEvent(GetObjectID(), 1);

    public override void ExtraUpdate(float time) => unitAI?.GameEndDirectingUpdate(time);

    public void SetAnimationState(UnitState unitState, Action? onCallback = null)
    {
        if (IBattleRoom.Instance.IsInRoom) throw Todo.Battle(nameof(SetAnimationState));
        SetAnimation(unitState, onCallback);
    }

    public void SetAnimation(UnitState state, Action? callBack)
    {
        if (unitAI is EnemyUnitAI_HItAndRun) GetAnimationController()?.SetActiveExtraObject(pocketGold > 0);
        if (state == UnitState.Action && unitTemplate.characterAttackType == ENEMY_ATTACK_TYPE.BULLET) ShowShot();
        if (state == UnitState.Change) unitData?.PlayUnitSFX(CHARACTER_SFX.CHANGE, Object.WorldPosition);
        unitData?.SetAnimation(state, callBack);
    }

    /// As a room's master told.
    public void SetAnimation(UnitState unitState, int targetId) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(SetAnimation)}");

    /// At the target, when the shot arrives.
    void ShowShot()
    {
        if (enemyUnitAI is not { } ai || battle!.FindObject(ai.ActionTargetId) is not { } target) return;
        BattleEffectManager.Instance?.ReserveEffect(unitData!.attackEffectType, target.Object.WorldPosition + target.hitLocation, ai.delaySec, 1);
    }
}
