/// A patient's skill.
public sealed class UseAccountSkill(Battle owner, int playerId, string skillId) : TQBattleEvent(owner, playerId, playerId, 0)
{
    public override void Excute()
    {
        var row = ActiveSkillDataManager.Instance.FindObject(skillId);
        if (battle.GetPlayer(eventSender)?.playerSkillHolder is not { } holder) return;
        var result = holder.ActivateSkill(row, true);
        if (eventSender == battle.MainPlayerID) holder.GetSkill(row)?.ShowToastMessage(result);
    }
}

/// Monsters use their skills by themselves: nothing happens here.
public sealed class ActivateUnitSkillEvent(Battle owner, int unitObjectId, int targetObjectId, float delay)
    : TQBattleEvent(owner, unitObjectId, targetObjectId, delay);

/// Says nothing and does nothing.
public sealed class AccountSkillHolder;
