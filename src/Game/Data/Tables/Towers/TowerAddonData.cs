/*
 * Holds the price rows of tower add-ons, keyed by tower category, add-on type and the number of
 * earlier purchases, so every further purchase has a row of its own. Initialization fills a row
 * from its raw form, and the three ID getters give the table its keys. The manager supplies a new
 * tower's counters and the row that matches a count of zero.
 */
using TQ.DataAsset.RawData;

/// Something that a tower can be given for a price, which rises each time.
public sealed class TowerAddonData : IAbstractThirdData<TowerAddonJsonData, TOWER_CATEGORY, ADDON_TYPE, int>
{
    public TOWER_CATEGORY towerType;
    public ADDON_TYPE addOnType;

    /// How often the tower had it before.
    public int fixCount;
    public int fixCostGold, fixCostEnergy, specialSkillId;
    public bool showInMenu;
    public string iconResource = "", locName = "", locExplain = "";

    public void Initialization(TowerAddonJsonData source)
    {
        towerType = Raw.Enum<TOWER_CATEGORY>(source.towerType);
        addOnType = Raw.Enum<ADDON_TYPE>(source.addOnType);
        fixCount = source.fixCount;
        fixCostGold = source.fixCostGold;
        fixCostEnergy = source.fixCostEnergy;
        specialSkillId = source.specialSkillId;
        showInMenu = Raw.IsTrue(source.showInMenu);
        iconResource = source.iconResource;
        locName = source.locName;
        locExplain = source.locExplain;
    }

    public TOWER_CATEGORY GetDataID() => towerType;
    public ADDON_TYPE GetSubID() => addOnType;
    public int GetThirdID() => fixCount;

    /// <summary>
    /// Null when the row holds the marker for no text, so callers must expect it.
    /// </summary>
    public string? GetExplain() => Raw.IsNone(locExplain) ? null : locExplain.GetML();
}

public sealed class TowerAddonDataManager
    : AbstractThirdDataManager<TowerAddonDataManager, TowerAddonJsonData, TowerAddonData, TOWER_CATEGORY, ADDON_TYPE, int>
{
    public bool ContainAddonData(TOWER_CATEGORY category) => ContainsObjects(category);

    /// How often each add-on of a new tower was bought: never.
    public Dictionary<ADDON_TYPE, int> GetInitializedAddonDatas(TOWER_CATEGORY category)
    {
        var counts = new Dictionary<ADDON_TYPE, int>();
        // A category without rows gives an empty dictionary, not null.
        if (ContainsObjects(category))
            foreach (var type in FindObjects(category).Keys) counts.Add(type, 0);
        return counts;
    }

    /// <summary>
    /// Checks the full key before the lookup, so a missing category, type or zero row gives null.
    /// </summary>
    public TowerAddonData? GetFirstData(TOWER_CATEGORY category, ADDON_TYPE type) =>
        ContainsObject(category, type, 0) ? FindObject(category, type, 0) : null;
}

public sealed class TowerAddonDataAsset : MVDataAsset<TowerAddonJsonData>;
