/*
 * Holds the skills of monsters, found by number. Initialization copies the raw row and converts
 * the skill type and the target category to enums; buffId stays a number that its reader has to
 * look up.
 */
using TQ.DataAsset.RawData;

/// A skill of monsters.
public sealed class EnemyActiveSkillData : IAbstractData<EnemyActiveSkillJsonData, int>
{
    public int id;
    public SkillType skillType;
    public int buffId;

    /// In seconds.
    public float coolTime;

    /// <summary>
    /// A whole number, whereas ActiveSkillData keeps its effectValue as a float.
    /// </summary>
    public int effectValue;

    /// In tiles.
    public int effectRange;

    /// Whom it may hit, and how many of them.
    public TOWER_CATEGORY targetCategory;
    public int targetCount;

    /// "N/A" hides the skill from explanations.
    public string locSkillName = "";
    public string locSkillExp = "";

    /// <summary>
    /// Texts are copied as they come, so an "N/A" in locSkillName survives, and whoever explains
    /// skills has to test for it.
    /// </summary>
    public void Initialization(EnemyActiveSkillJsonData source)
    {
        id = source.id;
        skillType = Raw.Enum<SkillType>(source.skillType);
        buffId = source.buffId;
        coolTime = source.coolTime;
        (effectValue, effectRange) = (source.effectValue, source.effectRange);
        (targetCategory, targetCount) = (Raw.Enum<TOWER_CATEGORY>(source.targetCategory), source.targetCount);
        (locSkillName, locSkillExp) = (source.locSkillName, source.locSkillExp);
    }

    public int GetDataID() => id;
}

public sealed class EnemyActiveSkillDataManager : AbstractDataManager<EnemyActiveSkillDataManager, EnemyActiveSkillJsonData, EnemyActiveSkillData, int>;

public sealed class EnemyActiveSkillDataAsset : MVDataAsset<EnemyActiveSkillJsonData>;
