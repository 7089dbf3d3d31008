/// A monster hits what it is after, or what is in its way.
public partial class EnemyUnitAI
{
    public override void Action(float time)
    {
        // A blow lands at passedTime 0 and the rest of actionDelay is recovery, so the next
        // decision comes only after it. Each finished blow also raises the rate for changing
        // targets.
        if (passedTime >= actionDelay)
        {
            accTargetChangeRate += battle.GetAccTargetChangeRate(characterData);
            UpdateState();
            return;
        }
        // When no blow begins, the time is not counted, so the recovery does not start.
        if (passedTime == 0 && !BeginBlow()) return;
        passedTime += time;
    }

    /// False when there is nothing to hit from here.
    bool BeginBlow()
    {
        if (!targetObject.Exists || !targetObject!.IsAlive())
        {
            Rethink();
            return false;
        }
        // The checks below read the next tile of the path, so one has to be asked for first, to
        // the same target.
        if (pathFindResult is not { } path)
        {
            FindPathSameTarget();
            return false;
        }
        (actionDelay, ActionTargetId) = (GetActionDelay(Unit.objectStats.atkspd), targetObject.GetObjectID());
        var next = path.GetNextNode()!;
        // A target on the next tile is hit directly. Otherwise the blow goes to whatever
        // GetActionTarget finds on the way.
        if (!targetObject.Location.Equals(next.coordinate))
        {
            // The way ends on the next tile, but the target is not there: this path no longer
            // leads to it.
            if (next.nodeIndex == path.endNo)
            {
                pathFindResult = null;
                FindPathSameTarget();
                return false;
            }
            ActionTargetId = GetActionTarget();
            if (ActionTargetId < 0)
            {
                UpdateState();
                return false;
            }
        }
        // On false there is no ordinary strike, yet the blow counts as begun and its delay runs.
        if (!UnitSkillHolder!.ActivateSkill(UnitState.Action, battle.FindObject(ActionTargetId))) return true;
        // Looked up again once the skill has run, as the victim may be gone by now.
        if (battle.FindObject(ActionTargetId) is not { } victim)
        {
            Rethink();
            return false;
        }
        // A victim that is no tower leaves the flag as it was.
        if (victim is TowerObject tower) isAttackDoor = tower.towerTemplate.towerType == TOWER_CATEGORY.DOOR;
        Strike(victim);
        return true;
    }

    void Strike(BattleObject victim)
    {
        delaySec = GetDelaySec();
        if (battle.Seat.ShowsAtOnce) Unit.SetAnimationState(unitState);
        var damage = Unit.GetDamageSet(ActionTargetId, Buffs);
        // The cast cuts off the fraction: 10 times 1.25 is 12.5 and becomes 12.
        damage.FixDamage((long)(damage.basicDamage * logicAdditonalValue));
        // In the same column neither side is right, so it keeps facing as before.
        if (victim.Location.x != Unit.Location.x) Unit.FlipImage(victim.Location.x < Unit.Location.x);
        if (characterData.characterAttackType != ENEMY_ATTACK_TYPE.BULLET)
        {
            // The critical roll is made here for direct hits only; a bullet is handed over with
            // its damage set and no roll.
            bool isCritical = damage.isCritical(battle.randomGenerator);
            battle.DamageEvent(damage, delaySec, DamageEvent.GetOption(isCritical, damage.avoidDmg, damage.adjustDef, false), false);
        }
        else battle.Seat.Shoot(this, damage);
    }

    public BulletData Shot(in DamageSet damage)
    {
        var looks = Unit.unitData;
        var effect = looks?.attackEffectType ?? GameEffectType.NONE;
        var muzzle = Animator is { UseAttackAnchor: true } animator ? animator.AttackAnchor : default;
        // The anchor belongs to the unflipped drawing, so a flipped one needs it mirrored: 0.5
        // becomes -0.5.
        if (looks?.isFlip == true) muzzle.X = -muzzle.X;
        return new()
        {
            effectType = effect, effectTypeCrit = effect, sfxType = looks?.GetInGameSFXType(CHARACTER_SFX.ATTACK) ?? InGameSFX.NONE,
            bulletResourceName = characterData.bulletResourceName, bulletMoveType = characterData.bulletMoveType, damageSet = damage,
            fireLocation = Unit.Object.WorldPosition + Unit.unitDataOffset + muzzle
        };
    }
}
