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

    readonly Dictionary<string, float> cachedStatValue = [];

    public void Initialization(ActiveSkillJsonData source)
    {
        (id, iconResource, skillType) = (source.id, source.iconResource, Raw.Enum<InGameSkillType>(source.skillType));
        if (source.effectBuffId != "") effectBuffIds = [.. Raw.Ints(source.effectBuffId).Where(buff => buff >= 0)];
        (effectValue, subEffectValue) = (source.effectValue, source.subEffectValue);
        (effectTick, coolTime, useCount) = (source.effectTick, source.coolTime, source.useCount);
        (succesComment, noTargetComment, processErrorComment) = (source.succesComment, source.noTargetComment, source.processErrorComment);
        locExplain = source.locExplain;
    }

    public string GetDataID() => id;
}

public sealed class ActiveSkillDataManager : AbstractDataManager<ActiveSkillDataManager, ActiveSkillJsonData, ActiveSkillData, string>;

public sealed class ActiveSkillDataAsset : MVDataAsset<ActiveSkillJsonData>;
