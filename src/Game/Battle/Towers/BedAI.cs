/// A bed: it pays whoever sleeps in it, and knows its room.
public sealed class BedAI : ResourceTowerAI
{
    /// The free tiles of the room; the second without those on which nobody builds.
    public Dictionary<MapNodeCoordinate, GameMapNode> totalRoomArea { get; } = [];
    public Dictionary<MapNodeCoordinate, GameMapNode> roomAreaNode { get; } = [];

    public List<TowerObject> doors { get; } = [];
    public List<TowerObject> inRoomTowers { get; } = [];

    public BedAI(Battle battle, TowerObject towerObject) : base(battle, towerObject) => throw Todo.Battle(nameof(BedAI));

    /// Shows what the side collected.
    public void SetObtainOrbs(BattlePlayer player) => throw Todo.Battle(nameof(SetObtainOrbs));
}
