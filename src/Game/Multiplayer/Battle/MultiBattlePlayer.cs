/// A member's side in the battle of a room. It has what the member brought along.
public sealed class MultiBattlePlayer : BattlePlayer
{
    /// Plays for the member, if anybody does.
    public MultiPlayerAI? testAi { get; }

    public RelayPlayer networkPlayer { get; }

    /// What this client's own side had and gave away; the latter is never above 0.
    public long earnGold { get; private set; }
    public long earnEnergy { get; private set; }
    public long usedGold { get; private set; }
    public long usedEnergy { get; private set; }

    /// By the others' battle ids: whether the player was paid for their fall.
    public Dictionary<int, bool> IsGetDeadInsurance { get; } = [];

    public int characterId { get; }
    public int charcterSkillLv { get; }
    public int emblemId { get; }
    public string nickname { get; }

    int stopCount;

    /// The master's clock when the skills last moved on. They follow it: slow machines would make them ready later than others.
    float skillTime;

    public MultiBattlePlayer(MultiplayBattle battle, int battleId, int unitId, int unitLevel, long startGold, long startEnergy, bool isBot)
        : base(battle, battleId, unitId, unitLevel, startGold, startEnergy)
    {
        var (constants, relay) = (TQRootV2.Instance.constManager, RelayClient.Instance!);
        playerGold += constants.GetLong("MULTI_GAME_START_GOLD_AMOUNT", 0);
        playerEnergy += constants.GetLong("MULTI_GAME_START_PILL_AMOUNT", 0);
        networkPlayer = relay.GetRelayPlayer(battleId)!;
        (characterId, charcterSkillLv, emblemId) = (networkPlayer.Get(MemberProperty.Character, unitId), networkPlayer.Get(MemberProperty.Level, unitLevel), networkPlayer.Get(MemberProperty.Badge, -1));
        nickname = networkPlayer.Name;
        if (networkPlayer.IsLocal)
            foreach (var other in relay.Players)
                if (other != networkPlayer) IsGetDeadInsurance[other.BattleID] = false;
        (earnGold, earnEnergy) = (playerGold, playerEnergy);
        cardSystem = new(networkPlayer.Get(MemberProperty.Cards, ""), networkPlayer.Get(MemberProperty.CardLevels, ""), characterId, charcterSkillLv);
        var (gold, energy) = cardSystem.GetStartResources();
        UpdateGold(gold);
        UpdateEnergy(energy);
        cardSystem.AdjustBuff(this);
        playerSkillHolder = new(this);
        playerSkillHolder.SetPlayerSkill(cardSystem.GetActiveSkillDatas());
        skillTime = battle.GetFloatPassedTime();
        PassiveBuffMaker.AdjustStats(this, Learnt(BuffType.HP), Learnt(BuffType.ATK), Learnt(BuffType.ATKSPD));
        if (isBot) testAi = new(this);
    }

    public override bool IsRoomMember => true;

    bool IsOwn => playerID == linkedBattle!.MainPlayerID;

    public override void OnUpdate(float time)
    {
        var room = IBattleRoom.Instance;
        if (mainPlayerObject?.IsAlive() != true)
        {
            if (!room.isMasterClient && IsOwn) CheckPauseUpdate();
            return;
        }
        towerManager.towerBuffHolder.OnUpdate(time);
        unitManager.unitBuffHolder.OnUpdate(time);
        float now = linkedBattle!.GetFloatPassedTime();
        playerSkillHolder?.OnUpdate(now - skillTime);
        skillTime = now;
        foreach (var tower in towerManager.battleObjects.Values.ToArray())
        {
            if (room.isMasterClient || (tower.towerTemplate.towerType & ~TOWER_CATEGORY.PERSONAL_UPDATE) == 0) tower.OnUpdate(time);
            tower.ExtraUpdate(time);
        }
        if (!IsOwn) return;
        testAi?.OnUpdate(time);
        if (!room.isMasterClient) CheckPauseUpdate();
    }

    public override void Dispose()
    {
        testAi?.Dispose();
        base.Dispose();
    }

    public override void UpdateGold(long amount)
    {
        base.UpdateGold(amount);
        if (!IsOwn) return;
        if (amount <= 0) usedGold += amount;
        else earnGold += amount;
    }

    public override void UpdateEnergy(long amount)
    {
        base.UpdateEnergy(amount);
        if (!IsOwn) return;
        if (amount <= 0) usedEnergy += amount;
        else earnEnergy += amount;
    }

    public override long DamageProcess(long damage, int targetId, int attackerId, bool adjustDef, ref bool isSkull)
    {
        var battle = linkedBattle!;
        long taken = adjustDef ? towerManager.towerBuffHolder.AdjustDefBuff(damage) : damage;
        if (battle.FindObject(attackerId) is not UnitObject attacker || battle.FindObject(targetId) is not TowerObject tower || tower.ownedPlayerID != playerID) return taken;
        attacker.unitData?.PlayUnitSFX(CHARACTER_SFX.ATTACK, attacker.Object.WorldPosition);
        SoundManager.Instance?.PlayBattleSFX(tower.towerTemplate.hitSFX, tower.Object.WorldPosition);
        DamageToTowerEvent(tower, attacker, damage);
        return taken;
    }

    /// Waits for a master from whom nothing comes, and goes on as soon as his clock moves.
    public void CheckPauseUpdate()
    {
        var battle = linkedBattle!;
        if (IsTimerStopped())
        {
            if (battle.battleProcess < BattleProcess.ReadyProcess) return;
            battle.SetProcess(BattleProcess.Pause);
            BaseBattleHandler.Instance?.ShowPauseReason();
            return;
        }
        passedTime = battle.GetFloatPassedTime();
        battle.ResumeGame();
        BaseBattleHandler.Instance?.HidePauseReason(); // also where the master has resumed the battle before his clock came
    }

    /// A new master has kept nobody waiting yet.
    public void TrustMaster() => stopCount = 0;

    public bool IsTimerStopped()
    {
        if (passedTime != linkedBattle!.GetFloatPassedTime()) stopCount = 0;
        else if (stopCount > TQRoomManager.Instance!.DelayMasterTimeLinkCount) return true;
        else stopCount++;
        return false;
    }

    float Learnt(BuffType type) => Math.Max(0, networkPlayer.Get(type.ToString(), 0f));
}
