using System.Runtime.InteropServices;

/// Stats with their buffs. The order of the steps decides how they round.
public sealed partial class BuffHolder
{
    static readonly int? Doors = null;

    /// What all buffs come to, until one comes or goes: everybody asks in every frame, and each monster has buffs of its own.
    readonly Dictionary<Question, Amounts> gathered = [];

    /// The same for what a unit's defence takes off a damage.
    readonly Dictionary<int, (float Flat, float Times)> defences = [];

    /// Whom a stat is for: a tower, or a unit by its id.
    readonly ref struct Who(TowerData? tower, int objectId)
    {
        internal readonly TowerData? Tower = tower;
        internal readonly int ObjectId = objectId;

        internal bool Has(TowerBuff buff) => Tower == null
            ? buff.buffTargetId <= 0 || buff.buffTargetId == ObjectId
            : (Tower.towerType & ~buff.buffTarget) == 0 && (buff.buffTargetId <= 0 || buff.buffTargetId == Tower.originTowerId)
                && (buff.buffTargetObjectId == -1 || buff.buffTargetObjectId == ObjectId);
    }

    readonly struct Question(TowerData? tower, int objectId, BuffType type) : IEquatable<Question>
    {
        readonly TowerData? tower = tower;
        readonly int objectId = objectId;
        readonly BuffType type = type;

        public bool Equals(Question other) => tower == other.tower && objectId == other.objectId && type == other.type;
        public override int GetHashCode() => ((tower?.id ?? 0) * 397 + objectId) * 31 + (int)type;
    }

    /// What is added and multiplied: by cards, by the lab, during the battle, and by what debuffs divide.
    readonly record struct Amounts(float CardAdds, float CardTimes, float LabTimes, float Adds, float Times, float Divides)
    {
        internal float On(float basicStat) => Adds + (CardAdds + CardTimes * basicStat * LabTimes * Times);

        /// All parts count from the basic stat.
        internal float OnSum(float basicStat) => Adds + (CardAdds + basicStat * (CardTimes - 1 + 1 + (LabTimes - 1) + (Times - 1)));

        internal float Rate => Adds + (CardAdds + CardTimes * LabTimes * Times);
    }

    /// A tower's stat. The object is -1 for what concerns its whole line; without a row nothing changes.
    public float AdjustBuff(TowerData? tower, BuffType type, float basicStat, int targetObject)
    {
        if (tower == null) return basicStat;
        var amounts = Gather(new(tower, targetObject), type);
        float value = Value(amounts, type, basicStat);
        if (type is BuffType.GOLD or BuffType.ENERGY) value = MathF.Truncate(value);
        Remember(tower, type, amounts);
        return Limit(towerAtkSpdCaches, tower.originTowerId, type, value, limited: true) / amounts.Divides;
    }

    public long AdjustBuff_Long(TowerData? tower, BuffType type, long basicStat, int targetObject)
    {
        if (tower == null) return basicStat;
        var amounts = Gather(new(tower, targetObject), type);
        Remember(tower, type, amounts);
        return Whole(amounts, towerAtkSpdCaches, tower.originTowerId, type, basicStat);
    }

    /// A unit's stat. Object -1 changes nothing; monsters may be as quick as they like.
    public float AdjustBuff(int objectId, BuffType type, float basicStat, bool isEnemy)
    {
        if (objectId == -1) return basicStat;
        var amounts = Gather(new(null, objectId), type);
        return Limit(targetAtkSpdCaches, objectId, type, Value(amounts, type, basicStat), !isEnemy) / amounts.Divides;
    }

    public long AdjustBuff_Long(int objectId, BuffType type, long basicStat, bool isEnemy) =>
        objectId == -1 ? basicStat : Whole(Gather(new(null, objectId), type), targetAtkSpdCaches, objectId, type, basicStat);

    public float AdjustDebuffOnly(int objectId, BuffType type, float basicStat, bool isEnemy) => basicStat / Gather(new(null, objectId), type).Divides;

    /// What is left of a damage to a tower. Every hit does something.
    public long AdjustDefBuff(long dmg)
    {
        float flat = Sum(cardCombineBuff, Doors) + Sum(inGameCombineBuffs, Doors);
        return Reduce(dmg, flat, (1 - Sum(cardMultiplyBuff, Doors)) * (1 - Sum(afterProcessingBuffs, Doors)) * (1 - Sum(inGameMultiplyBuffs, Doors)));
    }

    /// The same for a unit.
    public long AdjustDefBuff(int objectId, long dmg)
    {
        if (!defences.TryGetValue(objectId, out var defence))
            defences.Add(objectId, defence = (Sum(inGameCombineBuffs, objectId), 1 - Sum(inGameMultiplyBuffs, objectId)));
        return Reduce(dmg, defence.Flat, defence.Times);
    }

    Amounts Gather(in Who who, BuffType type)
    {
        ref var amounts = ref CollectionsMarshal.GetValueRefOrAddDefault(gathered, new(who.Tower, who.ObjectId, type), out bool isKnown);
        if (!isKnown)
            amounts = new(Add(cardCombineBuff, who, type, 0), Add(cardMultiplyBuff, who, type, 1), Add(afterProcessingBuffs, who, type, 1),
                Add(inGameCombineBuffs, who, type, 0), Add(inGameMultiplyBuffs, who, type, 1), Add(inGameDevideDeBuffs, who, type, 1));
        return amounts;
    }

    void Forget()
    {
        gathered.Clear();
        defences.Clear();
    }

    static float Value(in Amounts amounts, BuffType type, float basicStat) =>
        type is BuffType.ATKRANGE or BuffType.DISCOUNT_B or BuffType.DISCOUNT_U ? amounts.OnSum(basicStat) : amounts.On(basicStat);

    /// Attack speed above the limit becomes attack, until another excess takes its place.
    float Limit(Dictionary<int, float> excess, int key, BuffType type, float value, bool limited)
    {
        if (type == BuffType.CRIRATE) return Math.Min(value, 1);
        if (type == BuffType.ATK && excess.TryGetValue(key, out float over)) return value * (over * overAtkSpdFactor + 1);
        if (type != BuffType.ATKSPD || !limited || !(value > maxAtkSpd)) return value;
        excess[key] = value - maxAtkSpd;
        return maxAtkSpd;
    }

    long Whole(in Amounts amounts, Dictionary<int, float> excess, int key, BuffType type, long basicStat)
    {
        long value = (long)amounts.On(basicStat);
        if (type == BuffType.ATK && excess.TryGetValue(key, out float over)) value = (long)((over * overAtkSpdFactor + 1) * value);
        return (long)(value / amounts.Divides);
    }

    void Remember(TowerData tower, BuffType type, in Amounts amounts)
    {
        if (type is not (BuffType.GOLD or BuffType.ENERGY) || linkedBattle?.Seat.Record is not { } record) return;
        if (type == BuffType.GOLD && tower.towerType == TOWER_CATEGORY.BED) record.bedBuff = Math.Max(record.bedBuff, amounts.Rate);
        if (type == BuffType.ENERGY && tower.towerType == TOWER_CATEGORY.PHARMACY) record.phBuff = Math.Max(record.phBuff, amounts.Rate);
    }

    static long Reduce(long dmg, float flat, float times) => (long)((long)(dmg - flat) * times) is var left and >= 2 ? left : 1;

    static float Add(List<TowerBuff> buffs, in Who who, BuffType type, float sum)
    {
        foreach (var buff in buffs)
            if (who.Has(buff)) sum += buff.GetBuff(type);
        return sum;
    }

    static float Add(Dictionary<int, List<TowerBuff>> given, in Who who, BuffType type, float sum)
    {
        foreach (var buffs in given.Values) sum = Add(buffs, who, type, sum);
        return sum;
    }

    /// For a unit, or without one for doors.
    static float Sum(Dictionary<int, List<TowerBuff>> given, int? unit)
    {
        float sum = 0;
        foreach (var buffs in given.Values) sum += Sum(buffs, unit);
        return sum;
    }

    static float Sum(List<TowerBuff> buffs, int? unit)
    {
        float sum = 0;
        foreach (var buff in buffs)
            if (unit is { } id ? buff.buffTargetId == id : buff.buffTarget == TOWER_CATEGORY.DOOR) sum += buff.buffReduceDmg;
        return sum;
    }
}
