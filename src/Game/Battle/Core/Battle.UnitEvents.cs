/// What can happen to units and bullets.
public partial class Battle
{
    /// Part of the lives that everybody shares, from which on it becomes serious.
    const float FewLives = 0.3f;

    public virtual void SpawnUnitEvent(int playerId, MapNodeCoordinate coordinate, int unitId, float delay, bool playSpawnSound)
    {
        if (playerId == enemyPlayerID) Enemy!.WaitingSpawns++;
        BattleEventManager.AddEvent(new SpawnUnitEvent(this, coordinate, playerId, unitId, playSpawnSound, delay));
    }

    /// A short path leads through towers.
    public virtual void MoveEvent(int unitObjectId, MapNodeCoordinate start, MapNodeCoordinate end, bool isShortPath) =>
        BattleEventManager.AddEvent(new MoveEvent(this, unitObjectId, start, end, isShortPath));

    public virtual void RunEvent(int unitObjectId, int lastTargetPlayerId) =>
        BattleEventManager.ImmediateExcuteEvent(new EnemyRunEvent(this, unitObjectId, lastTargetPlayerId));

    public virtual void EnemyTransEvent(int unitObjectId, float delay)
    {
        if (FindObject(unitObjectId) is not UnitObject unit) return;
        var change = CharacterChangeDataManager.Instance.FindObject(unit.templateID);
        BattleEventManager.AddEvent(new CharacterChangeEvent(this, unitObjectId, change, delay));
    }

    /// Once for everybody.
    public virtual void DieEvent(int objectId)
    {
        if (FindObject(objectId) is { DieProcessDone: false }) BattleEventManager.AddEvent(new DieEvent(this, objectId));
    }

    public virtual void LevelUpEvent(int unitObjectId) => BattleEventManager.AddEvent(new UnitLevelUpEvent(this, unitObjectId));

    public virtual void RemoveUnitEvent(int unitObjectId, float delay) => BattleEventManager.AddEvent(new RemoveUnitEvent(this, unitObjectId, delay));

    public virtual void FireBulletEvent(BulletData bulletData, float delay) => BattleEventManager.AddEvent(new BulletFireEvent(this, bulletData, delay));

    public virtual void HitBulletEvent(BulletData bulletData, int bulletObjectId, bool isCritical) =>
        BattleEventManager.AddEvent(new BulletHitEvent(this, bulletData, bulletObjectId, isCritical));

    public virtual void RemoveBulletForcedEvent(int bulletObjectId) => BattleEventManager.AddEvent(new RemoveBulletForcedEvent(this, bulletObjectId, 0));

    public virtual void HittedOrbEvent(int playerId, int orbObjectId)
    {
        if (orbManager.FindObject(orbObjectId) is not { } orb) return;
        orb.Deactivate();
        MainPlayer!.AddObtainOrb(orb);
        BaseBattleHandler.Instance?.RefreshOrbUI();
    }

    /// A monster got where it wanted to.
    public virtual void EnemyArriveGoalEvent(int unitObjectId)
    {
        if (battleProcess != BattleProcess.MainProcess || FindObject(unitObjectId) is not UnitObject unit) return;
        var (place, lives) = (unit.Location, Neutral!.NeutralTotalHP);
        Enemy!.AddGoalCount();
        int left = lives - Enemy.goalCount;
        SetDirectionNode(place);
        BattleEventManager.ImmediateExcuteEvent(new RemoveUnitEvent(this, unitObjectId, 0));
        AlertEffectPlay(AlertType.LIFE_REDUCE);
        if ((float)left / lives <= FewLives) AlertEffectPlay(AlertType.LIFE_UNDER);
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.COMMON_LIFE_REDUCE, WorldOf(place));
        BaseBattleHandler.Instance?.UpdateNeutralLife(lives, left);
        if (left != 0) return;
        MainPlayer!.campaignRecord.isShelterLost = true;
        BattleEventManager.ImmediateExcuteEvent(new GameDefeatEvent(this));
    }

    /// For challenges.
    public virtual void NextMissionProcessEvent() { }
    public virtual void MissionCompleteEvent() { }
}
