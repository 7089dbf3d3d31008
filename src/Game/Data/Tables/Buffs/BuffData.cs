/*
 * Carries the rows of the buff table: whom a buff reaches, what it changes and for how long.
 * Initialization turns texts into enums and flags and copies the numbers unscaled. Texts then ask
 * for single values by field name through GetStatValue, while SkillCardLevelData gathers whole
 * rows through BuffDataManager.
 */
using TQ.DataAsset.RawData;

/// Values that towers or units gain or lose.
public sealed class BuffData : IAbstractData<BuffJsonData, int>
{
    public int id, buffTargetId;
    public string name = "";
    /// <summary>
    /// Comes from its own cell and is not worked out from the sign of the values.
    /// </summary>
    public bool isDebuff;
    public GameEffectType gameEffectType;
    public BuffAdjustType buffType;
    public TOWER_CATEGORY buffTarget;
    public float buffAtk, buffAtkGold, buffAtkEnergy, buffDef, buffReduceDmg, buffCriRate, buffCriDmg, buffAtkSpd, buffAtkRange;
    public float buffResGold, buffResEnergy, buffRepair, buffHP, buffMov, buffAvd, buffAcc, buffRegistCriRate;

    /// Negative values make it cheaper.
    public float buffBuildDiscount, buffUpgradeDiscount;

    /// In seconds. 0 never ends.
    public float buffTime;

    /// An equal one may stand beside it. Otherwise it starts anew.
    public bool duplicate;

    /// <summary>
    /// One buffType covers the whole row, so a buff that changes one value by percent and another
    /// by a plain amount needs two rows.
    /// </summary>
    public bool isParcent => buffType == BuffAdjustType.PERCENT;

    public void Initialization(BuffJsonData source)
    {
        (id, name, buffTargetId) = (source.id, source.name, source.buffTargetId);
        // An empty cell means no debuff. The comparison stands first so that Raw.Bool is not asked
        // about an empty text.
        isDebuff = source.isDebuff != "" && Raw.Bool(source.isDebuff);
        gameEffectType = Raw.Enum<GameEffectType>(source.gameEffectType);
        buffType = Raw.Enum<BuffAdjustType>(source.buffType);
        buffTarget = Raw.Enum<TOWER_CATEGORY>(source.buffTarget);
        // The values are copied one by one. A new field needs its own line here, or it stays 0
        // without any error, and also a case in GetStatValue if texts are to name it.
        buffAtk = source.buffAtk;
        buffAtkGold = source.buffAtkGold;
        buffAtkEnergy = source.buffAtkEnergy;
        buffDef = source.buffDef;
        buffReduceDmg = source.buffReduceDmg;
        buffRepair = source.buffRepair;
        buffHP = source.buffHP;
        buffCriRate = source.buffCriRate;
        buffCriDmg = source.buffCriDmg;
        buffRegistCriRate = source.buffRegistCriRate;
        buffAtkSpd = source.buffAtkSpd;
        buffAtkRange = source.buffAtkRange;
        buffMov = source.buffMov;
        buffAvd = source.buffAvd;
        buffAcc = source.buffAcc;
        (buffResGold, buffResEnergy) = (source.buffResGold, source.buffResEnergy);
        (buffBuildDiscount, buffUpgradeDiscount) = (source.buffBuildDiscount, source.buffUpgradeDiscount);
        (buffTime, duplicate) = (source.buffTime, Raw.Bool(source.duplicate));
    }

    public int GetDataID() => id;

    /// For texts: 0 for other names.
    public float GetStatValue(string fieldName) => fieldName switch
    {
        nameof(buffHP) => buffHP,
        nameof(buffAtk) => buffAtk,
        nameof(buffAtkSpd) => buffAtkSpd,
        nameof(buffAtkRange) => buffAtkRange,
        nameof(buffCriRate) => buffCriRate,
        nameof(buffCriDmg) => buffCriDmg,
        nameof(buffMov) => buffMov,
        nameof(buffResGold) => buffResGold,
        nameof(buffResEnergy) => buffResEnergy,
        nameof(buffAtkGold) => buffAtkGold,
        nameof(buffAtkEnergy) => buffAtkEnergy,
        nameof(buffBuildDiscount) => buffBuildDiscount,
        nameof(buffUpgradeDiscount) => buffUpgradeDiscount,
        nameof(buffDef) => buffDef,
        nameof(buffReduceDmg) => buffReduceDmg,
        nameof(buffAvd) => buffAvd,
        nameof(buffRepair) => buffRepair,
        nameof(buffTime) => buffTime,
        _ => 0
    };
}

/// <summary>
/// Keyed by id alone, unlike the rows of BuffServerData, which need a slot as well.
/// </summary>
public sealed class BuffDataManager : AbstractDataManager<BuffDataManager, BuffJsonData, BuffData, int>;

public sealed class BuffDataAsset : MVDataAsset<BuffJsonData>;
