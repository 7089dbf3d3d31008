using TQ.DataAsset.RawData;
using ZP.Game.Common;

public sealed class TowerDataManager : AbstractDataManager<TowerDataManager, TowerJsonData, TowerData, int>
{
    readonly Dictionary<TOWER_CATEGORY, List<TowerData>> categories = [];

    /// Skill towers that bots may build without a card.
    readonly List<TowerData> aiBuildableSkillTowers = [];

    /// Towers by their category, in the order of the rows.
    public Dictionary<TOWER_CATEGORY, List<TowerData>> categoryDictionary
    {
        get
        {
            if (categories.Count == 0) SetDictionary();
            return categories;
        }
    }

    /// Whatever was sorted before knows nothing of this row.
    public override void RegisterObject(TowerData element)
    {
        categories.Clear();
        base.RegisterObject(element);
    }

    /// The step before this one, or none.
    public TowerData? GetPrevTowerData(int towerId)
    {
        foreach (var tower in objectList)
            if (tower.nextTowerId == towerId) return tower;
        return null;
    }

    public TowerData GetNextTowerData(int towerId) => FindObject(FindObject(towerId).nextTowerId);

    public void SetDictionary()
    {
        categories.Clear();
        aiBuildableSkillTowers.Clear();
        foreach (var tower in objectList)
        {
            if (!categories.TryGetValue(tower.towerType, out var towers)) categories.Add(tower.towerType, towers = []);
            towers.Add(tower);
            if ((tower.towerType & ~TOWER_CATEGORY.AI_BUILDABLE_SKILL_TOWER) == 0 && tower is { maxbuildcount: > 0, linkedSkillCardId: <= 0 })
                aiBuildableSkillTowers.Add(tower);
        }
    }

    /// Whether a side's menu offers it. Towers with a card need it.
    public static bool IsOffered(TowerData tower, ISideCards? cardSystem) =>
        tower.menuGroup >= 0 && (tower.linkedSkillCardId <= 0 ? tower.maxbuildcount > 0 : cardSystem?.HasSkill(tower.linkedSkillCardId) == true);

    /// What a side may build, by the menu's tabs.
    public Dictionary<TOWER_MENU_GROUP, List<TowerData>> GetBuildableDictionary(ISideCards? cardSystem)
    {
        SetDictionary();
        var menu = new Dictionary<TOWER_MENU_GROUP, List<TowerData>>();
        foreach (var tower in objectList)
        {
            if (!IsOffered(tower, cardSystem)) continue;
            if (!menu.TryGetValue(tower.menuGroup, out var towers)) menu.Add(tower.menuGroup, towers = []);
            towers.Add(tower);
        }
        return menu;
    }

    /// What a bot builds for a category. Draws only for skill towers, so that battles can be repeated.
    public TowerData? GetBuildableTowerTemplate(TOWER_CATEGORY category, RandomGenerator generator, IReadOnlyList<SpecialTowerType>? specialTowerTypes)
    {
        var towers = categoryDictionary;
        return category switch
        {
            TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.PHARMACY or TOWER_CATEGORY.PRODUCE => towers[category][0],
            TOWER_CATEGORY.BUFFER or TOWER_CATEGORY.SKILL => Draw(aiBuildableSkillTowers, generator),
            TOWER_CATEGORY.AI_BUILDABLE_SKILL_TOWER => Draw(aiBuildableSkillTowers.FindAll(tower =>
                specialTowerTypes?.Contains((SpecialTowerType)tower.id) == true), generator),
            _ => null
        };
    }

    /// Different ones, by chance.
    public List<TowerData> GetTowerDataByUserSkill(RandomGenerator generator, int getDataCount)
    {
        var drawn = new List<TowerData>();
        while (drawn.Count < Math.Min(getDataCount, objectList.Count))
        {
            var tower = objectList[generator.GetRandom(0, objectList.Count)];
            if (!drawn.Contains(tower)) drawn.Add(tower);
        }
        return drawn;
    }

    static TowerData? Draw(List<TowerData> towers, RandomGenerator generator) =>
        towers.Count > 0 ? towers[generator.GetRandom(0, towers.Count)] : null;
}
