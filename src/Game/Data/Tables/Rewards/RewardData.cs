using System.Diagnostics.CodeAnalysis;
using TQ.DataAsset.RawData;

/// A part of what players receive.
public sealed class RewardData : IAbstractSubData<RewardJsonData, int, int>
{
    public int id, slotNo, itemId, itemCount;
    public ItemTag itemTag;

    public void Initialization(RewardJsonData source)
    {
        (id, slotNo, itemTag) = (source.id, source.slotNo, (ItemTag)source.itemTag);
        (itemId, itemCount) = (source.itemId, source.itemCount);
    }

    public int GetDataID() => id;
    public int GetSubID() => slotNo;
}

public sealed class RewardDataManager : AbstractSubDataManager<RewardDataManager, RewardJsonData, RewardData, int, int>
{
    /// The first item of the type in the reward.
    public bool ContainItemData(int rewardId, ITEM_TYPE itemType, [NotNullWhen(true)] out ItemData? item)
    {
        foreach (var slot in FindObjects(rewardId)?.Values ?? Enumerable.Empty<RewardData>())
        {
            item = ItemDataManager.Instance.FindObject(slot.itemId);
            if (item.itemType == itemType) return true;
        }
        item = null;
        return false;
    }

    /// Whether there is more to it than "no reward". Known: the answer of the first time, and below 0 before it.
    internal bool HasReward(int rewardId, ref int known)
    {
        if (known < 0) known = ContainItemData(rewardId, ITEM_TYPE.NONE, out _) ? 0 : 1;
        return known == 1;
    }
}

public sealed class RewardDataAsset : MVDataAsset<RewardJsonData>;
