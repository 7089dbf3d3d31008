/// Finishes weak enemies: each once, until it has healed.
[Answers(SpecialTowerType.Skull), Hears(Moment.EnemyHit, turn: 1)]
public sealed class SkullAnswer : TowerAnswer
{
    public override bool EnemyHit(UnitObject enemy, TowerObject by)
    {
        int id = enemy.GetObjectID();
        if (enemy.HPRate > Tower.EffectRate) Tower.Met[id] = false;
        else if (!Tower.Met.GetValueOrDefault(id))
        {
            Tower.Met[id] = true;
            Tower.Hurt(enemy, Tower.PartOf(enemy), Tower.Execution);
            return true;
        }
        return false;
    }
}

/// What its side's turrets hit may be weakened.
[Answers(SpecialTowerType.DebuffEnchantTower), Hears(Moment.EnemyHit)]
public sealed class EnchanterAnswer : TowerAnswer
{
    public override bool EnemyHit(UnitObject enemy, TowerObject by)
    {
        if (Tower.Enchants(by) && Tower.Card is { moduleSpTypeValue: not 0 } card && Tower.Chance.GetRandomPercentage() < card.moduleEffectProb)
            Battle.AddBuffToUnit(card.moduleSpTypeValue, by.GetObjectID(), enemy.GetObjectID(), BuffType.MAX, 0, false);
        return false;
    }
}

/// Stuns whoever uses a skill.
[Answers(SpecialTowerType.Flask), Hears(Moment.SkillUsed)]
public sealed class FlaskAnswer : TowerAnswer
{
    public override bool SkillUsed(UnitObject by)
    {
        if (!Tower.IsLucky()) return false;
        Battle.AddAbnormalState(AbnormalState.Stun, Id, by.GetObjectID(), Tower.WholeValue, false, 0, false);
        return true;
    }
}

/// Stuns whoever runs.
[Answers(SpecialTowerType.Bandage), Hears(Moment.EnemyRuns)]
public sealed class BandageAnswer : TowerAnswer
{
    public override void EnemyRuns(UnitObject enemy)
    {
        if (!Tower.IsLucky()) return;
        if (Battle.Seat.ShowsAtOnce) Log.Warning("Badage Activated");
        Battle.AddAbnormalState(AbnormalState.Stun, Id, enemy.GetObjectID(), Tower.WholeValue, true, 0, false);
    }
}
