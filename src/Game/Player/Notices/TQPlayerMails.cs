namespace TQ.Player;

/// The player's mail. It is fetched only when somebody looks into the box.
public sealed class TQPlayerMails : TQPlayerSystem<TQPlayerMail, EntityMail, long>
{
    /// The server has more than is here.
    public bool isTriggerdGetAll { get; private set; }

    /// Letters run out with the clock: they are counted whenever somebody asks.
    public override int newItemCount
    {
        get
        {
            UpdateNewItemCount();
            return base.newItemCount;
        }
    }

    public void TriggerGetAll() => isTriggerdGetAll = true;

    /// What a login brings may still have to be read.
    public override void Set(TQPlayer owner, IEnumerable<EntityMail>? records)
    {
        base.Set(owner, records);
        UpdateNewItemCount();
    }

    /// A mail that is gone on the server stays until a login, or until it is removed here.
    public override void Update(IEnumerable<EntityMail>? records)
    {
        base.Update(records);
        isTriggerdGetAll = false;
    }

    /// Those that want something of the player, whether they are new or not.
    public override void UpdateNewItemCount()
    {
        int count = 0;
        foreach (var mail in _list)
            if (mail is { requireConfirmed: true, isExpired: false }) count++;
        newItemCount = count;
    }

    /// ServerTimestamp: milliseconds since 1970, UTC.
    public void Receive(IEnumerable<long>? mailIds, long serverTimestamp)
    {
        foreach (long id in mailIds ?? []) Get(id)?.Receive(serverTimestamp);
    }

    public void Remove(IEnumerable<long>? mailIds)
    {
        foreach (long id in mailIds ?? [])
            if (Get(id) is { } mail) Remove(mail);
    }
}
