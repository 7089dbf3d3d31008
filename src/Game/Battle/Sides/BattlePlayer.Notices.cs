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

    public virtual void WhenMakeBullet(TowerObject tower) => Tell(Moment.BulletMade, tower, static (one, by) =>
    {
        one.WhenBulletMake(by);
        return false;
    });

    public virtual void DamageToTowerEvent(TowerObject tower, BattleObject? attacker, long damage)
    {
        var enemy = attacker as UnitObject;
        if (tower.towerTemplate.towerType == TOWER_CATEGORY.BARRICATE) tower.towerAI?.WhenDamagedDoor(tower, enemy, damage);
        if (tower.towerTemplate.towerType != TOWER_CATEGORY.DOOR) return;
        Tell(Moment.DoorDamaged, (tower, enemy, damage), static (one, hit) =>
        {
            one.WhenDamagedDoor(hit.tower, hit.enemy, hit.damage);
            return false;
        });
    }

    public virtual void MyTowerAttackToUnit(UnitObject unit, TowerObject attackTower, out bool isSkull) =>
        isSkull = Tell(Moment.EnemyHit, (unit, attackTower), static (one, hit) =>
        {
            one.WhenAttackUnit(hit.unit, hit.attackTower, out bool isFinished);
            return isFinished;
        });

    public virtual void EnemyUnitUseSkillProcess(BattleObject user) =>
        Tell(Moment.SkillUsed, user as UnitObject, static (one, enemy) => one.EnemyUnitUseSkill(enemy));

    public virtual void EnemyRunProcess(BattleObject? enemy) => Tell(Moment.EnemyRuns, enemy as UnitObject, static (one, runner) =>
    {
        one.WhenRunEnemy(runner);
        return false;
    });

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

    /// Whether one of them says that it did it. Nothing is made for it: it happens with every shot.
    bool Tell<T>(Moment moment, T what, Func<BaseTowerAI, T, bool> tell)
    {
        bool isDone = false;
        foreach (var (kind, who) in TowerAnswers.HearersOf(moment))
        {
            var towers = Special(kind);
            int last = who == Hearer.First ? 0 : towers.Count - 1, first = who == Hearer.EachFromTheLast ? 0 : last;
            // An answer may take some away.
            for (int i = last; i >= first && i >= 0; i--)
                if (i < towers.Count && towers[i].towerAI is { } one) isDone |= tell(one, what);
        }
        return isDone;
    }
}
