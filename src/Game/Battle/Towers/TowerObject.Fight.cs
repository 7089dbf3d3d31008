/// Damage, states and the end of a tower.
public partial class TowerObject
{
    public override void AddAbnormalState(AbnormalStateData data) => throw Todo.Battle($"{nameof(TowerObject)}.{nameof(AddAbnormalState)}");

    public override DamageSet GetDamageSet(int targetId, BuffHolder? buffHolder) => throw Todo.Battle($"{nameof(TowerObject)}.{nameof(GetDamageSet)}");

    public override void ReduceHP(int attackerId, long value) => throw Todo.Battle($"{nameof(TowerObject)}.{nameof(ReduceHP)}");

    public override void Die() => throw Todo.Battle($"{nameof(TowerObject)}.{nameof(Die)}");

    /// It leaves a second later.
    public void DestoryDone()
    {
        towerState = TowerState.Destroy;
        battle!.RemoveTowerEvent(GetObjectID(), 1);
    }

    public override void ExtraUpdate(float time) => throw Todo.Battle($"{nameof(TowerObject)}.{nameof(ExtraUpdate)}");
}
