using TQ.DataAsset.RawData;

/// Something that players hold by the piece, and the item that shows it.
public sealed class InventoryData : IAbstractData<InventoryJsonData, int>
{
    public int id, refItemId;

    public void Initialization(InventoryJsonData source) => (id, refItemId) = (source.id, source.refItemId);

    public int GetDataID() => id;
}

public sealed class InventoryDataManager : AbstractDataManager<InventoryDataManager, InventoryJsonData, InventoryData, int>;

public sealed class InventoryDataAsset : MVDataAsset<InventoryJsonData>;
