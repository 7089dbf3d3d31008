namespace TQ.Player;

/// The badges that the player owns.
public sealed class TQPlayerEmblems : TQPlayerSystem<TQPlayerEmblem, EntityEmblem, long>
{
    /// The one that the player wears.
    public TQPlayerEmblem? Current => _owner?.gears.GetEquippedList(GEAR_TYPE.EMBLEM).GetValueOrDefault(0) is { } gear ? Get(gear.gearId) : null;

    /// The best of the new ones, where it is better than what the player wears.
    public TQPlayerEmblem? GetRecommend()
    {
        TQPlayerEmblem? best = null;
        foreach (var emblem in _list)
            if (emblem.isNew && (best == null || emblem.info.recommendPoint > best.info.recommendPoint)) best = emblem;
        return best != null && Current is { } worn && worn.info.recommendPoint >= best.info.recommendPoint ? null : best;
    }

    /// The first of its kind.
    public TQPlayerEmblem? Find(int emblemId)
    {
        foreach (var emblem in _list)
            if (emblem.info.id == emblemId) return emblem;
        return null;
    }
}

public sealed class TQPlayerEmblem : TQPlayerSystemItem<EntityEmblem, long>
{
    public EmblemData info { get; private set; } = null!;

    /// Its own, not that of its kind.
    public long id => _original.id;

    public override void Set(EntityEmblem record)
    {
        base.Set(record);
        info = EmblemDataManager.Instance.FindObject(record.emblemId);
    }
}
