using TQ.DataAsset.RawData;

/// How a bot plays: it draws what to do from a bag.
public sealed class AIPlayerData : IAbstractData<AIPlayerJsonData, int>
{
    public enum AI_BEHAVIOR { SLEEP = 0, BUILD = 1, UPGRADE = 2 }

    public int id, startGold, startEnergy;

    /// How many of each are in the bag.
    public int sleep, build, upgrade;

    /// Seconds between two.
    public float behaviorDelay;

    /// In the order in which it cares for them.
    public TOWER_CATEGORY[] buildPriority = [], upgradePriority = [];

    /// How many it wants.
    public Dictionary<TOWER_CATEGORY, int> buildCount = [];
    public SpecialTowerType[] specialTowerPriority = [];

    /// A badly damaged door comes first.
    public bool emergencyDoorUpgrade;

    public void Initialization(AIPlayerJsonData source)
    {
        (id, startGold, startEnergy) = (source.id, source.startGold, source.startEnergy);
        sleep = source.sleep;
        build = source.build;
        upgrade = source.upgrade;
        behaviorDelay = source.behaviorDelay;
        buildPriority = Raw.IsNone(source.buildPriority) ? [] : Raw.Enums<TOWER_CATEGORY>(source.buildPriority);
        int[] counts = Raw.IsNone(source.buildCount) ? [] : Raw.Ints(source.buildCount);
        if (counts.Length > 0)
            for (int i = 0; i < buildPriority.Length; i++) buildCount.Add(buildPriority[i], counts[i]);
        specialTowerPriority = Raw.IsNoneOrEmpty(source.specialTowerPriority) ? [] : Raw.Enums<SpecialTowerType>(source.specialTowerPriority);
        upgradePriority = Raw.IsNone(source.upgradePriority) ? [] : Raw.Enums<TOWER_CATEGORY>(source.upgradePriority);
        emergencyDoorUpgrade = Raw.Bool(source.emergencyDoorUpgrade);
    }

    public int GetDataID() => id;

    /// Fills the bag anew.
    public void SetBehaviorList(List<AI_BEHAVIOR> list)
    {
        list.Clear();
        for (int i = 0; i < sleep; i++) list.Add(AI_BEHAVIOR.SLEEP);
        for (int i = 0; i < build; i++) list.Add(AI_BEHAVIOR.BUILD);
        for (int i = 0; i < upgrade; i++) list.Add(AI_BEHAVIOR.UPGRADE);
    }
}

public sealed class AIPlayerDataManager : AbstractDataManager<AIPlayerDataManager, AIPlayerJsonData, AIPlayerData, int>;

public sealed class AIPlayerDataAsset : MVDataAsset<AIPlayerJsonData>;
