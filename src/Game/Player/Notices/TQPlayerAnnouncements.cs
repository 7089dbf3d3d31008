using Morvale.Net;

namespace TQ.Player;

public sealed class TQPlayerAnnouncements : TQPlayerSystem<TQPlayerAnnouncement, EntityAnnouncement, long>
{
    /// Notices come and go with the clock: they are counted whenever somebody asks.
    public override int newItemCount
    {
        get
        {
            UpdateNewItemCount();
            return base.newItemCount;
        }
    }

    /// Only those that can be seen now.
    public override void UpdateNewItemCount()
    {
        int count = 0;
        foreach (var announcement in _list)
            if (announcement is { isNew: true, isDisplayable: true }) count++;
        newItemCount = count;
    }
}

public sealed class TQPlayerAnnouncement : TQPlayerSystemItem<EntityAnnouncement, long>
{
    public EntityAnnouncement.Content? baseContent => _original.baseContent;
    public bool hasLink => _original.hasLink;
    public long startDate => _original.startDate;

    public bool isDisplayable => MVServerTimeManager.Instance.ServerTimeMilliseconds is var now && _original.startDate <= now && now <= _original.endDate;
}
