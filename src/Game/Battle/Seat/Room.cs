/// In a room the master decides. What this machine wants is asked of him, and what he decides here is told to all.
public sealed class Room(Battle battle, IBattleRoom calls) : Seat(battle)
{
    public override bool Decides => calls.isMasterClient;
    public override bool ShowsAtOnce => false;
    public override TQServerApiGame.CampaignRecord? Record => null;

    public override void Build(BattlePlayer side, TowerData tower, GameMapNode place, long costGold, long costEnergy, bool isGift) =>
        calls.BuildRPCEventCall(side.playerID, tower.id, costGold, costEnergy, place.coordinate, isGift);

    public override void Upgrade(BattlePlayer side, TowerObject tower, long costGold, long costEnergy) =>
        calls.UpgradeRPCEventCall(side.playerID, tower.GetObjectID(), tower.templateID, costGold, costEnergy, false);

    public override void UpgradeFree(TowerObject tower) => calls.UpgradeRPCEventCall(tower.ownedPlayerID, tower.GetObjectID(), tower.templateID, 0, 0, true);

    public override void Sell(BattlePlayer side, TowerObject tower, long gold, long energy) => calls.RefundRPCEventCall(side.playerID, tower.GetObjectID(), gold, energy);

    /// Nothing that has no limit of its own has one.
    public override int BuildLimit(BattlePlayer side, TowerData tower) =>
        side.GetMaxBuildCount(tower.towerType, tower.id, tower.maxbuildcount) is > 0 and var limit ? limit : -1;

    public override void Move(TowerObject tower, float time) => tower.MultiplayUpdate(time);

    /// The master's machine takes it away everywhere.
    public override void Break(TowerObject tower)
    {
        if (Decides) tower.DestoryDone();
        else tower.AwaitRemoval();
    }

    public override BaseTowerAI Shooter(TowerObject tower) => new MultiPlayAttackTowerAI(battle, tower);
    public override BaseTowerAI Answerer(TowerObject tower) => new MultiPlaySkillTowerAI(battle, tower);

    /// Towers and monsters are shared objects of the room, which moves them.
    public override void Move(EnemyPlayer monsters, float time)
    {
        monsters.AddBossSpawnData();
        monsters.towerManager.towerBuffHolder.OnUpdate(time);
        monsters.unitManager.unitBuffHolder.OnUpdate(time);
    }

    /// Those who only run through have always place.
    public override bool IsFull(EnemyPlayer monsters) =>
        (calls.selectedCampaignData is not { } stage || (stage.playType & PlayType.ENEMY_RUN) == 0) && monsters.unitManager.battleObjects.Count >= monsters.MaxFieldCount;

    /// Only the kinds, also of those who may come by chance: here kills are counted.
    public override List<SpawnUnitData> Foretell(List<SpawnUnitData> spawnDatas)
    {
        var stage = calls.selectedCampaignData;
        return [.. spawnDatas.Select(static entry => entry.enemyId).Concat(stage?.enemyRndPool ?? []).Concat(stage?.bossEnemyPool ?? [])
            .Distinct().Select(static enemy => new SpawnUnitData { enemyId = enemy })];
    }

    public override void Hunt(EnemyUnitAI monster)
    {
        if (Decides) monster.SetTargetMultiplay();
    }

    public override void Shoot(EnemyUnitAI monster, in DamageSet damage) =>
        calls.SpawnBulletObject(damage.attackerId, monster.ActionTargetId, battle.GetNewBulletObjectID(), true);

    public override void Nap(UnitObject monster, float rate) => calls.RecoverHP(monster.GetObjectID());
    public override void Change(UnitObject monster) => calls.EnemyChange(monster.GetObjectID());
    public override void Announce(SkillType skill, int targetId, int userId) => battle.UseUnitSkillProcess(skill, targetId, userId);

    /// Everybody moves his own character, and the master the monsters.
    public override bool Announce(UnitObject unit, UnitState state, Action? onEnd)
    {
        if (!unit.isEnemy)
        {
            if (unit.ownedPlayerID != calls.BattleID) return false;
            if (state == UnitState.Die)
            {
                onEnd?.Invoke();
                return false;
            }
            calls.SetAnimationRPC(unit.GetObjectID(), state, -1);
        }
        else if (Decides && unit.GetAnimationController()?.AnimationState != state)
            calls.SetAnimationRPC(unit.GetObjectID(), state, state == UnitState.Action ? unit.ActionTarget : -1);
        return true;
    }

    public override void BeginDawn() => calls.TimeOutViectorySetupRPC();
}
