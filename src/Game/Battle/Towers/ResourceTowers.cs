/// Earns gold or energy every second.
public class ResourceTowerAI : BaseTowerAI
{
    /// <summary>
    /// Starts with the wait already over, so the first update turns to Action and the next one
    /// pays.
    /// </summary>
    public ResourceTowerAI(Battle owner, TowerObject tower) : base(owner, tower) => passedTime = actionDelay;

    public BattlePlayer player => Owner;

    public override void Action(float time) => Action_Campaign();

    /// <summary>
    /// A resource is paid if the tower's own stat for it is above zero. Rest has to close the
    /// cycle, or the state stays Action and the tower pays on each update.
    /// </summary>
    public void Action_Campaign()
    {
        if (towerObject.objectStats.resgold > 0)
        {
            long gold = ProduceGold();
            player.UpdateGold(gold);
            if (IsMainPlayers) Tell(GameEffectType.EARN_GOLD, gold);
        }
        if (towerObject.objectStats.resenergy > 0)
        {
            long energy = ProduceEnergy();
            player.UpdateEnergy(energy);
            if (IsMainPlayers) Tell(GameEffectType.EARN_TABLET, energy);
        }
        Rest();
    }

    /// What it would have earned meanwhile.
    public override void UnFreezeApp(float pausedSec)
    {
        float left = passedTime + pausedSec;
        // With 0.4 seconds waited, a pause of 2.8 and a delay of 1, three cycles are paid and 0.2
        // remain. Action resets passedTime through Rest, so the remainder is kept in a local and
        // written back afterwards.
        for (; left >= actionDelay; left -= actionDelay) Action(0);
        (passedTime, towerState) = (left, UnitState.Wait);
    }

    public override long ProduceGold()
    {
        var (row, stat) = (towerObject.towerTemplate, (long)towerObject.objectStats.resgold);
        // The record keeps the highest bed stat before buffs, and beside it the template's figure
        // of that same tower. An equal stat writes again.
        if (row.towerType == TOWER_CATEGORY.BED && Record is { } record && stat >= record.statBed) (record.dataBed, record.statBed) = ((int)row.towerStats.resgold, (int)stat);
        return Buffs.AdjustBuff_Long(row, BuffType.GOLD, stat, Id);
    }

    public override long ProduceEnergy()
    {
        var (row, stat) = (towerObject.towerTemplate, (long)towerObject.objectStats.resenergy);
        if (row.towerType == TOWER_CATEGORY.PHARMACY && Record is { } record && stat >= record.statPh) (record.dataPh, record.statPh) = ((int)row.towerStats.resenergy, (int)stat);
        return Buffs.AdjustBuff_Long(row, BuffType.ENERGY, stat, Id);
    }

    /// What belongs to nobody earns nothing.
    public override void OnUpdate(float time)
    {
        // The wait does not run on either: a tower neutral from the start keeps its full
        // passedTime, so a new owner is paid without waiting first.
        if (towerObject.ownedPlayerID != battle.neutralPlayerID) base.OnUpdate(time);
    }

    protected bool IsMainPlayers => towerObject.ownedPlayerID == battle.MainPlayerID;

    TQServerApiGame.CampaignRecord? Record => battle.Seat.Record;

    protected void Rest()
    {
        BaseBattleHandler.Instance?.UpdateProperty();
        (passedTime, towerState) = (0, UnitState.Wait);
    }

    /// The best of each kind, and the amount over the tower.
    void Tell(GameEffectType effect, long amount)
    {
        var category = towerObject.towerTemplate.towerType;
        // Without a campaign record the amount goes to the room instead.
        if (Record is not { } record) IBattleRoom.Instance.RecordTowerEarnMax(towerObject.ownedPlayerID, category, towerObject.SPTowerType, amount);
        else
        {
            int earned = (int)Math.Min(amount, int.MaxValue);
            if (effect == GameEffectType.EARN_TABLET && category == TOWER_CATEGORY.PHARMACY) record.earnMaxEnergy = Math.Max(record.earnMaxEnergy, earned);
            if (effect == GameEffectType.EARN_GOLD && category == TOWER_CATEGORY.PRODUCE) record.earnIVMaxGold = Math.Max(record.earnIVMaxGold, earned);
            if (effect == GameEffectType.EARN_GOLD && category == TOWER_CATEGORY.BED) record.earnBedMaxGold = Math.Max(record.earnBedMaxGold, earned);
        }
        ShowEarned(effect, towerObject, amount);
    }
}

/// Earns as much as the side's best gold tower.
public sealed class IVAcceleratorAI(Battle owner, TowerObject tower) : ResourceTowerAI(owner, tower)
{
    /// <summary>
    /// Pays without asking for a gold stat of its own, and bypasses Tell, so no earning record
    /// changes. With no gold tower to copy, the cycle still ends in Rest.
    /// </summary>
    public override void Action(float time)
    {
        long gold = ProduceGold();
        if (gold > 0)
        {
            player.UpdateGold(gold);
            if (IsMainPlayers) ShowEarned(GameEffectType.EARN_GOLD, towerObject, gold);
        }
        Rest();
    }

    /// <summary>
    /// Buffs work twice: first those of the copied tower under its ID, then those of this one on
    /// the result. If the first makes 110 of 100, the second starts from 110.
    /// </summary>
    public override long ProduceGold() => Best(player, TOWER_CATEGORY.PRODUCE) is not { } best ? 0 : Buffs.AdjustBuff_Long(towerObject.towerTemplate, BuffType.GOLD,
        Buffs.AdjustBuff_Long(best.towerTemplate, BuffType.GOLD, (long)best.objectStats.resgold, best.GetObjectID()), Id);

    /// The first one of the highest level. Samples do not count.
    internal static TowerObject? Best(BattlePlayer side, TOWER_CATEGORY category)
    {
        TowerObject? best = null;
        foreach (var one in side.towerManager.GetSameCategoryTowers(category, false))
            if (best == null || one.towerTemplate.level > best.towerTemplate.level) best = one;
        // Null when the side has no such tower; both accelerators then produce 0.
        return best;
    }
}

/// Earns as much as the side's best pharmacy.
public sealed class PharmacyAcceleratorAI(Battle owner, TowerObject tower) : ResourceTowerAI(owner, tower)
{
    public override void Action(float time)
    {
        long energy = ProduceEnergy();
        if (energy > 0)
        {
            player.UpdateEnergy(energy);
            if (IsMainPlayers) ShowEarned(GameEffectType.EARN_TABLET, towerObject, energy);
        }
        Rest();
    }

    /// <summary>
    /// Reads the pharmacy's stat directly instead of calling its ProduceEnergy, which would also
    /// write the record.
    /// </summary>
    public override long ProduceEnergy() => IVAcceleratorAI.Best(player, TOWER_CATEGORY.PHARMACY) is not { } best ? 0 : Buffs.AdjustBuff_Long(towerObject.towerTemplate, BuffType.ENERGY,
        Buffs.AdjustBuff_Long(best.towerTemplate, BuffType.ENERGY, (long)best.objectStats.resenergy, best.GetObjectID()), Id);
}

/// Keeps gold from thieves, and pays interest on it.
public sealed class SafeBoxTowerAI : BaseTowerAI
{
    /// Seconds from payment to payment.
    const float Term = 10;

    /// <summary>
    /// Decided once, like InterestValue: an upgrade renews the amount but not the rate.
    /// </summary>
    readonly bool activatedProduceGold;

    public long SafeGoldAmount { get; private set; }

    /// The part of the amount that is paid each time.
    public float InterestValue { get; }

    public SafeBoxTowerAI(Battle owner, TowerObject tower) : base(owner, tower)
    {
        // Here passedTime starts at 0, so the first payment comes after a full term.
        actionDelay = Term;
        InterestValue = tower.towerTemplate.effectProb + Bonus.probability;
        SafeGoldAmount = Amount();
        activatedProduceGold = InterestValue > 0;
    }

    public BattlePlayer player => Owner;

    (float probability, float value) Bonus => Owner.cardSystem?.GetHardCodingBuffSkill(towerObject.towerTemplate.originTowerId) ?? default;

    public override void WhenUpgradeTower() => SafeGoldAmount = Amount();

    public override void Action(float time)
    {
        // Set before the early return, or a box without interest would stay in Action.
        towerState = UnitState.Wait;
        if (!activatedProduceGold) return;
        long gold = ProduceGold();
        player.UpdateGold(gold);
        if (player == battle.GetMyPlayer()) ShowEarned(GameEffectType.EARN_GOLD, towerObject, gold);
    }

    public override void Idle(float time)
    {
        if (passedTime >= actionDelay)
        {
            (passedTime, towerState) = (0, UnitState.Action);
            return;
        }
        // Zero marks the start of a wait, so the animation is not started anew on later updates of
        // the term.
        if (passedTime == 0) towerObject.animator?.Sleep();
        passedTime += time;
    }

    /// <summary>
    /// Interest is simple: the payment goes to the player and the amount stays as it is. 0.25 of 10
    /// makes 2.5, which rounds to the even 2.
    /// </summary>
    public override long ProduceGold() => (long)MathF.Round(InterestValue * SafeGoldAmount);

    /// <summary>
    /// The bonus is a share on top: 500 with 0.5 makes 750. Without a card system it is 0 and the
    /// template's value stands, less its fraction.
    /// </summary>
    long Amount() => (long)MathF.Round((Bonus.value + 1) * (long)towerObject.towerTemplate.effectValue);
}
