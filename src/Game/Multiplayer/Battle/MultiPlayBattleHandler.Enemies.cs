using System.Globalization;

/// What the master's monsters do, and how the battle stands.
public sealed partial class MultiPlayBattleHandler
{
    /// Part of the shared lives from which on it becomes serious.
    const float FewLives = 0.3f;

    public void EnemyRunRPC(int enemyId, int side) => view.Call(EnemyRun, RelayTarget.Others, enemyId, side);
    public void EnemyUseSkillRPC(SkillType type, int targetId, int userId) => view.Call(EnemySkill, RelayTarget.Others, (int)type, targetId, userId);
    public void ImmunedSkillRPC(SkillType type, int towerId, int enemyId) => view.Call(ImmunedSkill, RelayTarget.All, (int)type, towerId, enemyId);
    public void EnemyArriveGoalEventRPC(int enemyId) => view.Call(EnemyGoal, RelayTarget.All, enemyId);
    public void SetAnimationRPC(int unitId, UnitState state, int targetId) => view.Call(SetAnim, RelayTarget.Others, unitId, (int)state, targetId);
    public void SpawnEnemyBossDataRPC(int count) => view.Call(AddBossData, RelayTarget.Others, count);
    public void RemoveSpawnData(int index) => view.Call(RemoveSpData, RelayTarget.Others, index);
    public void SetBattleProcessRPC(BattleProcess process) => view.Call(BattleProcess, RelayTarget.All, (int)process);
    public void TimeOutViectorySetupRPC() => view.Call(Victory, RelayTarget.All);

    public void SpawnEnemyDatasRPC(List<SpawnUnitData> datas)
    {
        Room.RndSpawnCallCount++;
        view.Call(AddSpawnDatas, RelayTarget.Others, string.Join('|', datas.Select(static one => one.enemyId)), string.Join('|', datas.Select(static one => one.spawnCount)),
            string.Join('|', datas.Select(static one => one.spawnTime.ToString(CultureInfo.InvariantCulture))));
    }

    [RelayCall(FromMaster = true)]
    void EnemyRun(int enemyId, int lastTargetId)
    {
        if (battle.GetPlayer(lastTargetId) is not { } side) return;
        side.EnemyRunProcess(battle.FindObject(enemyId));
        if (lastTargetId == OwnId) PlayHeartBeatSound(false);
    }

    [RelayCall(FromMaster = true)]
    void EnemySkill(int sType, int targetId, int userId)
    {
        var type = (SkillType)sType;
        var target = battle.FindObject(targetId);
        if (type == SkillType.Blink)
        {
            if (target != null) Blink(target, userId);
        }
        else if (type == SkillType.EmptyMoney)
        {
            if (target != null) (target.pocketGold, target.pocketEnergy) = (0, 0);
        }
        else if (battle.FindObject(userId) is UnitObject user)
        {
            if (type == SkillType.MetalicSkin) UnitSkill.EffectPlay(type, user.Object.WorldPosition, user.Object.WorldPosition, BuffTime(user, type));
            else if (UnitSkill.IsActionSkill(type) && target != null) ShowSkill(type, target.Object.WorldPosition, user);
        }
    }

    [RelayCall(FromMaster = true)]
    void ImmunedSkill(int sType, int targetId, int userId)
    {
        if (battle.FindObject(targetId) is not TowerObject tower || battle.FindObject(userId) is not UnitObject enemy || tower.towerAI is not ImmuneTowerAI immune) return;
        if (!Relay.IsMaster) immune.EnemyUnitUseSkill(enemy);
        battle.ShowImmunity((SkillType)sType, userId, targetId, immune.EffectValue);
    }

    [RelayCall(FromMaster = true)]
    void EnemyGoal(int objectId)
    {
        if (battle.FindObject(objectId) is not UnitObject unit || battle is not { Enemy: { } enemy, Neutral: { } neutral }) return;
        var (place, world, shared) = (unit.Location, unit.Object.WorldPosition, unit.Object.Own<RelayView>());
        runModeDirectingLoc = place;
        battle.RemoveObjectInList(objectId);
        enemy.unitManager.RemoveObject(objectId, true);
        foreach (var side in battle.Players.Values)
        {
            side.unitManager.unitBuffHolder.RemoveBuff(objectId);
            side.towerManager.towerBuffHolder.RemoveBuff(objectId);
        }
        enemy.AddGoalCount();
        int lives = neutral.NeutralTotalHP, left = lives - enemy.goalCount;
        battle.AlertEffectPlay(AlertType.LIFE_REDUCE);
        if ((float)left / lives <= FewLives) battle.AlertEffectPlay(AlertType.LIFE_UNDER);
        UpdateNeutralLife(lives, left);
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.COMMON_LIFE_REDUCE, world);
        if (left == 0)
        {
            battle.SetDirectionNode(place);
            if (Relay.IsMaster) battle.SetProcess(global::BattleProcess.DefeatDirecting);
        }
        if (Relay.IsMaster && shared != null) Relay.Destroy(shared);
    }

    [RelayCall]
    void SetAnim(int unitObjectId, int state, int targetId)
    {
        if (!IsCallers(unitObjectId)) return;
        if (battle.FindObject(unitObjectId) is UnitObject unit) unit.SetAnimation((UnitState)state, targetId);
        else if (battle.FindObject(unitObjectId) is TowerObject tower) tower.SetAnimation((UnitState)state, targetId);
    }

    /// Three lists of the same length.
    [RelayCall(FromMaster = true)]
    void AddSpawnDatas(string ids, string spawnCnts, string times)
    {
        var entries = new List<SpawnUnitData>();
        foreach (var (id, count, time) in ids.Split('|').Zip(spawnCnts.Split('|'), times.Split('|')))
            entries.Add(new()
            {
                enemyId = int.Parse(id, CultureInfo.InvariantCulture), spawnCount = int.Parse(count, CultureInfo.InvariantCulture),
                spawnTime = float.Parse(time, CultureInfo.InvariantCulture)
            });
        battle.Enemy!.SetAdditionalSpawnUnitData(entries);
        Room.RndSpawnCallCount++;
    }

    /// It drives away all who were still to come.
    [RelayCall(FromMaster = true)]
    void AddBossData(int bossSpawnCnt)
    {
        battle.Enemy!.OverrideBossSpawnCnt(bossSpawnCnt);
        battle.Enemy.spawnUnitDatas.Clear();
    }

    [RelayCall(FromMaster = true)]
    void RemoveSpData(int spawnDataIndex)
    {
        var waves = battle.Enemy!.spawnUnitDatas;
        if (spawnDataIndex >= 0 && spawnDataIndex < waves.Count) waves.RemoveAt(spawnDataIndex);
    }

    [RelayCall(FromMaster = true)]
    void BattleProcess(int process) => battle.SetProcessMulti((BattleProcess)process);

    [RelayCall]
    void Victory()
    {
        if (battle.battleProcess == global::BattleProcess.VictoryDirecting) battle.TimeoutVictorySetup();
    }

    void ShowSkill(SkillType type, Vector3 at, UnitObject user)
    {
        UnitSkill.EffectPlay(type, at, user.Object.WorldPosition, user.unitAI?.GetSkill(type)?.SkillData.effectValue ?? 0);
        string text = UnitSkill.GetToastMessage(type, user.unitTemplate.enemyAiType);
        if (text != "") battle.InvokeToastMessage(ToastMessageType.WARNING_RED, text);
    }

    void Blink(BattleObject who, int nodeIndex)
    {
        if (battle.battleMap?.GetMapNode<GameMapNode>(nodeIndex) is not { } node) return;
        var from = battle.WorldOf(who.Location);
        who.SetLocation(node.coordinate);
        UnitSkill.EffectPlay(SkillType.Blink, from, battle.WorldOf(node.coordinate), 0);
    }

    static float BuffTime(UnitObject user, SkillType type) =>
        user.unitAI?.GetSkill(type)?.SkillData.buffId is { } id && BuffDataManager.Instance.ContainsObject(id) ? BuffDataManager.Instance.FindObject(id).buffTime : 0;
}
