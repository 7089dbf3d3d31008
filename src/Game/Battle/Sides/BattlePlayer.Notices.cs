/// Tells the side's special towers what happens.
public partial class BattlePlayer
{
    public virtual void WhenBuiltTower(TowerObject builtTower) => throw Todo.Battle(nameof(WhenBuiltTower));

    public virtual void WhenMakeBullet(TowerObject tower) => throw Todo.Battle(nameof(WhenMakeBullet));

    public virtual void DamageToTowerEvent(TowerObject tower, BattleObject? attacker, long damage) => throw Todo.Battle(nameof(DamageToTowerEvent));

    public virtual void MyTowerAttackToUnit(UnitObject unit, TowerObject attackTower, out bool isSkull) => throw Todo.Battle(nameof(MyTowerAttackToUnit));

    public virtual void EnemyUnitUseSkillProcess(BattleObject user) => throw Todo.Battle(nameof(EnemyUnitUseSkillProcess));

    public virtual void EnemyRunProcess(BattleObject? enemy) => throw Todo.Battle(nameof(EnemyRunProcess));

    /// What the target really takes.
    public virtual long DamageProcess(long damage, int targetId, int attackerId, bool adjustDef, ref bool isSkull) => throw Todo.Battle(nameof(DamageProcess));
}
