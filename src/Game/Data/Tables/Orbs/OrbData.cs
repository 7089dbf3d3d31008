using TQ.DataAsset.RawData;

/// Something to pick up before going to bed, for its buffs or its card.
public sealed partial class OrbData : IAbstractData<OrbJsonData, int>
{
    public int id, skillCardId;
    public int[] buffIds = [];

    /// Of what a side can carry.
    public int orbCost;
    public string resourceName = "", uiResourceName = "", locOrbNameId = "", locOrbDescId = "";
    public OrbRarity orbColor;

    /// How many of them a side may have: -1 for any number. 0 until it was asked for.
    public int duplicateCount { get; set; }

    public void Initialization(OrbJsonData source)
    {
        (id, skillCardId, orbCost) = (source.id, source.skillCardId, source.orbCost);
        buffIds = Raw.IsNone(source.buffIds) ? [] : Raw.Ints(source.buffIds);
        (resourceName, uiResourceName) = (source.resourceName, source.uiResourceName);
        orbColor = Raw.Enum<OrbRarity>(source.orbColor);
        (locOrbNameId, locOrbDescId) = (source.locOrbNameId, source.locOrbDescId);
    }

    public int GetDataID() => id;

    public string GetName() => locOrbNameId.GetML();
}

public sealed class OrbDataManager : AbstractDataManager<OrbDataManager, OrbJsonData, OrbData, int>;

public sealed class OrbDataAsset : MVDataAsset<OrbJsonData>;
