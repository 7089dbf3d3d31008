namespace TQ.ServerApis.Responses.Entities;

/// One that the player owns.
public sealed class EntityEmblem : TQPlayerSystemItemEntity<long>
{
    public long id;

    /// Its row.
    public int emblemId;

    public override long _key_ => id;
}

/// What the player wears in a slot. 0: nothing.
public sealed class EntityGear : TQPlayerSystemItemEntity<long>
{
    const int SlotsOfType = 1000;

    public GEAR_TYPE gearType;
    public int gearSlot;
    public long gearId;

    public override long _key_ => (int)gearType * SlotsOfType + gearSlot;
}
