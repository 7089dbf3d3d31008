/// Turns what the player learnt in the lab into buffs.
public static class PassiveBuffMaker
{
    public static void AdjustStats(BattlePlayer player, IBattleAccount playerPassiveStats) =>
        AdjustStats(player, playerPassiveStats.GetPassiveStat(BuffType.HP), playerPassiveStats.GetPassiveStat(BuffType.ATK), playerPassiveStats.GetPassiveStat(BuffType.ATKSPD));

    public static void AdjustStats(BattlePlayer player, float health, float attack, float speed)
    {
        var holder = player.towerManager.towerBuffHolder;
        var battle = player.linkedBattle!;
        holder.AddAfterProcessingBuffs(new()
        {
            buffId = battle.GetDummyBuffID(), buffTarget = TOWER_CATEGORY.HP_TOWER, buffHp = health
        });
        holder.AddAfterProcessingBuffs(new()
        {
            buffId = battle.GetDummyBuffID(), buffTarget = TOWER_CATEGORY.TOTAL_ATTACK_TOWER,
            buffAtk = attack, buffAtkspd = speed
        });
    }

    /// What rooms tell the others. 0 for types that the lab does not know.
    public static (string name, float value) GetPassiveStat(BuffType buffType, IBattleAccount playerPassiveStats) => (buffType.ToString(),
        buffType is BuffType.ATK or BuffType.HP or BuffType.ATKSPD ? playerPassiveStats.GetPassiveStat(buffType) : 0);
}
