/// What monsters steal. They carry it until somebody beats them.
public partial class Battle
{
    /// A safe box keeps its part.
    public virtual void StealGoldEvent(int thiefId, int targetId, float rate)
    {
        if (!IsTheft(thiefId, targetId, out var thief, out var victim)) return;
        long gold = victim.playerGold, theft = PartOf(gold, rate);
        if (victim.towerManager.GetSameCategoryTowers(TOWER_CATEGORY.SAFE_BOX, true) is [{ towerAI: SafeBoxTowerAI safe } box, ..])
        {
            long kept = safe.SafeGoldAmount;
            bool holds = kept >= gold, lessens = gold - theft > 0 && gold - theft < kept;
            if (holds) theft = 0;
            else if (lessens) theft = gold - kept;
            if (holds || lessens) BattleEffectManager.Instance?.ShowEffect(GameEffectType.STEAL_BLOCKING, box.Object.WorldPosition);
        }
        victim.UpdateGold(-theft);
        thief.pocketGold += theft;
        if (victim == MainPlayer) BaseBattleHandler.Instance?.ShowStealGold(theft);
    }

    public virtual void StealTabletEvent(int thiefId, int targetId, float rate)
    {
        if (!IsTheft(thiefId, targetId, out var thief, out var victim)) return;
        long energy = PartOf(victim.playerEnergy, rate);
        victim.UpdateEnergy(-energy);
        thief.pocketEnergy += energy;
        if (energy > 0) BattleEffectManager.Instance?.ShowTextEffect(GameEffectType.EARN_TABLET, thief.Object.WorldPosition, Plus(energy), 0);
    }

    /// Both at once. No safe box helps.
    public virtual void StealResourceEvent(int thiefId, int targetId, float rate)
    {
        if (!IsTheft(thiefId, targetId, out var thief, out var victim)) return;
        long energy = PartOf(victim.playerEnergy, rate), gold = PartOf(victim.playerGold, rate);
        victim.UpdateEnergy(-energy);
        victim.UpdateGold(-gold);
        thief.pocketEnergy += energy;
        thief.pocketGold += gold;
        ShowLoot(thief, gold, energy);
    }

    bool IsTheft(int thiefId, int targetId, out UnitObject thief, out BattlePlayer victim)
    {
        thief = (FindObject(thiefId) as UnitObject)!;
        victim = FindObject(targetId) is { } target ? GetPlayer(target.ownedPlayerID)! : null!;
        return thief != null && victim != null;
    }

    /// Never more than there is, however it rounds.
    static long PartOf(long stock, float rate) => Math.Min(stock, (long)(stock * rate));
}
