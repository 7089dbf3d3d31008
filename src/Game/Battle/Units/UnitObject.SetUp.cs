/// How a unit comes, changes and goes.
public partial class UnitObject
{
    /// Where monsters stand in their tile, one after the other, so that a crowd can be counted.
    static readonly Vector2[] spots = [new(0, 0), new(-0.25f, 0.15f), new(0.25f, 0.1f), new(-0.15f, -0.15f), new(0.2f, -0.1f)];

    public virtual void Setup(Battle battle, int playerID, int unitID, MapNodeCoordinate coordinate)
    {
        this.battle = battle;
        ownedPlayerID = playerID;
        SpawnedUnitId = unitID;
        Location = coordinate;
        OverrideObjectID(battle.GetNewObjectID(playerID));
        (lastAttackedId, MaxHP, NowHP) = (-1, 1, 1);
        ChangeUnit(unitID);
        isPlayerObject = playerID == battle.MainPlayerID;
        abnormalStateHolder = new(battle, GetObjectID());
        BeginLevel();
        if (IsMonster) BeMonster(lowest: -0.2f);
        Dress();
        SetStats(1);
    }

    public override void OnUpdate(float time)
    {
        if (battle?.Seat.Decides == false) return;
        base.OnUpdate(time);
        unitAI?.OnUpdate(time);
        if (battle?.Seat.ShowsAtOnce != false) handLightObject?.LightDirection();
        unitData?.OnUpdate(time);
    }

    public override void Dispose()
    {
        if (ignoreBuff && battle == null) Log.Error("Battle is null");
        if (ignoreBuff) battle?.Enemy?.blockSpawn = false;
        base.Dispose();
        unitAI?.Dispose();
        battle = null;
    }

    public void SetUnitAI(BaseUnitAI? ai) => (unitAI, isEnemy) = (ai, ai is EnemyUnitAI);

    public override void UpdateMaxHP() => SetStats(HPRate);

    /// Keeps this part of its health.
    public void SetStats(float hpRate)
    {
        levelTemplate = null;
        if (Level <= 0) objectStats = new() { mov = 3, hp = 1 };
        else if (LevelRow() is { } row) TakeAfter(row);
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
    public void ChangeUnit(int unitId) => Become(unitId, ResourceUtils.GetUnitDataPrefab(unitId, Object));

    void Become(int unitId, UnitData? looks)
    {
        bool isFlip = unitData?.isFlip == true;
        unitData?.Object.Destroy();
        (templateID, unitTemplate, unitData) = (unitId, CharacterDataManager.Instance.FindObject(unitId), looks);
        if (unitData != null)
        {
            Place(unitData);
            unitData.SetFilp(isFlip);
            (hitLocation, abnormalEffectLocation) = (unitData.hitLocation, unitData.abnormalEffectLocation);
        }
        enemyUnitAI?.ChangeDone();
        SetStats(HPRate);
    }

    bool IsMonster => ownedPlayerID == battle!.enemyPlayerID;

    /// Newcomers know what the others have learnt.
    void BeginLevel()
    {
        (Exp, Level) = (0, unitTemplate.basicLevel);
        if (IsMonster && battle!.Enemy!.LevelRecorder >= Level) (Level, Exp) = (battle.Enemy.LevelRecorder, battle.Enemy.EXPRecorder);
    }

    /// Has what the night gives to all monsters, and stands somewhere in its tile: there it is hit, and there it stays in another form.
    void BeMonster(float lowest)
    {
        foreach (int id in battle!.EnemyBuffId() ?? []) GiveBuff(id, 1);
        var (chance, spot) = (battle.looksGenerator, spots[ObjectNumber % spots.Length]);
        float x = spot.X + chance.GetRandom(-0.05f, 0.05f), y = Math.Max(lowest, spot.Y + chance.GetRandom(-0.05f, 0.05f));
        (unitDataOffset, indivisualScaleValue) = (new(x, y, y), chance.GetRandom(0.97f, 1.03f));
    }

    /// To this monster alone.
    void GiveBuff(int id, float times)
    {
        var row = BuffDataManager.Instance.FindObject(id);
        var buff = TowerBuff.MakeTowerBuff(row);
        (buff.buffTarget, buff.buffTargetId) = (TOWER_CATEGORY.ALL, GetObjectID());
        if (times != 1) buff.MultiplyBuff(times);
        battle!.Enemy!.unitManager.unitBuffHolder.AddBuff(GetObjectID(), buff, row.isParcent);
    }

    /// Patients carry a light, monsters their health.
    void Dress()
    {
        LightOnOff(!IsMonster);
        HandLightOnOff(isPlayerObject);
        if (unitData == null) return;
        Place(unitData);
        unitData.unitObject.Active = true;
        hitLocation = unitData.hitLocation + unitDataOffset;
        abnormalEffectLocation = unitData.abnormalEffectLocation + unitDataOffset;
        if (!IsMonster) unitData.hpBar?.HideHPBar();
        unitData.SetFocusedShadow(isPlayerObject);
    }

    void Place(UnitData looks)
    {
        looks.Object.Position = unitDataOffset;
        looks.unitObject.Scale = new(indivisualScaleValue * unitTemplate.prefabScale);
        looks.hpBar?.SetUp();
        looks.hpBar?.SetLevel(Level);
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

    /// What it stole stays in its pockets, whatever buffs and levels change.
    void TakeAfter(EnemyLevelData row)
    {
        objectStats = row.stats;
        if (row == pocketRow) return;
        pocketGold = Math.Max(0, pocketGold + row.pocketGold - (pocketRow?.pocketGold ?? 0));
        pocketEnergy = Math.Max(0, pocketEnergy + row.pocketEnergy - (pocketRow?.pocketEnergy ?? 0));
        pocketRow = row;
    }

    /// Nobody dies of rounding: he would stand there for ever.
    void SetMaxHP(long hp, float hpRate)
    {
        if (MaxHP == hp) return;
        MaxHP = hp;
        NowHP = hpRate > 0 ? Math.Max(1, (long)(hp * hpRate)) : 0;
    }
}
