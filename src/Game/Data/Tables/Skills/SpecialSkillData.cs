using TQ.DataAsset.RawData;

/// An effect of cards and add-ons that something in battle triggers.
public sealed class SpecialSkillData : IAbstractData<SpecialSkillJsonData, int>
{
    public int id;

    /// Towers whose events trigger it, or that it affects; limited to one line of towers, or -1.
    public TOWER_CATEGORY targetTowerCategory;
    public int targetTowerId;

    /// How many more of those towers may be built. -1: it raises what they do instead.
    public int expandBuildCount;

    /// From 0 to 1, or part of the health. What is drawn also succeeds at this very number, so the chance is one point higher.
    public float castProbability;

    public float effectValue;
    public SpecialSkillTrigger trigger;
    public SpecialSkillTriggerTarget triggerTarget;

    /// A row of a buff, or an amount.
    public int triggerValue;

    public string locNotice = "";
    public string[]? locNoticeParams;

    readonly Dictionary<string, float> cachedStatValue = [];

    public void Initialization(SpecialSkillJsonData source)
    {
        id = source.id;
        targetTowerId = source.targetTowerId;
        expandBuildCount = source.expandBuildCount;
        targetTowerCategory = Raw.Enum<TOWER_CATEGORY>(source.targetTowerCategory);
        (castProbability, effectValue) = (source.castProbability, source.effectValue);
        trigger = Raw.Enum<SpecialSkillTrigger>(source.trigger);
        triggerTarget = Raw.Enum<SpecialSkillTriggerTarget>(source.triggerTarget);
        (triggerValue, locNotice) = (source.triggerValue, source.locNotice);
        locNoticeParams = Raw.IsNone(source.locNoticeParam) ? null : Raw.Texts(source.locNoticeParam);
    }

    public int GetDataID() => id;

    /// By the field's name, or 0. "BUFF#0#buffAtk": the attack of its buff, whatever the number.
    public float GetStatValue(string fieldName)
    {
        if (!cachedStatValue.TryGetValue(fieldName, out float value)) cachedStatValue.Add(fieldName, value = Stat(fieldName));
        return value;
    }

    /// What to tell when it acts, or none.
    public string? GetNotice() => Raw.IsNone(locNotice) ? null : locNotice.GetML(locNoticeParams);

    float Stat(string fieldName) => fieldName switch
    {
        nameof(castProbability) => castProbability,
        "chance" => castProbability + RandomGenerator.Percent,
        nameof(effectValue) => effectValue,
        nameof(triggerValue) => triggerValue,
        nameof(expandBuildCount) => expandBuildCount,
        _ => fieldName.Split('#') is ["BUFF", _, var field, ..] ? BuffDataManager.Instance.FindObject(triggerValue).GetStatValue(field) : 0
    };
}

public sealed class SpecialSkillDataManager : AbstractDataManager<SpecialSkillDataManager, SpecialSkillJsonData, SpecialSkillData, int>;

public sealed class SpecialSkillDataAsset : MVDataAsset<SpecialSkillJsonData>;
