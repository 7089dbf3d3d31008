/// Tells the side's special towers what happens.
public partial class BattlePlayer
{
    static readonly List<TowerObject> none = [];

    /// With a protector only protectors hear of it, unless it is one itself.
    public virtual void WhenBuiltTower(TowerObject builtTower)
    {
        bool protects = Special(SpecialTowerType.Protector).Count > 0;
        if (protects && builtTower.SPTowerType == SpecialTowerType.Protector) return;
        foreach (var tower in Special(protects ? SpecialTowerType.Protector : SpecialTowerType.AroundBuffTower).ToArray())
            tower.towerAI?.WhenBuildOtherTower(builtTower);
    }

    public virtual void WhenMakeBullet(TowerObject tower)
    {
        Last(SpecialTowerType.ATM)?.WhenBulletMake(tower);
        Last(SpecialTowerType.PrescriptionDispenser)?.WhenBulletMake(tower);
    }

    public virtual void DamageToTowerEvent(TowerObject tower, BattleObject? attacker, long damage)
    {
        var enemy = attacker as UnitObject;
        if (tower.towerTemplate.towerType == TOWER_CATEGORY.BARRICATE) tower.towerAI?.WhenDamagedDoor(tower, enemy, damage);
        if (tower.towerTemplate.towerType != TOWER_CATEGORY.DOOR) return;
        First(SpecialTowerType.Mirror)?.WhenDamagedDoor(tower, enemy, damage);
        Last(SpecialTowerType.Sterilizer)?.WhenDamagedDoor(tower, enemy, damage);
        First(SpecialTowerType.Transformer)?.WhenDamagedDoor(tower, enemy, damage);
    }

    public virtual void MyTowerAttackToUnit(UnitObject unit, TowerObject attackTower, out bool isSkull)
    {
        isSkull = false;
        Last(SpecialTowerType.DebuffEnchantTower)?.WhenAttackUnit(unit, attackTower, out _);
        Last(SpecialTowerType.Skull)?.WhenAttackUnit(unit, attackTower, out isSkull);
    }

    public virtual void EnemyUnitUseSkillProcess(BattleObject user) => Last(SpecialTowerType.Flask)?.EnemyUnitUseSkill(user as UnitObject);

    public virtual void EnemyRunProcess(BattleObject? enemy)
    {
        Last(SpecialTowerType.Bandage)?.WhenRunEnemy(enemy as UnitObject);
        var sterilizers = Special(SpecialTowerType.Sterilizer);
        for (int i = sterilizers.Count - 1; i >= 0; i--) sterilizers[i].towerAI?.WhenRunEnemy(enemy as UnitObject);
    }

    /// What the target really takes.
    public virtual long DamageProcess(long damage, int targetId, int attackerId, bool adjustDef, ref bool isSkull)
    {
        var battle = linkedBattle!;
        bool isNobody = playerID == battle.neutralPlayerID && playerID != battle.MainPlayerID;
        if (isNobody || battle.FindObject(targetId) is not TowerObject tower || battle.FindObject(attackerId) is not UnitObject attacker) return damage;
        attacker.unitData?.PlayUnitSFX(CHARACTER_SFX.ATTACK, attacker.Object.WorldPosition);
        SoundManager.Instance?.PlayBattleSFX(tower.towerTemplate.hitSFX, tower.Object.WorldPosition);
        if (adjustDef) damage = towerManager.towerBuffHolder.AdjustDefBuff(damage);
        DamageToTowerEvent(tower, attacker, damage);
        return damage;
    }

    List<TowerObject> Special(SpecialTowerType type) => towerManager.specialTowerDic.GetValueOrDefault(type) ?? none;

    BaseTowerAI? First(SpecialTowerType type) => Special(type) is [var first, ..] ? first.towerAI : null;

    BaseTowerAI? Last(SpecialTowerType type) => Special(type) is [.., var last] ? last.towerAI : null;
}
