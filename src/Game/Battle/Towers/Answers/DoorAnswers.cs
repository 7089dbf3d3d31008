/// Hurts whoever hits it. All barricades do.
public sealed class BarricadeAnswer : TowerAnswer
{
    public override void DoorDamaged(UnitObject by) => Tower.Hurt(by, Tower.PartOf(by), DamageOption.None);
}

/// Gives back what a door suffers, once for each mirror.
[Answers(SpecialTowerType.Mirror), Hears(Moment.DoorDamaged, Hearer.First, turn: -1)]
public sealed class MirrorAnswer : TowerAnswer
{
    public override void DoorDamaged(UnitObject by) => Tower.Hurt(by, Mirrors() * Tower.PartOf(by), DamageOption.None);

    int Mirrors() => Side.towerManager.GetSameCategoryTowers(Tower.Tower.towerTemplate.towerType, Tower.Tower.templateID).Count;
}

[Answers(SpecialTowerType.Transformer), Hears(Moment.DoorDamaged, Hearer.First)]
public sealed class TransformerAnswer : TowerAnswer
{
    public override void DoorDamaged(UnitObject by) => Tower.BindByChance(by);
}

/// Slows whoever hits a door, until it runs.
[Answers(SpecialTowerType.Sterilizer), Hears(Moment.DoorDamaged), Hears(Moment.EnemyRuns, Hearer.EachFromTheLast, turn: 1)]
public sealed class SterilizerAnswer : TowerAnswer
{
    /// A sample gives way to the real one.
    public override void Begin()
    {
        var all = Side.towerManager.specialTowerDic[SpecialTowerType.Sterilizer];
        if (all.Count < 2 || all.Find(one => one.isSampleTower) is not { } sample) return;
        Battle.Enemy!.unitManager.unitBuffHolder.RemoveBuff(sample.GetObjectID());
        sample.towerAI?.ClearDictionary();
    }

    public override void DoorDamaged(UnitObject by)
    {
        int id = by.GetObjectID();
        if (Tower.Met.GetValueOrDefault(id)) return;
        Tower.Met[id] = true;
        Battle.AddBuffToUnit(Tower.Tower.towerTemplate.buffId, Id, id, BuffType.ATKSPD, -Tower.EffectValue, false);
    }

    public override void EnemyRuns(UnitObject enemy)
    {
        if (!Tower.Met.GetValueOrDefault(enemy.GetObjectID())) return;
        // All are quick again: who stays is slowed by his next blow.
        Tower.Met.Clear();
        Battle.RemoveDebuffFromUnit(Id, enemy.ownedPlayerID);
    }
}
