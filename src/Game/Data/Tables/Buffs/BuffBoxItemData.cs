/*
 * Holds one item of a boost box: the buffs it grants, its name and its effects. BuffBoxData lists
 * items by id, and BuffBoxItemDataManager finds them by the same id.
 */
using TQ.DataAsset.RawData;

public sealed partial class BuffBoxItemData : IAbstractData<BuffBoxItemJsonData, int>
{
    public int id;
    public int[] buffIds = [];
    public string activateResource = "", locName = "";

    /// Once when it is taken, and for as long as it acts.
    public GameEffectType instantEffectType, continousEffectType;

    public void Initialization(BuffBoxItemJsonData source)
    {
        id = source.id;
        // An empty cell becomes an empty array rather than null, so GetBoxItemData and
        // GetBuffExplain can read it without a check.
        buffIds = source.buffIds == "" ? [] : Raw.Ints(source.buffIds);
        (activateResource, locName) = (source.activateResource, source.locName);
        instantEffectType = Raw.Enum<GameEffectType>(source.instantEffectType);
        continousEffectType = Raw.Enum<GameEffectType>(source.continousEffectType);
    }

    public int GetDataID() => id;
}

public sealed class BuffBoxItemDataManager : AbstractDataManager<BuffBoxItemDataManager, BuffBoxItemJsonData, BuffBoxItemData, int>;

public sealed class BuffBoxItemDataAsset : MVDataAsset<BuffBoxItemJsonData>;
