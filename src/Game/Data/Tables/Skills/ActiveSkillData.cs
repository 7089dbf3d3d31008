/*
 * Holds the skills that players cast and answers for their numbers by name. Initialization parses
 * the raw row. GetStatValue looks in its cache first and otherwise lets Stat pick a field or ask
 * one of the skill's buffs, so the buff table is needed only for names that start with BUFF.
 */
using TQ.DataAsset.RawData;

/// A skill that players cast in battle.
public sealed class ActiveSkillData : IAbstractData<ActiveSkillJsonData, string>
{
    public string id = "", iconResource = "";
    public InGameSkillType skillType;

    /// Rows of buffs that it applies.
    public List<int> effectBuffIds = [];

    public float effectValue, subEffectValue;

    /// Seconds for which its effect lasts, and between two casts.
    public int effectTick, coolTime;

    /// In a battle. 0: as often as one likes.
    public int useCount;

    public string succesComment = "", noTargetComment = "", processErrorComment = "", locExplain = "";

    /// <summary>
    /// Values stay here once asked for, so the fields must not change after the first call of
    /// GetStatValue.
    /// </summary>
    readonly Dictionary<string, float> cachedStatValue = [];

    public void Initialization(ActiveSkillJsonData source)
    {
        id = source.id;
        iconResource = source.iconResource;
        skillType = Raw.Enum<InGameSkillType>(source.skillType);
        // Negative ids are dropped and the rest move up: from -1 and 40 only 40 remains, and
        // BUFF#0 then means 40. An empty text leaves the list empty.
        if (source.effectBuffId != "") effectBuffIds = [.. Raw.Ints(source.effectBuffId).Where(buff => buff >= 0)];
        (effectValue, subEffectValue) = (source.effectValue, source.subEffectValue);
        effectTick = source.effectTick;
        coolTime = source.coolTime;
        useCount = source.useCount;
        succesComment = source.succesComment;
        noTargetComment = source.noTargetComment;
        processErrorComment = source.processErrorComment;
        locExplain = source.locExplain;
    }

    public string GetDataID() => id;

    /// By the field's name, or 0. "BUFF#1#buffAtk": the attack of the second buff.
    public float GetStatValue(string fieldName)
    {
        if (!cachedStatValue.TryGetValue(fieldName, out float value)) cachedStatValue.Add(fieldName, value = Stat(fieldName));
        return value;
    }

    /// <summary>
    /// With two buffs, "BUFF#1#buffAtk" splits into three parts, 1 is within the list, and
    /// effectBuffIds[1] is asked for buffAtk. An index that is no number or out of range gives 0,
    /// and parts after the third are ignored. Plain names are those of the fields, so renaming a
    /// field changes what callers have to ask for.
    /// </summary>
    float Stat(string fieldName) => fieldName switch
    {
        nameof(effectValue) => effectValue,
        nameof(subEffectValue) => subEffectValue,
        nameof(effectTick) => effectTick,
        nameof(coolTime) => coolTime,
        nameof(useCount) => useCount,
        _ => fieldName.Split('#') is ["BUFF", var index, var field, ..] && int.TryParse(index, out int i) && i >= 0 && i < effectBuffIds.Count
            ? BuffDataManager.Instance.FindObject(effectBuffIds[i]).GetStatValue(field) : 0
    };
}

public sealed class ActiveSkillDataManager : AbstractDataManager<ActiveSkillDataManager, ActiveSkillJsonData, ActiveSkillData, string>;

public sealed class ActiveSkillDataAsset : MVDataAsset<ActiveSkillJsonData>;
