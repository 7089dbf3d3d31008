/// A bed: it pays whoever sleeps in it, and knows its room.
public sealed class BedAI : ResourceTowerAI
{
    /// The free tiles of the room; the second without those on which nobody builds.
    public Dictionary<MapNodeCoordinate, GameMapNode> totalRoomArea { get; } = [];
    public Dictionary<MapNodeCoordinate, GameMapNode> roomAreaNode { get; } = [];

    public List<TowerObject> doors { get; } = [];
    public List<TowerObject> inRoomTowers { get; } = [];

    /// Looks around once: what is built later is not part of it. Doors get to know their bed.
    public BedAI(Battle battle, TowerObject towerObject) : base(battle, towerObject)
    {
        List<GameMapNode> doorNodes = [], towerNodes = [];
        battle.battleMap!.GetMapNode<GameMapNode>(towerObject.Location)!.GetRoomAreaNodes(battle, totalRoomArea, doorNodes, towerNodes);
        roomAreaNode = battle.RemoveBlockedNode(totalRoomArea);
        foreach (var node in towerNodes) inRoomTowers.Add((TowerObject)battle.FindObject(node.tileOwner)!);
        foreach (var node in doorNodes)
        {
            var door = (TowerObject)battle.FindObject(node.tileOwner)!;
            doors.Add(door);
            if (door.towerAI is DoorAI known) known.SetBedObject(towerObject);
            else door.SetTowerAI(towerObject);
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        totalRoomArea.Clear();
        roomAreaNode.Clear();
        doors.Clear();
    }

    public override void Idle(float time)
    {
        if (passedTime >= actionDelay) (passedTime, towerState) = (0, UnitState.Action);
        else passedTime += time;
    }

    /// Shows what the side collected.
    public void SetObtainOrbs(BattlePlayer player)
    {
        var slots = towerObject.optionContainers;
        if (slots.Length == 0) return;
        for (int i = 0; i < player.obtainedOrbs.Count; i++) player.obtainedOrbs[i].SetViewInOptionContainer(slots[i % slots.Length]);
    }
}
