/// What a buff changes.
public enum BuffType
{
    ATK = 0, HP = 1, DEF = 2, DMG_REDUCE = 3, MOV = 4, ATKSPD = 5, ATKRANGE = 6, CRIRATE = 7, CRIDMG = 8, GOLD = 9, ENERGY = 10,
    REPAIR = 11, ATKGOLD = 12, ATKENERGY = 13, ACC = 14, AVD = 15, REG_CRIRATE = 16, DISCOUNT_B = 17, DISCOUNT_U = 18, MAX = 19,
    /// <summary>
    /// These two lie above MAX, so a loop that stops at MAX does not reach them.
    /// </summary>
    PROB_VALUE = 20, PROB_VALUE_2 = 21
}
