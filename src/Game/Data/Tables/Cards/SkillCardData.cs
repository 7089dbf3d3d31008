using TQ.DataAsset.RawData;

/// A card that players equip before a battle.
public sealed class SkillCardData : IAbstractData<SkillCardJsonData, int>
{
    /// Tier: from 1, common, to 4, legendary.
    public int id, tier;

    public string resourceBg = "", resourceIcon = "", locName = "";

    /// Lists leave it out.
    public bool isHidden;

    public void Initialization(SkillCardJsonData source)
    {
        id = source.id;
        tier = source.tier;
        resourceBg = source.resourceBg;
        resourceIcon = source.resourceIcon;
        (locName, isHidden) = (source.locName, Raw.IsYes(source.isHidden));
    }

    public int GetDataID() => id;
}

public sealed class SkillCardDataManager : AbstractDataManager<SkillCardDataManager, SkillCardJsonData, SkillCardData, int>;

public sealed class SkillCardDataAsset : MVDataAsset<SkillCardJsonData>;
