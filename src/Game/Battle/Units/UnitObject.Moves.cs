/// How a unit shows what it does. In a room the one who decides it tells the others.
public partial class UnitObject
{
    public override void ExtraUpdate(float time) => unitAI?.GameEndDirectingUpdate(time);

    /// Nobody steers while the battle stands still, and a body goes on as it was last told.
    public void Halt() => Object.Own<Body>()?.Velocity = default;

    /// For whoever is steered: nobody walks over somebody who sleeps.
    public Func<int, int, bool> Sleepers => (x, y) => battle?.BedOfOthers(new(x, y), ownedPlayerID) != null;

    /// Somebody was faster and lies where he stands: he goes back to the floor beside the bed.
    public void LeaveBedOfOthers()
    {
        if (battle?.BedOfOthers(Location, ownedPlayerID) is not { } bed) return;
        foreach (int link in battle.battleMap!.GetMapNode(Location)!.linkedNodes)
        {
            if (battle.battleMap.GetMapNode<GameMapNode>(link) is not { } beside || !beside.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, false)) continue;
            Object.WorldPosition = battle.WorldOf(beside.coordinate);
            SetLocation(beside.coordinate);
            battle.SayTaken(bed);
            return;
        }
    }

    public void SetAnimationState(UnitState unitState, Action? onCallback = null)
    {
        if (battle?.Seat.Announce(this, unitState, onCallback) != false) SetAnimation(unitState, onCallback);
    }

    public void SetAnimation(UnitState state, Action? callBack) => Show(state, ActionTarget, callBack);

    /// As a room's master told.
    public void SetAnimation(UnitState unitState, int targetId)
    {
        Show(unitState, targetId, null);
        if (unitState == UnitState.Die) UpdateHPBar(0);
    }

    public int ActionTarget => enemyUnitAI?.ActionTargetId ?? -1;

    void Show(UnitState state, int targetId, Action? callBack)
    {
        if (unitAI is EnemyUnitAI_HItAndRun) GetAnimationController()?.SetActiveExtraObject(pocketGold > 0);
        if (state == UnitState.Action && unitTemplate.characterAttackType == ENEMY_ATTACK_TYPE.BULLET && battle!.FindObject(targetId) is { } target)
            BattleEffectManager.Instance?.ReserveEffect(unitData!.attackEffectType, target.Object.WorldPosition + target.hitLocation, enemyUnitAI?.delaySec ?? 0, 1);
        if (state == UnitState.Change) unitData?.PlayUnitSFX(CHARACTER_SFX.CHANGE, Object.WorldPosition);
        if (unitData != null) unitData.SetAnimation(state, callBack);
        else callBack?.Invoke();
    }
}
