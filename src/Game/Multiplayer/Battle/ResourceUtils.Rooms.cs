/// What all members of a room have.
public static partial class ResourceUtils
{
    internal const string SharedPatient = "MultiplayPrefabs/Units/MultiplayUnitObject", SharedMonster = "MultiplayPrefabs/Units/MultiplayEnemyUnitObject";

    /// This client's own character.
    public static MultiPlayUnitObject? GetMultiplayUnitObject(Battle battle, int playerId, int unitTemplateId, MapNodeCoordinate coordinate) =>
        RelayClient.Instance!.Make(SharedPatient, battle.WorldOf(coordinate), isRooms: false,
            unitTemplateId, $"{coordinate.x}|{coordinate.y}|{coordinate.z}", playerId)?.Own<MultiPlayUnitObject>();

    public static MultiPlayEnemyUnitObject? GetMultiplayEnemyUnitObject(Battle battle, int playerId, int unitTemplateId, int locX, int locY, bool playSound) =>
        RelayClient.Instance!.Make(SharedMonster, battle.WorldOf(new(locX, locY)), isRooms: true,
            playerId, unitTemplateId, locX, locY, playSound)?.Own<MultiPlayEnemyUnitObject>();
}
