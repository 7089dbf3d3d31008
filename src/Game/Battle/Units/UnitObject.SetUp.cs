/// How a unit comes, changes and goes.
public partial class UnitObject
{
    public virtual void Setup(Battle battle, int playerID, int unitID, MapNodeCoordinate coordinate)
    {
        (this.battle, ownedPlayerID, SpawnedUnitId, Location) = (battle, playerID, unitID, coordinate);
        OverrideObjectID(battle.GetNewObjectID(playerID));
        (lastAttackedId, MaxHP, NowHP) = (-1, 1, 1);
        bool monster = playerID == battle.enemyPlayerID;
        ChangeUnit(unitID);
        isPlayerObject = playerID == battle.MainPlayerID;
        abnormalStateHolder = new(battle, GetObjectID());
        (Exp, Level) = (0, unitTemplate.basicLevel);
        if (monster && battle.Enemy!.LevelRecorder >= Level) (Level, Exp) = (battle.Enemy.LevelRecorder, battle.Enemy.EXPRecorder);
        if (monster) BeMonster();
        unitData?.Object.Position = unitDataOffset;
        (hitLocation, abnormalEffectLocation) = ((unitData?.hitLocation ?? default) + unitDataOffset, (unitData?.abnormalEffectLocation ?? default) + unitDataOffset);
        SetStats(1);
        LightOnOff(!monster);
        if (monster) unitData?.hpBar?.SetUp();
        else unitData?.hpBar?.HideHPBar();
        unitData?.SetFocusedShadow(isPlayerObject);
    }

    public override void OnUpdate(float time)
    {
        if (IBattleRoom.Instance is { IsInRoom: true, isMasterClient: false }) return;
        base.OnUpdate(time);
        unitAI?.OnUpdate(time);
        handLightObject?.LightDirection();
        unitData?.OnUpdate(time);
    }

    public override void Dispose()
    {
        if (ignoreBuff) battle?.Enemy?.blockSpawn = false;
        base.Dispose();
        unitAI?.Dispose();
        battle = null;
    }

    public void SetUnitAI(BaseUnitAI? ai)
    {
        (unitAI, isEnemy) = (ai, ai is EnemyUnitAI);
        if (isEnemy && !IBattleRoom.Instance.IsInRoom) ai!.UnitSkillHolder?.ActivateSkill(UnitState.Spawned, null);
    }

    public override void UpdateMaxHP() => SetStats(HPRate);

    /// Keeps this part of its health.
    public void SetStats(float hpRate)
    {
        levelTemplate = null;
        if (Level <= 0) objectStats = new() { mov = 3, hp = 1 };
        else if (LevelRow() is { } row) (objectStats, pocketGold, pocketEnergy) = (row.stats, row.pocketGold, row.pocketEnergy);
        if (ignoreBuff)
        {
            ResetHPWithoutBuff(hpRate);
            return;
        }
        SetMaxHP(battle!.GetPlayer(ownedPlayerID)!.unitManager.unitBuffHolder.AdjustBuff_Long(GetObjectID(), BuffType.HP, objectStats.hp, isEnemy), hpRate);
    }

    public void SetUnitStats(float hpRate) => SetStats(hpRate);

    public void ResetHPWithoutBuff(float hpRate) => SetMaxHP(objectStats.hp, hpRate);

    /// Takes another form.
    public void ChangeUnit(int unitId)
    {
        unitData?.Object.Destroy();
        (templateID, unitTemplate) = (unitId, CharacterDataManager.Instance.FindObject(unitId));
        unitData = ResourceUtils.GetUnitDataPrefab(unitId, Object);
        if (unitData != null)
        {
            unitData.Object.Position = unitDataOffset;
            unitData.unitObject.Scale = new(indivisualScaleValue * unitTemplate.prefabScale);
            (hitLocation, abnormalEffectLocation) = (unitData.hitLocation, unitData.abnormalEffectLocation);
            unitData.hpBar?.SetUp();
            unitData.hpBar?.SetLevel(Level);
        }
        enemyUnitAI?.ChangeDone();
        SetStats(HPRate);
    }

    /// Stands somewhere in its tile, and has what the night gives to all monsters.
    void BeMonster()
    {
        var (chance, buffs) = (battle!.looksGenerator, battle.Enemy!.unitManager);
        foreach (int id in battle.EnemyBuffId() ?? [])
        {
            var row = BuffDataManager.Instance.FindObject(id);
            var buff = TowerBuff.MakeTowerBuff(row);
            (buff.buffTarget, buff.buffTargetId) = (TOWER_CATEGORY.ALL, GetObjectID());
            buffs.unitBuffHolder.AddBuff(GetObjectID(), buff, row.isParcent);
        }
        float x = chance.GetRandom(-0.3f, 0.3f), y = chance.GetRandom(-0.2f, 0.2f);
        (unitDataOffset, indivisualScaleValue) = (new(x, y, y), chance.GetRandom(0.97f, 1.03f));
        unitData?.unitObject.Scale *= indivisualScaleValue;
    }

    /// Above the last level of its table it keeps that one's stats, and learns nothing more.
    EnemyLevelData? LevelRow()
    {
        var table = EnemyLevelDataManager.Instance;
        levelTemplate = table.FindObject(unitTemplate.levelTableId, Level);
        if (levelTemplate != null) return levelTemplate;
        EnemyLevelData? highest = null;
        for (int level = 1; table.FindObject(unitTemplate.levelTableId, level) is { } row; level++) highest = row;
        return highest;
    }

    void SetMaxHP(long hp, float hpRate)
    {
        if (MaxHP == hp) return;
        MaxHP = hp;
        NowHP = (long)(hp * hpRate);
    }
}
