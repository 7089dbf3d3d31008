/// What happens when a damage lands, something dies, and a monster acts.
public partial class Battle
{
    public virtual void DamageProcess(int targetId, int attackerId, int attackerOwnerId, long damage, DamageOption option) => throw Todo.Battle(nameof(DamageProcess));

    /// The target's side answers a monster's skill.
    public virtual void UseUnitSkillProcess(SkillType skillType, int targetId, int userId)
    {
        if (FindObject(targetId) is { } target && FindObject(userId) is { } user) GetPlayer(target.ownedPlayerID)?.EnemyUnitUseSkillProcess(user);
    }

    public virtual void EnemySetTargetProcess(int enemyId, int targetId)
    {
        if (FindObject(targetId) is { } target) BaseBattleHandler.Instance?.ShowTargetUIEffect(target.ownedPlayerID);
    }

    public virtual void DieProcess(int objectId) => throw Todo.Battle(nameof(DieProcess));

    public virtual void RunProcess(int enemyId, int lastTargetPlayerId)
    {
        if (GetPlayer(lastTargetPlayerId) is not { } side) return;
        side.EnemyRunProcess(FindObject(enemyId));
        if (side == MainPlayer) BaseBattleHandler.Instance?.PlayHeartBeatSound(false);
    }
}
