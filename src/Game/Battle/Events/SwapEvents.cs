/// A tower that belongs to nobody goes to a side.
public class SwapTowerOwnerEvent(Battle owner, int towerObjectId, int playerId) : TQBattleEvent(owner, playerId, towerObjectId, 0)
{
    public override void Excute() => throw Todo.Battle(nameof(SwapTowerOwnerEvent));
}

/// A side's character takes a bed, and with it the room.
public sealed class SwapBedOwnerEvent(Battle owner, int bedObjectId, int playerId) : SwapTowerOwnerEvent(owner, bedObjectId, playerId)
{
    public override void Excute() => throw Todo.Battle(nameof(SwapBedOwnerEvent));
}

/// Doors go to whoever takes the room, also when somebody has them.
public sealed class SwapDoorOwnerEvent(Battle owner, int doorObjectId, int playerId) : SwapTowerOwnerEvent(owner, doorObjectId, playerId)
{
    public override void Excute() => throw Todo.Battle(nameof(SwapDoorOwnerEvent));
}

public sealed class MainPlayerInBedEvent(Battle owner, int bedObjectId, int characterObjectId, float delay) : TQBattleEvent(owner, bedObjectId, characterObjectId, delay)
{
    public override void Excute() => throw Todo.Battle(nameof(MainPlayerInBedEvent));
}

public sealed class OutBedEvent(Battle owner, int playerId) : TQBattleEvent(owner, playerId, playerId, 0)
{
    public override void Excute() => throw Todo.Battle(nameof(OutBedEvent));
}
