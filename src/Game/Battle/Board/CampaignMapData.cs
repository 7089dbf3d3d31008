using ZP.Game.Battle.Logic.BoardMap;

namespace ZP.Game.Battle.Logic;

/// One tile of a stage, by its cell.
public class BoardMapTileData
{
    public CustomTileType tileType;
    public int x, y, z;
    public int groupId = -1;

    public BoardMapTileData() { }

    public BoardMapTileData(int x, int y, int z) => (this.x, this.y, this.z) = (x, y, z);

    public BoardMapTileData(CustomTileType tileType, int x, int y, int z) : this(x, y, z) => this.tileType = tileType;

    public (int x, int y, int z) GetPosition() => (x, y, z);
}

/// The tiles of a stage as the authoring tools keep them.
public class BoardMapData
{
    public List<BoardMapTileData> tileDatas = [];
}

/// The way of a kind of monster: relay points by their order.
public class RootData
{
    public BoardMapTileData? rootStart, rootEnd;
    public Dictionary<int, BoardMapTileData> root = [];
}

/// What a battle needs to know of its stage. The lists hold the same records as the tiles.
public class CampaignMapData
{
    /// One for each cell, x fastest.
    public List<BoardMapTileData> tileDatas = [];

    public List<BoardMapTileData> mainPlayerStartLocations = [], startLocations = [], bedLocations = [], doorLocations = [],
        spawnLocations = [], blockedLocations = [], invisibleTowerBuildLocations = [];

    /// By tag: the id of a tower or of a group of orbs.
    public Dictionary<string, List<BoardMapTileData>> objectLocations = [], fixedOrbLocations = [], randomOrbLocations = [];

    /// By the number of the route map.
    public Dictionary<int, RootData> enemyRootDatas = [];

    /// What the tile marks; MAX_NORMAL_TILE for nothing.
    public CustomTileType GetSpecialTileType(BoardMapTileData data) =>
        mainPlayerStartLocations.Contains(data) ? CustomTileType.MAINPLAYER_START_LOCATION
        : startLocations.Contains(data) ? CustomTileType.START_LOCATION
        : bedLocations.Contains(data) ? CustomTileType.BED_LOCATION
        : doorLocations.Contains(data) ? CustomTileType.DOOR_LOCATION
        : spawnLocations.Contains(data) ? CustomTileType.SPAWN_LOCATION
        : blockedLocations.Contains(data) ? CustomTileType.NONE_CONTROLABLE
        : invisibleTowerBuildLocations.Contains(data) ? CustomTileType.INVISIBLE_TOWER_NODE
        : CustomTileType.MAX_NORMAL_TILE;

    /// The nodes of each route: start, relay points in ascending order, end.
    public Dictionary<int, List<GameMapNode>> GetEnemyRoots(RectMap rectMap)
    {
        var routes = new Dictionary<int, List<GameMapNode>>();
        foreach (var (route, data) in enemyRootDatas)
            routes.Add(route,
            [
                Find(data.rootStart, route, "start"),
                .. data.root.OrderBy(relay => relay.Key).Select(relay => Find(relay.Value, route, "relay point")),
                Find(data.rootEnd, route, "end"),
            ]);
        return routes;

        GameMapNode Find(BoardMapTileData? tile, int route, string what) =>
            (tile == null ? null : rectMap.GetMapNode<GameMapNode>(new MapNodeCoordinate(tile.x, tile.y)))
            ?? throw new InvalidOperationException($"Route {route} has no {what} on the board");
    }
}
