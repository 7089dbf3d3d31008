/// What the game says about a tower.
public sealed partial class TowerData
{
    /// Larger numbers are shortened.
    const int LongestNumber = 99999;

    public string GetName() => locName.GetML();

    public string GetComment() => locComment.GetML();

    /// A steroid tells how much it has given: nothing, unless somebody knows better.
    public string GetExplain(params string[] parameters) => locExplain.GetML(parameters is [] && towerType == TOWER_CATEGORY.STEROID ? ["0"] : parameters);

    /// Outside battles.
    public string GetExplain() => GetExplain(Array.ConvertAll(locExplainParam, kind => GetStat(kind).GetKMBTString(LongestNumber)));

    /// With what the side's cards and buffs add.
    public string GetExplain(ITowerSide? side, int objectId)
    {
        if (displayCardDetail == DisplayCardDetail.O)
            return GetLinkedSkillCardData(side) is { } card ? CardLines(card) : GetExplain();
        if (side == null) return GetExplain();
        var texts = new List<string>();
        foreach (var kind in locExplainParam)
        {
            if (kind == BuffType.PROB_VALUE) AddEffect(texts, side);
            else if (kind == BuffType.PROB_VALUE_2) AddInterest(texts, side);
            else texts.Add(GetStat(kind, side, objectId));
        }
        return GetExplain([.. texts]);
    }

    /// None unless the side has the card.
    public SkillCardLevelData? GetLinkedSkillCardData(ITowerSide? side) => linkedSkillCardId != -1 && side?.Cards is { } cards && cards.HasSkill(linkedSkillCardId)
        ? cards.GetSkillCardData(linkedSkillCardId) : null;

    /// What is said below the tower's own explanation.
    public string? GetLinkedCardExplain(ITowerSide? side) =>
        displayCardDetail == DisplayCardDetail.Y && GetLinkedSkillCardData(side) is { } card ? CardLines(card) : null;

    public string GetStat(BuffType kind, ITowerSide side, int objectId)
    {
        float Value(float stat) => side.AdjustBuff(this, kind, stat, objectId);
        long Whole(float stat) => side.AdjustBuff_Long(this, kind, (long)stat, objectId);
        return kind switch
        {
            BuffType.ATK => Number(side.AdjustBuff_Long(this, kind, towerStats.atk, objectId)),
            BuffType.HP => Number(side.AdjustBuff_Long(this, kind, towerStats.hp, objectId)),
            BuffType.ATKSPD => Number(Value(towerStats.atkspd)),
            BuffType.ATKRANGE => Number(Value(towerStats.atkrange)),
            BuffType.CRIRATE => Number(Value(towerStats.crirate) * 100),
            BuffType.CRIDMG => Number(Value(towerStats.cridmg) * 100 + 100),
            BuffType.GOLD => Number(Whole(towerStats.resgold)),
            BuffType.ENERGY => Number(Whole(towerStats.resenergy)),
            BuffType.ATKGOLD => Number(Whole(effectValue)),
            _ => "0"
        };
    }

    public float GetStat(BuffType kind) => kind switch
    {
        BuffType.ATK => towerStats.atk,
        BuffType.HP => towerStats.hp,
        BuffType.MOV => towerStats.mov,
        BuffType.ATKSPD => towerStats.atkspd,
        BuffType.ATKRANGE => towerStats.atkrange,
        BuffType.CRIRATE => towerStats.crirate * 100,
        BuffType.CRIDMG => towerStats.cridmg * 100,
        BuffType.GOLD => towerStats.resgold,
        BuffType.ENERGY => towerStats.resenergy,
        _ => 0
    };

    /// The chance in percent and the value, each only when there is one. Values below 1 are parts, shown in percent.
    void AddEffect(List<string> texts, ITowerSide side)
    {
        var (probability, factor) = Bonus(side);
        float chance = (effectProb + probability + (IsDrawn ? RandomGenerator.Percent : 0)) * 100, value = effectValue + factor;
        if (effectValue < 1) value *= 100;
        if (chance > 0) texts.Add(Number(chance));
        if (value > 0) texts.Add(Number(value));
    }

    /// What these draw also succeeds at its very number.
    bool IsDrawn => (SpecialTowerType)id is SpecialTowerType.Flask or SpecialTowerType.Bandage or SpecialTowerType.Transformer;

    /// The rate in percent, the amount that bears it, and what it pays.
    void AddInterest(List<string> texts, ITowerSide side)
    {
        var (probability, factor) = Bonus(side);
        float rate = effectProb + probability;
        long amount = (long)(effectValue + effectValue * factor);
        if (rate * 100 > 0) texts.Add(Number(rate * 100));
        texts.Add(Number(amount));
        texts.Add($"{MathF.Round(rate * amount):0}");
    }

    (float probability, float value) Bonus(ITowerSide side) => side.Cards?.GetHardCodingBuffSkill(originTowerId) ?? (0, 0);

    static string CardLines(SkillCardLevelData card) => string.Join('\n', card.GetExplain(SkillCardLevelData.ExplainStyle.ONLY_SPEC));

    static string Number(float value) => value.GetKMBTString(LongestNumber);

    static string Number(long value) => value.GetKMBTString(LongestNumber);
}
