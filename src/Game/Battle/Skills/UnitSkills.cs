public sealed class MadnessSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(MadnessSkill));
}

public sealed class ColdwaveSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(ColdwaveSkill));
}

public sealed class SmiteSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(SmiteSkill));
}

public sealed class SurgerySkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(SurgerySkill));
}

public sealed class ScreamingSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(ScreamingSkill));
}

public sealed class StealSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(StealSkill));
}

public sealed class HealSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(HealSkill));
}

public sealed class MindBlowingSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(MindBlowingSkill));
}

public sealed class HackingSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(HackingSkill));
}

public sealed class SpawnSelfBuffSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(SpawnSelfBuffSkill));
}

public sealed class BlinkSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    /// On the path, by their indexes.
    public int BlinkStartNodeIndex { get; private set; } = -1;
    public int BlinkEndNodeIndex { get; private set; } = -1;

    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(BlinkSkill));
}

public sealed class EmptyPocketMoneySkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(EmptyPocketMoneySkill));
}

public sealed class MetalicSkinSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(MetalicSkinSkill));
}
