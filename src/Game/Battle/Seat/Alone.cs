/// Whoever plays alone decides everything, and it happens at once.
public sealed class Alone(Battle battle) : Seat(battle)
{
    public override bool Decides => true;
    public override bool ShowsAtOnce => true;
    public override TQServerApiGame.CampaignRecord? Record => battle.MainPlayer?.campaignRecord;

    public override void Build(BattlePlayer side, TowerData tower, GameMapNode place, long costGold, long costEnergy, bool isGift)
    {
        Pay(side, costGold, costEnergy);
        battle.MakeTowerEvent(side.playerID, tower.id, place.coordinate, isGift);
        if (side == battle.MainPlayer) battle.OnBuildTower(tower);
    }

    public override void Upgrade(BattlePlayer side, TowerObject tower, long costGold, long costEnergy)
    {
        Pay(side, costGold, costEnergy);
        tower.Upgrade();
        if (side == battle.MainPlayer) battle.OnUpgradeTower(tower.towerTemplate);
    }

    public override void UpgradeFree(TowerObject tower) => battle.UpgradeTowerImmediatlyEvent(tower.GetObjectID(), tower.templateID, false);

    public override void Sell(BattlePlayer side, TowerObject tower, long gold, long energy)
    {
        Pay(side, -gold, -energy);
        tower.isSold = true;
        battle.RemoveTowerEvent(tower.GetObjectID(), 0);
        if (side != battle.MainPlayer) return;
        battle.MainPlayer.campaignRecord.removeTowerCount++;
        battle.OnSellTower(tower.towerTemplate);
    }

    public override int BuildLimit(BattlePlayer side, TowerData tower) =>
        tower.maxbuildcount == -1 ? -1 : side.GetMaxBuildCount(tower.towerType, tower.id, tower.maxbuildcount);

    public override void Move(TowerObject tower, float time) => tower.CampaignUpdate(time);
    public override void Break(TowerObject tower) => tower.BreakDown();
    public override BaseTowerAI Shooter(TowerObject tower) => new AttackTowerAI(battle, tower);
    public override BaseTowerAI Answerer(TowerObject tower) => new SkillTowerAI(battle, tower);

    public override void Move(EnemyPlayer monsters, float time)
    {
        monsters.towerManager.OnUpdate(time);
        monsters.unitManager.OnUpdate(time);
    }

    public override bool IsFull(EnemyPlayer monsters) => false;

    /// How many of each kind.
    public override List<SpawnUnitData> Foretell(List<SpawnUnitData> spawnDatas) =>
        [.. spawnDatas.GroupBy(static entry => entry.enemyId, static (enemy, entries) => new SpawnUnitData { enemyId = enemy, spawnCount = entries.Sum(static entry => entry.spawnCount) })];

    public override void Hunt(EnemyUnitAI monster) => monster.SetTargetCampaign();
    public override void Shoot(EnemyUnitAI monster, in DamageSet damage) => battle.FireBulletEvent(monster.Shot(damage), monster.delaySec);

    public override void Nap(UnitObject monster, float rate)
    {
        int id = monster.GetObjectID();
        battle.RecoverEvent(id, id, (long)(monster.MaxHP * rate), GameEffectType.NONE);
    }

    public override void Change(UnitObject monster) => battle.EnemyTransEvent(monster.GetObjectID(), 0);
    public override void Announce(SkillType skill, int targetId, int userId) { }
    public override bool Announce(UnitObject unit, UnitState state, Action? onEnd) => true;
    public override void BeginDawn() => battle.TimeoutVictorySetup();

    static void Pay(BattlePlayer side, long gold, long energy)
    {
        side.UpdateGold(-gold);
        side.UpdateEnergy(-energy);
    }
}
