/*
 * Turns a stage's tiles into linked nodes and answers path queries on them. MakeMap has to run
 * first, since it fills both the node array and the lookup by coordinate. Path queries by
 * coordinate are translated to node indexes and handed to the path finder; until SetPathFinder has
 * run, queries by index return null.
 */
using ZP.Game.Battle.Logic.BoardMap;

namespace ZP.Game.Battle.Logic;

/// The battle board: a full rectangle of tiles.
public sealed partial class RectMap(int width, int height) : BaseMap(width, height)
{
    /// Positions in every node's list of links.
    public enum BridgeDirection { Top = 0, Right = 1, Buttom = 2, Left = 3 }

    static readonly CustomTileType[] specialTypes =
    [
        CustomTileType.DOOR_LOCATION, CustomTileType.BED_LOCATION, CustomTileType.MAINPLAYER_START_LOCATION, CustomTileType.START_LOCATION,
        CustomTileType.SPAWN_LOCATION, CustomTileType.AI_MOVE_LOCATION, CustomTileType.NONE_CONTROLABLE, CustomTileType.INVISIBLE_TOWER_NODE,
        CustomTileType.FIXED_BUFF_LOCATION, CustomTileType.RANDOM_BUFF_LOCATION, CustomTileType.ENEMY_TARGET_START_LOCATION,
        CustomTileType.ENEMY_TARGET_END_LOCATION,
    ];

    /// Builds all nodes. Lists the special ones by their type in the empty table, and the nodes of the monsters' routes.
    public void MakeMap(CampaignMapData boardMapData, Dictionary<CustomTileType, List<GameMapNode>> locationsDictionary, out Dictionary<int, List<GameMapNode>> enemyRootDatas)
    {
        // Links are worked out from the index alone, so a missing tile would shift the neighbours
        // of all that follow.
        if (boardMapData.tileDatas.Count != mapNodes.Length)
            throw new ArgumentException($"The stage has {boardMapData.tileDatas.Count} tiles, its board {mapWidth} x {mapHeight}: the floor must be complete");
        // Covers every mark that GetSpecialTileType can return, so the lookup below finds its
        // list. Types it never returns keep an empty one.
        foreach (var type in specialTypes) locationsDictionary.Add(type, []);
        for (int index = 0; index < mapNodes.Length; index++)
        {
            // The coordinate comes from the tile but the links from its position in the list, so
            // the tiles must lie x fastest or the two disagree.
            var tile = boardMapData.tileDatas[index];
            var node = new GameMapNode(-1, index, CustomTileTypeConverter.ConvertToNodeType(tile.tileType))
            {
                coordinate = new(tile.x, tile.y), groupId = tile.groupId, linkedNodes = LinksOf(index),
            };
            mapNodes[index] = node;
            var special = boardMapData.GetSpecialTileType(tile);
            if (special != CustomTileType.MAX_NORMAL_TILE) locationsDictionary[special].Add(node);
        }
        // A second pass, because a cost is the distance to a neighbour, and a node that is not
        // there yet would count as the highest float.
        foreach (var node in mapNodes)
        {
            mapNodeDictionary[node!.coordinate] = node;
            Calculator?.SetNodeCost(this, node);
        }
        // Last, as routes are looked up by coordinate. It throws when a start, relay point or end
        // is not on the board.
        enemyRootDatas = boardMapData.GetEnemyRoots(this);
    }

    public override void Dispose()
    {
        Array.Clear(mapNodes);
        mapNodeDictionary.Clear();
        pathFinder?.ClearPath();
    }

    public override void SetPathFinder() => pathFinder = new(this, new BaseDistanceCalculator());

    public override PathFindResult? GetPath(int startNode, int endNode, E_NODE_STATE moveType) =>
        pathFinder?.GetPath<GameMapNode>(startNode, endNode, moveType);

    public PathFindResult? GetPath(MapNodeCoordinate startNode, MapNodeCoordinate endNode, E_NODE_STATE moveType) =>
        GetPath(IndexOf(startNode), IndexOf(endNode), moveType);

    public override PathFindResult? GetShortPath(int startNode, int endNode, E_NODE_STATE moveType) =>
        pathFinder?.GetShortPath<GameMapNode>(startNode, endNode, moveType);

    public PathFindResult? GetShortPath(MapNodeCoordinate startNode, MapNodeCoordinate endNode, E_NODE_STATE moveType) =>
        GetShortPath(IndexOf(startNode), IndexOf(endNode), moveType);

    public override PathFindResult? GetIgnorePath(int startNode, int endNode, List<int> notIgnoreNodes, E_NODE_STATE moveType) =>
        pathFinder?.GetIgnorePath<GameMapNode>(startNode, endNode, notIgnoreNodes, moveType);

    public PathFindResult? GetIgnorePath(MapNodeCoordinate startNode, MapNodeCoordinate endNode, List<MapNodeCoordinate> notIgnoreNodes, E_NODE_STATE moveType) =>
        GetIgnorePath(IndexOf(startNode), IndexOf(endNode), notIgnoreNodes.ConvertAll(IndexOf), moveType);

    /// <summary>
    /// Null in gives null out, so GetRangeTiles can go on stepping from a place that was missing.
    /// </summary>
    public GameMapNode? GetDirectionNode(GameMapNode? parentNode, BridgeDirection bridgeDirection) =>
        parentNode == null ? null : GetMapNode<GameMapNode>(parentNode.linkedNodes[(int)bridgeDirection]);

    /// <summary>
    /// The place must be on the board: a missing key throws, even when there is no path finder to
    /// ask.
    /// </summary>
    int IndexOf(MapNodeCoordinate coordinate) => mapNodeDictionary[coordinate].nodeIndex;

    /// <summary>
    /// In the order of BridgeDirection, which GameMapNode.LINK_DIRECTION shares. The remainders
    /// keep a link from wrapping into the next row: on a board 4 wide and 3 high, index 7 gets 11,
    /// -1, 3 and 6.
    /// </summary>
    int[] LinksOf(int index)
    {
        int last = mapNodes.Length - 1;
        return
        [
            index + mapWidth <= last ? index + mapWidth : -1,
            (index + 1) % mapWidth != 0 ? index + 1 : -1,
            index - mapWidth >= 0 ? index - mapWidth : -1,
            index % mapWidth != 0 ? index - 1 : -1,
        ];
    }
}
