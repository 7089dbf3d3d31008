namespace TQ.ServerApis.Responses.Entities;

public sealed class EntityAnnouncement : TQPlayerSystemItemEntity<long>
{
    public long id, startDate, endDate;
    public Content? baseContent;
    public bool hasLink;

    public override long _key_ => id;

    public sealed class Content
    {
        public string title = "", content = "", urlLink = "";
    }
}

/// Its texts are templates with parameters.
public sealed class EntityMail : TQPlayerSystemItemEntity<long>
{
    public long mailId;
    public bool hasReward;
    public int rewardId;
    public bool hasOptionalItem;
    public int? optionalItem1, optionalItem1Count, optionalItem2, optionalItem2Count;
    public int? optionalItem3, optionalItem3Count, optionalItem4, optionalItem4Count;
    public string titleTemplate = "", titleParam = "", contentTemplate = "", contentParam = "";
    public bool isRead;
    public long readTime;
    public bool isRewardReceived;
    public long rewardReceivedTime, createdTime;
    public bool hasExpireTime;
    public long expireTime;
    public string senderName = "";

    public override long _key_ => mailId;
}

/// When the servers rest, and why. Dates are milliseconds since 1970, UTC.
public sealed class EntityMaintenance
{
    public enum MaintenanceType { None = 0, Periodic = 1, Emergency = 2 }

    public long id;
    public MaintenanceType type;
    public long startDate, endDate;

    /// Key of the notice.
    public string template = "";

    public bool hasLink;
    public string link = "";

    /// What an administrator touches on the notice, 0 or 1 ten times, with commas between them.
    public string AdminCommand
    {
        get
        {
            ulong draws = (ulong)id * 0x9E3779B97F4A7C15;
            return string.Join(',', Enumerable.Range(0, 10).Select(draw => draws >> 40 + draw & 1));
        }
    }
}
