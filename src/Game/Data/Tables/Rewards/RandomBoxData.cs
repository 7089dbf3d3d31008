using TQ.DataAsset.RawData;

/// What a random box may hold. The slots' weights are not a percentage: only their proportions count.
public sealed class RandomBoxData : IAbstractSubData<RandomBoxJsonData, int, int>
{
    public int id, no, slotItemId, slotItemCount, prob;

    public ItemTag slotItemTag => ItemTag.Normal;

    public void Initialization(RandomBoxJsonData source)
    {
        (id, no) = (source.id, source.no);
        slotItemId = source.slotItemId;
        slotItemCount = source.slotItemCount;
        prob = source.prob;
    }

    public int GetDataID() => id;
    public int GetSubID() => no;
}

public sealed class RandomBoxDataManager : AbstractSubDataManager<RandomBoxDataManager, RandomBoxJsonData, RandomBoxData, int, int>;

public sealed class RandomBoxDataAsset : MVDataAsset<RandomBoxJsonData>;
