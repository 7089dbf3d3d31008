/*
 * Ties a character's level to a row of SkillCardLevelData, which holds the effects, and to the
 * cost of the level after it. Card and cost are looked up on first use and then kept, so their
 * tables need not be there when this one is read.
 */
using TQ.DataAsset.RawData;

/// A patient's own card, level by level.
public sealed class CharacterSkillData : IAbstractSubData<CharacterSkillJsonData, int, int>
{
    public int characterId, level, skillCardId;

    /// Of the next level. 0 or less: there is none.
    public int nextCostId;

    TQCost? _nextCost;
    SkillCardLevelData? _linkedCard;

    public bool hasNextSkill => nextCostId > 0;

    /// <summary>
    /// The character's level is the card's level too: level 3 here reads level 3 of skillCardId.
    /// </summary>
    public SkillCardLevelData linkedCard => _linkedCard ??= SkillCardLevelDataManager.Instance.FindObject(skillCardId, level);

    public void Initialization(CharacterSkillJsonData source) =>
        (characterId, level, skillCardId, nextCostId) = (source.characterId, source.level, source.skillCardId, source.nextCostId);

    public int GetDataID() => characterId;
    public int GetSubID() => level;

    /// <summary>
    /// Ask hasNextSkill first, as the cost is looked up even when nextCostId is 0.
    /// </summary>
    public TQCost GetNextCost() => _nextCost ??= CostDataManager.Instance.FindObject(nextCostId, 1).GetCost();

    /// What differs from the other level stands out.
    public string[] GetLevelUpExplain(CharacterSkillData? compareFrom) => compareFrom == null
        ? linkedCard.GetExplain(SkillCardLevelData.ExplainStyle.DEFAULT)
        : linkedCard.GetCompareExplain(compareFrom.linkedCard, SkillCardLevelData.ExplainStyle.DEFAULT);
}

/// <summary>
/// FindObject hides the base method and does not override it, so a call through the base type does
/// not get null for a missing level.
/// </summary>
public sealed class CharacterSkillDataManager : AbstractSubDataManager<CharacterSkillDataManager, CharacterSkillJsonData, CharacterSkillData, int, int>
{
    /// None where there is no such level.
    public new CharacterSkillData? FindObject(int characterId, int level) => ContainsObject(characterId, level) ? base.FindObject(characterId, level) : null;

    public CharacterSkillData? GetData(int characterId, int skillLv) => FindObject(characterId, skillLv);
}

public sealed class CharacterSkillDataAsset : MVDataAsset<CharacterSkillJsonData>;
