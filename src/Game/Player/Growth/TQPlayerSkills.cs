namespace TQ.Player;

public sealed class TQPlayerSkills : TQPlayerSystem<TQPlayerSkill, EntitySkill, int>
{
    /// Why a skill can be bought, or not.
    [Flags]
    public enum BuyValidation { DEFAULT = 0, AVAILABLE = 1, REQ_CAMPAIGN = 2, LOCK_PREV_SKILL = 4, LOCK_LINKED_SKILL = 8, ALREADY_HAS = 16 }

    public TQPlayerSkill? GetSkill(int id) => Get(id);

    public int GetSkillCount() => _list.Count;
}

public sealed class TQPlayerSkill : TQPlayerSystemItem<EntitySkill, int>
{
    /// Learned once more, it is new again.
    protected override bool UpdateIsNew(EntitySkill? previous, EntitySkill? next) =>
        base.UpdateIsNew(previous, next) || next?.createdTime > previous?.createdTime;
}
