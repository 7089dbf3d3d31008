using TQ.DataAsset.RawData;
using ZP.Game.Common;

/// Orbs of which a map places some by chance.
public sealed class OrbGroupData : IAbstractData<OrbGroupJsonData, int>
{
    public int id;
    public int[] orbSkillIds = [];
    public string prefabName = "";

    public void Initialization(OrbGroupJsonData source)
    {
        id = source.id;
        orbSkillIds = Raw.Ints(source.orbSkillIds);
        prefabName = source.prefabName;
    }

    public int GetDataID() => id;

    /// The same seed gives the same order: battles rely on it.
    public int[] ShuffleSkillIds(int seed)
    {
        int[] ids = [.. orbSkillIds];
        using var random = new RandomGenerator(seed);
        for (int n = ids.Length; n > 1; n--)
        {
            int k = random.GetRandom(n);
            (ids[k], ids[n - 1]) = (ids[n - 1], ids[k]);
        }
        return ids;
    }
}

public sealed class OrbGroupDataManager : AbstractDataManager<OrbGroupDataManager, OrbGroupJsonData, OrbGroupData, int>;

public sealed class OrbGroupDataAsset : MVDataAsset<OrbGroupJsonData>;
