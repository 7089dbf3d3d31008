/// Jumps along its way: home at once, and on the hunt until it reaches the next tower. It is always ready.
[MonsterSkill(SkillType.Blink, Effect = GameEffectType.BLINK_IN, IsAtTarget = true)]
public sealed class BlinkSkill : UnitSkill
{
    /// On the path, by their indexes.
    public int BlinkStartNodeIndex { get; private set; } = -1;
    public int BlinkEndNodeIndex { get; private set; } = -1;

    public BlinkSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : base(owner, row, holder) => activateTiming = UnitState.Move;

    public override SkillUseResult ActivateSkill()
    {
        passedTime = coolTime;
        if (unitObject.enemyUnitAI is not { pathFindResult: { pathNodes.Count: > 0 } path } ai) return SkillUseResult.PROCESS_ERROR;
        int range = (int)Buffs.AdjustBuff(UserId, BuffType.ATKRANGE, unitObject.objectStats.atkrange, true), now = path.GetSequence();
        BlinkStartNodeIndex = path.GetNowNode()!.nodeIndex;
        BlinkEndNodeIndex = path.pathNodes[^1].nodeIndex;
        canAttackAfterUseSkill = false;
        if (!ai.SearchesEnemy) return Jump(path, path.pathNodes.Count - 1 - now);
        var result = StepsToTower(path, now, out int steps);
        if (result != SkillUseResult.SUCCESS) return result;
        if (steps > range) return Jump(path, steps - range);
        (BlinkEndNodeIndex, canAttackAfterUseSkill) = (path.pathNodes[now + steps].nodeIndex, true);
        return result;
    }

    SkillUseResult StepsToTower(PathFindResult path, int now, out int steps)
    {
        for (steps = 0; now + steps < path.pathNodes.Count; steps++)
        {
            if (path.pathNodes[now + steps] is not GameMapNode { HasTileOwner: true } node || Battle.FindObject(node.tileOwner) is not TowerObject tower) continue;
            if (tower.ownedPlayerID == Battle.enemyPlayerID) return SkillUseResult.PROCESS_ERROR;
            if (tower.towerTemplate.towerType == TOWER_CATEGORY.BED) return SkillUseResult.NO_TARGET;
            if (!Battle.IsBot(tower.ownedPlayerID)) return SkillUseResult.SUCCESS;
        }
        return SkillUseResult.PROCESS_ERROR;
    }

    SkillUseResult Jump(PathFindResult path, int steps)
    {
        for (; steps > 0; steps--) path.MoveSequence();
        var node = path.GetNowNode()!;
        (BlinkEndNodeIndex, canAttackAfterUseSkill) = (node.nodeIndex, true);
        unitObject.SetLocation(node.coordinate);
        if (Battle.Seat.ShowsAtOnce) BattleEffectManager.Instance?.ShowEffect(GameEffectType.BLINK_IN, unitObject.Object.WorldPosition);
        unitObject.Object.WorldPosition = Battle.WorldOf(node.coordinate);
        return SkillUseResult.SUCCESS;
    }
}
