/// Damage: the master decides it, and all see it.
public sealed partial class MultiPlayBattleHandler
{
    const int LongestNumber = 99999;

    /// Cards answer an attack.
    bool answering;

    public void DamageTargetRPC(int attackerId, int targetId, int attackerOwnerId, long damage, DamageOption option)
    {
        if (Relay.IsMaster) view.Call(DamageTarget, RelayTarget.All, attackerId, targetId, attackerOwnerId, damage, (int)option);
    }

    public void DamageTargetsRPC(int attackerId, int targetId, int attackerOwnerId, long damage, List<BattleObject> subTargets, long subDamage, DamageOption option, List<DamageOption> subOptions)
    {
        if (!Relay.IsMaster) return;
        var packet = new DamagePacket
        {
            AttackerId = attackerId, TargetId = targetId, AttackerOwnerId = attackerOwnerId, DamageAmount = damage, DmgOption = (int)option,
            SubDamageAmount = subDamage, SubTargets = [.. subTargets.Select(static one => one.GetObjectID())], SubOptions = [.. subOptions.Select(static one => (int)one)]
        };
        view.Call(DamageTargets, RelayTarget.All, Json.Write(packet));
    }

    public void MaxHpDamageTargetsRPC(int attackerId, int attackerOwnerId, float hpPercent, List<BattleObject> targets) =>
        view.Call(MaxHpDmgs, RelayTarget.All, attackerId, attackerOwnerId, hpPercent, List(targets));

    /// Here alone.
    public void ForceDamage(int targetId, long damage) => battle.FindObject(targetId)?.ReduceHP(0, damage);

    [RelayCall(FromMaster = true)]
    void DamageTarget(int attackerId, int targetId, int attackerOwnerId, long damage, int dmgOptInt)
    {
        var option = (DamageOption)dmgOptInt;
        if (battle.FindObject(targetId) is not { } target || !target.IsAlive()) return;
        var place = target.Object.WorldPosition;
        if ((option & DamageOption.Avoid) != 0)
        {
            BattleEffectManager.Instance?.ShowTextEffect(GameEffectType.ATTACK_MISS, place + target.abnormalEffectLocation, (target is TowerObject ? "HIT_BLOCKED" : "HIT_MISSED").GetML(), 0);
            return;
        }
        var targetSide = battle.GetPlayer(target.ownedPlayerID)!;
        var attacker = battle.FindObject(attackerId);
        var side = attacker == null ? null : battle.GetPlayer(attacker.ownedPlayerID);
        long before = target.NowHP;
        bool isSkull = false, defends = (option & DamageOption.AdjustDef) != 0;
        if (attacker != null)
        {
            if (attacker is UnitObject unit) Strike(unit, target, damage);
            damage = targetSide.DamageProcess(damage, targetId, attackerId, defends, ref isSkull);
            target.ReduceHP(attackerId, damage);
            targetSide.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.DAMAGED, targetSide, target, damage, Relay.IsMaster, null);
            side?.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ATTACK, side, target, damage, Relay.IsMaster, null);
        }
        else target.ReduceHP(attackerId, Undefended(target, targetSide, damage, defends));
        (target as UnitObject)?.lastAttackerOwnerId = attackerOwnerId;
        if (target.ownedPlayerID == battle.enemyPlayerID && !target.IsAlive()) Beat(target, attacker, side, attackerOwnerId, option, isSkull ? 2 : 1);
        ShowDamageUIEffect(target.ownedPlayerID);
        PlayHeartBeatSound(target.ownedPlayerID == OwnId);
        if ((option & DamageOption.InstantKill) != 0)
        {
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.INSTANT_KILL, place);
            SoundManager.Instance?.PlayBattleSFX(InGameSFX.SKILL_INSTANT_KILL, place);
        }
        if (attacker != null && target.IsAlive() && (!answering || target.NowHP != before)) Answer(side, attacker, target);
    }

    [RelayCall(FromMaster = true)]
    void DamageTargets(string damagePacketJson)
    {
        if (Json.Read<DamagePacket>(damagePacketJson) is not { } packet) return;
        DamageTarget(packet.AttackerId, packet.TargetId, packet.AttackerOwnerId, packet.DamageAmount, packet.DmgOption);
        for (int i = 0; i < (packet.SubTargets?.Length ?? 0) && i < (packet.SubOptions?.Length ?? 0); i++)
            DamageTarget(packet.AttackerId, packet.SubTargets![i], packet.AttackerOwnerId, packet.SubDamageAmount, packet.SubOptions![i]);
    }

    [RelayCall(Player = 1)]
    void MaxHpDmgs(int attackerId, int attakcerOwner, float hpPercent, string targetsString)
    {
        foreach (int id in Ids(targetsString))
            if (battle.FindObject(id) is { } target && IsCallers(id)) DamageTarget(attackerId, id, attakcerOwner, (long)(target.MaxHP * hpPercent), 0);
        if (battle.FindObject(attackerId) is not TowerObject tower) return;
        var place = tower.Object.WorldPosition;
        if (tower.towerTemplate.towerType == TOWER_CATEGORY.AIR_CLEANER) BattleEffectManager.Instance?.ShowEffect(GameEffectType.AIR_CLEANER_EFFECT, place);
        if (tower.towerTemplate.towerType != TOWER_CATEGORY.DOOR) return;
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.DOOR_IMPACT, place);
        SoundManager.Instance?.PlayBattleSFX(InGameSFX.SKILL_HP_RATE_DMG, place);
    }

    [RelayCall(FromMaster = true)]
    void EnemyDie(int playerId, int targetId)
    {
        if (battle.GetPlayer(playerId) is { } side) side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ENEMY_DEAD, side, battle.FindObject(targetId), 0, Relay.IsMaster, null);
    }

    /// What cards hurt without effect is answered no more, or it would never end.
    void Answer(BattlePlayer? side, BattleObject attacker, BattleObject target)
    {
        bool nested = answering;
        answering = true;
        try { side?.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ATTACK_FINISHED, side, attacker, 0, Relay.IsMaster, target); }
        finally { answering = nested; }
    }

    /// A monster hits.
    void Strike(UnitObject unit, BattleObject target, long damage)
    {
        if (damage > 0) unit.AddExp(target.GetObjectID());
        // Whoever shoots did so when his bullet came.
        if (unit.unitTemplate.characterAttackType == ENEMY_ATTACK_TYPE.NORMAL) unit.SetAnimation(UnitState.Action, target.GetObjectID());
        var place = target.Object.WorldPosition;
        unit.unitData?.PlayUnitSFX(CHARACTER_SFX.ATTACK, place);
        if (target is TowerObject tower) SoundManager.Instance?.PlayBattleSFX(tower.towerTemplate.hitSFX, place);
    }

    /// Whoever hit is gone, and with him what his side would have added.
    static long Undefended(BattleObject target, BattlePlayer targetSide, long damage, bool defends)
    {
        long raised = target.abnormalStateHolder?.DamageIncrease(damage) ?? damage;
        if (!defends) return raised;
        return target is TowerObject ? targetSide.towerManager.towerBuffHolder.AdjustDefBuff(raised) : targetSide.unitManager.unitBuffHolder.AdjustDefBuff(target.GetObjectID(), damage);
    }

    void Beat(BattleObject monster, BattleObject? attacker, BattlePlayer? side, int attackerOwnerId, DamageOption option, int kills)
    {
        if (Relay.IsMaster)
        {
            if ((option & DamageOption.IgnoreKillCount) == 0) CountKills(attacker?.ownedPlayerID ?? OwnId, kills);
            if (attacker != null) view.Call(EnemyDie, RelayTarget.All, attackerOwnerId, monster.GetObjectID());
        }
        if (attacker == null || side == null || battle.PocketMoneyRate <= 0) return;
        long gold = (long)(battle.PocketMoneyRate * monster.pocketGold), energy = (long)(battle.PocketMoneyRate * monster.pocketEnergy);
        if (IsRun) SendAllPlayerResource(((UnitObject)monster).unitTemplate.locName.GetML(), gold, energy);
        else
        {
            if (gold > 0) side.UpdateGold(gold);
            if (energy > 0) side.UpdateEnergy(energy);
            if (side.playerID == OwnId) battle.ShowPocket(monster, monster.pocketGold, monster.pocketEnergy);
        }
        // A hit that set off another one comes here after it.
        (monster.pocketGold, monster.pocketEnergy) = (0, 0);
    }

    void CountKills(int killer, int kills)
    {
        if (Relay.GetRelayPlayer(killer) is { } player && battle.GetMultiBattlePlayer(killer) is { } side)
            Relay.SetPlayerProperties(player, new() { [MemberProperty.Kills] = side.personalBossKillCount + kills });
        Relay.SetRoomProperties(new() { [RoomProperty.Kills] = (int)(Record?.bossKillCount ?? 0) + kills });
    }

    bool IsRun => (battle.MultiPlayCampaignData.playType & PlayType.ENEMY_RUN) != 0;

    /// Where monsters run, all share what they carried.
    void SendAllPlayerResource(string enemyName, long gold, long energy)
    {
        if (gold == 0 && energy == 0) return;
        foreach (var member in battle.Members)
        {
            member.UpdateGold(gold);
            member.UpdateEnergy(energy);
        }
        string text = "MULTI_ENEMY_KILL_REWARD_COMMENT03".GetML(enemyName, gold.GetKMBTString(LongestNumber), energy.GetKMBTString(LongestNumber));
        BattleUIManager.Instance?.ShowToastBattleGetResource(text, gold, energy);
    }
}
