using TQ.DataAsset.RawData;

/// When a battle offers boxes to whoever is short of gold.
public sealed class SupplyBoxData : IAbstractSubData<SupplyBoxJsonData, int, int>
{
    /// Times in seconds. The row holds up to passedTimeSec, or never with -1.
    public int id, passedTimeSec, triggerGold, appearCoolTime;

    /// Others cost an ad.
    public bool isFree;

    public void Initialization(SupplyBoxJsonData source)
    {
        (id, passedTimeSec) = (source.id, source.passedTimeSec);
        (triggerGold, appearCoolTime) = (source.triggerGold, source.appearCoolTime);
        isFree = Raw.IsYes(source.isFree);
    }

    public int GetDataID() => id;
    public int GetSubID() => passedTimeSec;
}

public sealed class SupplyBoxDataManager : AbstractSubDataManager<SupplyBoxDataManager, SupplyBoxJsonData, SupplyBoxData, int, int>
{
    public SupplyBoxData? GetSupplyBoxData(int id, float passedTime)
    {
        if (id == -1 || FindObjects(id) is not { } rows) return null;
        foreach (var row in rows.Values)
            if (row.passedTimeSec != -1 && row.passedTimeSec >= passedTime) return row;
        return null;
    }
}

public sealed class SupplyBoxDataAsset : MVDataAsset<SupplyBoxJsonData>;
