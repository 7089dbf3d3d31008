public enum ADDON_STATE { NONE = 0, ACTIVATE = 1, DEACTIVATE = 2, FULL_ACTIVATED = 3 }

/// The add-ons of one tower: how often each was fixed, and how often used up.
public sealed class TowerAddonSystem
{
    BattlePlayer? player;
    readonly Dictionary<ADDON_TYPE, int> addOnActivatedCount, addOnDeactivatedCount;
    readonly Dictionary<ADDON_TYPE, SpecialSkillData> addonSkillDatas = [];
    readonly TOWER_CATEGORY addonCategory;

    public TowerAddonSystem(BattlePlayer? player, TOWER_CATEGORY category)
    {
        (this.player, addonCategory) = (player, category);
        var table = TowerAddonDataManager.Instance;
        (addOnActivatedCount, addOnDeactivatedCount) = (table.GetInitializedAddonDatas(category), table.GetInitializedAddonDatas(category));
        foreach (var type in addOnActivatedCount.Keys)
            if (table.GetFirstData(category, type) is { } first && SpecialSkillDataManager.Instance.ContainsObject(first.specialSkillId))
                addonSkillDatas.Add(type, SpecialSkillDataManager.Instance.FindObject(first.specialSkillId));
    }

    /// Those that the tower can have.
    public IReadOnlyCollection<ADDON_TYPE> Types => addOnActivatedCount.Keys;

    public ADDON_STATE IsActivatedAddon(ADDON_TYPE type)
    {
        if (!addonSkillDatas.ContainsKey(type)) return ADDON_STATE.NONE;
        int left = addOnActivatedCount[type] - addOnDeactivatedCount[type];
        if (left != 0) return left > 0 ? ADDON_STATE.ACTIVATE : ADDON_STATE.NONE;
        return TowerAddonDataManager.Instance.ContainsObject(addonCategory, type, addOnDeactivatedCount[type]) ? ADDON_STATE.DEACTIVATE : ADDON_STATE.FULL_ACTIVATED;
    }

    public void ActivatedAddon(ADDON_TYPE type) => Count(addOnActivatedCount, type);

    public void DeactivatedAddon(ADDON_TYPE type) => Count(addOnDeactivatedCount, type);

    /// How often it was fixed. -1: the tower cannot have it.
    public int GetActivateTime(ADDON_TYPE type) => addOnActivatedCount.GetValueOrDefault(type, -1);

    /// How often it was used up.
    public int GetActivatedTime(ADDON_TYPE type) => addOnDeactivatedCount.GetValueOrDefault(type, -1);

    /// Whether it can be fixed once more after the next time.
    public bool IsActivableAddon(ADDON_TYPE type) => addOnActivatedCount.TryGetValue(type, out int fixes)
        && fixes == addOnDeactivatedCount[type] && TowerAddonDataManager.Instance.ContainsObject(addonCategory, type, fixes + 1);

    public List<TowerAddonData> GetAllActivatedTypesForIcons()
    {
        var icons = new List<TowerAddonData>();
        foreach (var type in addOnActivatedCount.Keys)
            if (IsActivatedAddon(type) == ADDON_STATE.ACTIVATE) icons.Add(TowerAddonDataManager.Instance.GetFirstData(addonCategory, type)!);
        return icons;
    }

    /// A new owner's cards may bring some.
    public void SetupBySkillCardDatas(SkillCardSystem cardSystem)
    {
        foreach (var (type, skill) in addonSkillDatas)
            if (cardSystem.HasSpecialSkill(skill.id)) ActivatedAddon(type);
    }

    public void Dispose()
    {
        addOnActivatedCount.Clear();
        addOnDeactivatedCount.Clear();
        addonSkillDatas.Clear();
        player = null;
    }

    static void Count(Dictionary<ADDON_TYPE, int> counts, ADDON_TYPE type)
    {
        if (counts.TryGetValue(type, out int count)) counts[type] = count + 1;
    }
}
