using TQ.DataAsset.RawData;

/// A part of a price. Everybody pays the one in slot 1.
public sealed class CostData : IAbstractSubData<CostJsonData, int, int>
{
    public int costId, slot, costTypeValue, amount;
    public TQCostType costType;

    public void Initialization(CostJsonData source)
    {
        (costId, slot) = (source.costId, source.slot);
        costType = (TQCostType)source.costType;
        costTypeValue = source.costTypeValue;
        amount = source.amount;
    }

    public int GetDataID() => costId;
    public int GetSubID() => slot;

    /// A new one each time.
    public TQCost GetCost() => new(costType, costTypeValue, amount);
}

public sealed class CostDataManager : AbstractSubDataManager<CostDataManager, CostJsonData, CostData, int, int>;

public sealed class CostDataAsset : MVDataAsset<CostJsonData>;
