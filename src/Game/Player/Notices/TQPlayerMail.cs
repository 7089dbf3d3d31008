/*
 * Wraps one mail record and tells what the player still has to do with it. Set turns the record
 * into texts, a reward id and lists of items, while dates and flags are read from the record each
 * time. Read and Receive write into that record and have the parent count again.
 */
using Morvale.Net;

namespace TQ.Player;

public sealed class TQPlayerMail : TQPlayerSystemItem<EntityMail, long>
{
    /// What came with it beside the reward: items, and how many of each.
    public readonly List<int> optionalItemIds = [];
    /// <summary>
    /// Goes by position with optionalItemIds: entry 0 here is the amount of entry 0 there.
    /// </summary>
    public readonly List<long> optionalItemCounts = [];

    public string title { get; private set; } = "";
    public string content { get; private set; } = "";

    /// -1: none.
    public int rewardId { get; private set; } = -1;

    public long mailId => _original.mailId;
    public string senderName => _original.senderName;
    public bool isRead => _original.isRead;
    public bool isRewardReceived => _original.isRewardReceived;
    public bool hasExpireTime => _original.hasExpireTime;

    /// Milliseconds since 1970, UTC.
    public long createdTime => _original.createdTime;
    public long readTime => _original.readTime;
    public long rewardReceivedTime => _original.rewardReceivedTime;
    public long expireTime => _original.expireTime;

    /// The server has thrown it away.
    public bool isExpired => hasExpireTime && MVServerTimeManager.Instance.ServerTimeMilliseconds > expireTime;

    public bool hasBaseRewardOrOptional => _original.hasReward || _original.hasOptionalItem;

    /// The player still has to take what it brought, or else to read it.
    public bool requireConfirmed => hasBaseRewardOrOptional ? !isRewardReceived : !isRead;

    public override void Set(EntityMail record)
    {
        base.Set(record);
        // The lists live as long as this object, so a second Set would otherwise add its items to
        // the old ones.
        optionalItemIds.Clear();
        optionalItemCounts.Clear();
        if (record.hasOptionalItem)
        {
            AddOptionalItem(record.optionalItem1, record.optionalItem1Count);
            AddOptionalItem(record.optionalItem2, record.optionalItem2Count);
            AddOptionalItem(record.optionalItem3, record.optionalItem3Count);
            AddOptionalItem(record.optionalItem4, record.optionalItem4Count);
        }
        title = Text(record.titleTemplate, record.titleParam);
        content = Text(record.contentTemplate, record.contentParam);
        rewardId = record.hasReward ? record.rewardId : -1;
    }

    /// Nothing without an item, and none of an item is nothing too.
    public void AddOptionalItem(int? itemId, int? amount)
    {
        if (itemId == null || amount == null) return;
        optionalItemIds.Add(itemId.Value);
        optionalItemCounts.Add(amount.Value);
    }

    /// Only the first time counts.
    public void Read(long timestamp)
    {
        if (isRead) return;
        (_original.readTime, _original.isRead) = (timestamp, true);
        _parent?.UpdateNewItemCount();
    }

    public void Receive(long timestamp)
    {
        // Receiving marks the mail as read too, even when it brought nothing to take.
        Read(timestamp);
        if (!hasBaseRewardOrOptional || isRewardReceived) return;
        (_original.rewardReceivedTime, _original.isRewardReceived) = (timestamp, true);
        // A count made by Read still includes this mail, because one with a reward waits for
        // isRewardReceived, not for isRead.
        _parent?.UpdateNewItemCount();
    }

    /// <summary>
    /// With a reward or items, both isRead and isRewardReceived must be true; without them isRead
    /// is enough.
    /// </summary>
    public bool IsRemovable() => isRead && !requireConfirmed;

    /// <summary>
    /// Parameters "7|20" become the two arguments "7" and "20"; without parameters the template is
    /// used alone.
    /// </summary>
    static string Text(string template, string parameters) => string.IsNullOrEmpty(parameters) ? template.GetML() : template.GetML(parameters.Split('|'));
}
