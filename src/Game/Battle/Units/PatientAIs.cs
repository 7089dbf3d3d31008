/// An ally's character looks for a free bed.
public sealed class BedFindUnitAI(Battle owner, UnitObject unit) : BaseUnitAI(owner, unit)
{
    public override void UpdateState() => throw Todo.Battle(nameof(BedFindUnitAI));
    public override void Action(float time) { }
    public override void Sleep(float time) { }
    public override void SetTarget() { }
}

/// In a room somebody else moves the character.
public sealed class MultiPlayUnitAI(Battle owner, UnitObject unit) : BaseUnitAI(owner, unit)
{
    public override void OnUpdate(float time) { }
    public override void UpdateState() { }
    public override void Action(float time) { }
    public override void Sleep(float time) { }
    public override void SetTarget() { }
    public override void SetUnitDie() => throw Todo.Battle(nameof(MultiPlayUnitAI));
}
