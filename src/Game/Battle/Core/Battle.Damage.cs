/// A damage lands.
public partial class Battle
{
    /// Seconds between the two texts that tell what a beaten monster carried.
    const float BetweenRewards = 0.5f;

    /// Cards answer an attack: what they hurt without effect is answered no more, or it would never end.
    bool answering;

    public virtual void DamageProcess(int targetId, int attackerId, int attackerOwnerId, long damage, DamageOption option)
    {
        if (FindObject(targetId) is not { } target) return;
        if (attackerId == -1)
        {
            target.ReduceHP(-1, damage);
            (target as UnitObject)?.lastAttackerOwnerId = attackerOwnerId;
            return;
        }
        if (!target.IsAlive() || FindObject(attackerId) is not { } attacker) return;
        if ((option & DamageOption.Avoid) != 0)
        {
            var place = target.Object.WorldPosition + target.abnormalEffectLocation;
            BattleEffectManager.Instance?.ShowTextEffect(GameEffectType.ATTACK_MISS, place, (target is TowerObject ? "HIT_BLOCKED" : "HIT_MISSED").GetML(), 0);
            return;
        }
        if (damage > 0 && (attacker is UnitObject || target is UnitObject)) attacker.AddExp(targetId);
        (target as UnitObject)?.unitData?.PlayUnitSFX(CHARACTER_SFX.HIT, target.Object.WorldPosition);

        var (side, targetSide, isSkull, before) = (GetPlayer(attackerOwnerId), GetPlayer(target.ownedPlayerID)!, false, target.NowHP);
        damage = target.abnormalStateHolder?.DamageIncrease(damage) ?? damage;
        damage = targetSide.DamageProcess(damage, targetId, attackerId, (option & DamageOption.AdjustDef) != 0, ref isSkull);
        targetSide.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.DAMAGED, targetSide, target, damage, true, null);
        side?.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ATTACK, side, target, damage, true, null);
        // A card may have been faster, and had the reward.
        bool stood = target.IsAlive();
        target.ReduceHP(attackerId, damage);
        if (stood && !target.IsAlive()) Reward(side, target);
        ShowHit(attacker, target, option);
        if ((option & DamageOption.Critical) != 0 && damage > 0 && side == MainPlayer) BattleEffectManager.Instance?.ShowBlow(target.Object.WorldPosition + target.abnormalEffectLocation, damage);
        if (target.IsAlive() && (!answering || target.NowHP != before)) Answer(side, attacker, target);
    }

    /// The cards of whoever attacked have the last word.
    void Answer(BattlePlayer? side, BattleObject attacker, BattleObject target)
    {
        if (side?.cardSystem is not { } cards || FindObject(attacker.GetObjectID()) != attacker) return;
        bool nested = answering;
        answering = true;
        try { cards.TriggeredSkillActive(SpecialSkillTrigger.ATTACK_FINISHED, side, attacker, 0, true, target); }
        finally { answering = nested; }
    }

    /// The victor gets a part of what the beaten one carried.
    void Reward(BattlePlayer? side, BattleObject target)
    {
        if (side != null)
        {
            side.personalBossKillCount++;
            side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ENEMY_DEAD, side, target, 0, true, null);
        }
        BaseBattleHandler.Instance?.UpdateKillCount();
        if (side == null || getPocketMoneyRate <= 0) return;
        var (gold, energy) = (target.pocketGold, target.pocketEnergy);
        if (gold > 0) side.UpdateGold((long)(gold * getPocketMoneyRate));
        if (energy > 0) side.UpdateEnergy((long)(energy * getPocketMoneyRate));
        if (side == MainPlayer) ShowLoot(target, gold, energy);
    }

    /// Gold first, then energy.
    protected void ShowLoot(BattleObject at, long gold, long energy)
    {
        if (BattleEffectManager.Instance is not { } effects) return;
        var place = at.Object.WorldPosition;
        if (gold > 0) effects.ReserveTextEffect(GameEffectType.EARN_GOLD, place, 0, Plus(gold));
        if (energy > 0) effects.ReserveTextEffect(GameEffectType.EARN_TABLET, place, gold > 0 ? BetweenRewards : 0, Plus(energy));
    }

    void ShowHit(BattleObject attacker, BattleObject target, DamageOption option)
    {
        var (handler, sounds, place) = (BaseBattleHandler.Instance, SoundManager.Instance, target.Object.WorldPosition);
        handler?.ShowDamageUIEffect(target.ownedPlayerID);
        if (attacker is TowerObject tower) sounds?.PlayBattleSFX(tower.towerTemplate.hitSFX, place + target.hitLocation);
        if ((option & DamageOption.InstantKill) != 0)
        {
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.INSTANT_KILL, place);
            sounds?.PlayBattleSFX(InGameSFX.SKILL_INSTANT_KILL, place);
        }
        if (target.ownedPlayerID == MainPlayerID) handler?.PlayHeartBeatSound(true);
    }

    /// As short as the battle's other numbers.
    static string Plus(long amount) => "+" + amount.GetKMBTString(99999);
}
