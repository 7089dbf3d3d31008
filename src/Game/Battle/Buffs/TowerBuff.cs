/// A buff or debuff that somebody has, for towers and units alike.
public sealed class TowerBuff
{
    /// Its row; below 0 for what the lab gives, 0 for one that has none.
    public int buffId;

    /// Whom it reaches: kinds of towers, one line of towers or one unit, one tower. -1: any.
    public TOWER_CATEGORY buffTarget;
    public int buffTargetId, buffTargetObjectId = -1;

    /// An equal one may stand beside it.
    public bool canDuplicate;

    public bool isDebuff;

    /// False once it was refused or became part of another.
    public bool isActivate = true;

    public float buffAtk, buffHp, buffDef, buffReduceDmg, buffAtkspd, buffAtkrange, buffCrirate, buffCridmg, buffAcc, buffAvd, buffMov;
    public float buffResgold, buffResEnergy, buffRepair, buffRegistCriRate, buffAtkGold, buffAtkEnergy, buffBuildDiscount, buffUpgradeDiscount;

    /// In seconds: 0 never ends.
    public float buffTime, passedTime;

    float nothing;

    public float RemainTime => buffTime - passedTime;

    public static TowerBuff MakeTowerBuff(BuffData row) => new()
    {
        buffId = row.id, buffTarget = row.buffTarget, buffTargetId = row.buffTargetId, canDuplicate = row.duplicate, isDebuff = row.isDebuff,
        buffAtk = row.buffAtk, buffHp = row.buffHP, buffDef = row.buffDef, buffReduceDmg = row.buffReduceDmg, buffAtkspd = row.buffAtkSpd,
        buffAtkrange = row.buffAtkRange, buffCrirate = row.buffCriRate, buffCridmg = row.buffCriDmg, buffAcc = row.buffAcc, buffAvd = row.buffAvd,
        buffMov = row.buffMov, buffResgold = row.buffResGold, buffResEnergy = row.buffResEnergy, buffRepair = row.buffRepair,
        buffRegistCriRate = row.buffRegistCriRate, buffAtkGold = row.buffAtkGold, buffAtkEnergy = row.buffAtkEnergy,
        buffBuildDiscount = row.buffBuildDiscount, buffUpgradeDiscount = row.buffUpgradeDiscount, buffTime = row.buffTime
    };

    /// One value alone.
    public static TowerBuff MakeSingleBuff(BuffType buffType, float buffAmount)
    {
        var buff = new TowerBuff { buffTargetId = -1 };
        buff.AddBuffValue(buffType, buffAmount);
        return buff;
    }

    public float GetBuff(BuffType buffType) => Value(buffType);

    public void AddBuffValue(BuffType buffType, float value)
    {
        Value(buffType) += value;
        nothing = 0;
    }

    public void MultiplyBuff(float multiplyValue)
    {
        for (var type = BuffType.ATK; type < BuffType.MAX; type++) Value(type) *= multiplyValue;
    }

    /// The same row for the same targets.
    public bool Equals(TowerBuff other) =>
        buffId == other.buffId && buffTargetId == other.buffTargetId && buffTargetObjectId == other.buffTargetObjectId;

    /// The first takes in the second, and begins anew.
    public static TowerBuff operator +(TowerBuff h1, TowerBuff h2)
    {
        h1.buffTargetId = h2.buffTargetId;
        h1.buffTime = Math.Max(h1.buffTime, h2.buffTime);
        h1.passedTime = 0;
        for (var type = BuffType.ATK; type < BuffType.MAX; type++) h1.Value(type) += h2.Value(type);
        return h1;
    }

    /// False when it is over.
    public bool UpdateTIme(float time) => buffTime <= 0 || (passedTime += time) < buffTime;

    public void ResetTime() => passedTime = 0;

    /// What a type changes. A type without a value changes nothing.
    ref float Value(BuffType type)
    {
        switch (type)
        {
            case BuffType.ATK: return ref buffAtk;
            case BuffType.HP: return ref buffHp;
            case BuffType.DEF: return ref buffDef;
            case BuffType.DMG_REDUCE: return ref buffReduceDmg;
            case BuffType.MOV: return ref buffMov;
            case BuffType.ATKSPD: return ref buffAtkspd;
            case BuffType.ATKRANGE: return ref buffAtkrange;
            case BuffType.CRIRATE: return ref buffCrirate;
            case BuffType.CRIDMG: return ref buffCridmg;
            case BuffType.GOLD: return ref buffResgold;
            case BuffType.ENERGY: return ref buffResEnergy;
            case BuffType.REPAIR: return ref buffRepair;
            case BuffType.ATKGOLD: return ref buffAtkGold;
            case BuffType.ATKENERGY: return ref buffAtkEnergy;
            case BuffType.ACC: return ref buffAcc;
            case BuffType.AVD: return ref buffAvd;
            case BuffType.REG_CRIRATE: return ref buffRegistCriRate;
            case BuffType.DISCOUNT_B: return ref buffBuildDiscount;
            case BuffType.DISCOUNT_U: return ref buffUpgradeDiscount;
            default: return ref nothing;
        }
    }
}
