/// What a unit learns by fighting.
public partial class UnitObject
{
    /// Two lessons in one frame are still one level.
    bool levelUpWaits;

    /// -1: a boss was beaten.
    public override void AddExp(int targetId)
    {
        if (levelTemplate is not { } row) return;
        AddExperience(targetId == -1 ? row.gainExpBossDie : battle!.FindObject(targetId) switch
        {
            UnitObject => row.gainExpBed,
            TowerObject tower => (tower.towerTemplate.towerType & ~TOWER_CATEGORY.HP_TOWER) == 0 ? row.gainExpDoor : row.gainExpTower,
            _ => 0
        });
    }

    /// What the best of them knows, those who come later know too.
    public void AddExperience(long exp)
    {
        if (levelTemplate is not { } row) return;
        Exp += exp;
        var monsters = battle!.Enemy!;
        if (Level == monsters.LevelRecorder && Exp > monsters.EXPRecorder) monsters.LevelRecord(Level, Exp);
        if (Exp < row.reqExp || levelUpWaits) return;
        levelUpWaits = true;
        battle.LevelUpEvent(GetObjectID());
    }

    public override void LevelUp()
    {
        levelUpWaits = false;
        if (levelTemplate is not { } row) return;
        Exp -= row.reqExp;
        if (EnemyLevelDataManager.Instance.FindObject(unitTemplate.levelTableId, Level + 1) == null) return;
        Level++;
        if (battle!.Enemy!.LevelRecorder < Level) battle.Enemy.LevelRecord(Level, Exp);
        SetStats(HPRate);
        battle.InvokeToastMessage(ToastMessageType.WARNING_RED, "ENEMY_LEVEL_UP".GetML($"{Level}"));
        unitData?.SetupLevel(true, Level);
        SoundManager.Instance?.PlayUIEffect(UIEffectType.ENEMY_LEVEL_UP);
    }
}
