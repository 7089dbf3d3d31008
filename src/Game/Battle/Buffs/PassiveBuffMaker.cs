/// Turns what the player learnt in the lab into buffs.
public static class PassiveBuffMaker
{
    public static void AdjustStats(BattlePlayer player, IBattleAccount playerPassiveStats)
    {
        var holder = player.towerManager.towerBuffHolder;
        var battle = player.linkedBattle!;
        holder.AddAfterProcessingBuffs(new()
        {
            buffId = battle.GetDummyBuffID(), buffTarget = TOWER_CATEGORY.HP_TOWER, buffHp = playerPassiveStats.GetPassiveStat(BuffType.HP)
        });
        holder.AddAfterProcessingBuffs(new()
        {
            buffId = battle.GetDummyBuffID(), buffTarget = TOWER_CATEGORY.TOTAL_ATTACK_TOWER,
            buffAtk = playerPassiveStats.GetPassiveStat(BuffType.ATK), buffAtkspd = playerPassiveStats.GetPassiveStat(BuffType.ATKSPD)
        });
    }

    /// What rooms tell the others. 0 for types that the lab does not know.
    public static (string name, float value) GetPassiveStat(BuffType buffType, IBattleAccount playerPassiveStats) => (buffType.ToString(),
        buffType is BuffType.ATK or BuffType.HP or BuffType.ATKSPD ? playerPassiveStats.GetPassiveStat(buffType) : 0);
}
