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

    public void SetAnimationState(UnitState unitState, Action? onCallback = null) => throw Todo.Battle(nameof(SetAnimationState));

    public void SetAnimation(UnitState state, Action? callBack) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(SetAnimation)}");

    /// As a room's master told.
    public void SetAnimation(UnitState unitState, int targetId) => throw Todo.Battle($"{nameof(UnitObject)}.{nameof(SetAnimation)}");
}
