/// Each shot of a turret earns gold.
[Answers(SpecialTowerType.ATM), Hears(Moment.BulletMade)]
public sealed class ATMAnswer : TowerAnswer
{
    public override void BulletMade(TowerObject by)
    {
        if (by.towerTemplate.towerType != TOWER_CATEGORY.ATTACK) return;
        long gold = Tower.PerShot(by, BuffType.ATKGOLD);
        Side.UpdateGold(gold);
        if (Side != Battle.GetMyPlayer()) return;
        Tower.Show(GameEffectType.EARN_GOLD, by, gold);
        if (Battle.Seat.Record is not { } record) return;
        BaseBattleHandler.Instance?.UpdateProperty();
        record.earnAtmMaxGold = (int)Math.Min(Math.Max(record.earnAtmMaxGold, gold), int.MaxValue);
    }
}

/// And energy.
[Answers(SpecialTowerType.PrescriptionDispenser), Hears(Moment.BulletMade)]
public sealed class DispenserAnswer : TowerAnswer
{
    public override void BulletMade(TowerObject by)
    {
        if (by.towerTemplate.towerType is not (TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.SPECIAL_ATTACK)) return;
        long energy = Tower.PerShot(by, BuffType.ATKENERGY);
        Side.UpdateEnergy(energy);
        if (Side != Battle.GetMyPlayer()) return;
        Tower.Show(GameEffectType.EARN_TABLET, by, energy, delay: 0.2f);
        if (Battle.Seat.Record != null) BaseBattleHandler.Instance?.UpdateProperty();
    }
}
