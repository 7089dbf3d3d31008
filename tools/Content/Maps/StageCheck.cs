/*
 * The constructor lays the map out as a battle board, and MakeMap sorts its special nodes by type
 * into places. Check then looks at the size, the counts of places and each ward with its doors,
 * using the board's own path search for the ways. Map and board share coordinates, so signs are
 * read from the map and neighbours from the board. Nothing is returned: what is wrong goes to the
 * fault callback, as a tile and a message.
 */
using Engine;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Content;

/// Whether a battle can be played on a map, and is fair: looked up on the very board that the battle would build.
sealed class StageCheck
{
    /// <summary>
    /// The least size, not the exact one; larger maps pass.
    /// </summary>
    const int Width = 14, Height = 24, TopWalls = 3;

    /// Free tiles for each bed, and how many of them a turret needs near each door. In tiles, as is its range.
    const int Free = 14, FreeAtDoor = 6;
    /// <summary>
    /// Compared as a square, 17.64: a tile 4 across and 1 up (17) is within it, one 3 across and 3
    /// up (18) is not.
    /// </summary>
    const float Range = 4.2f;

    /// Steps from a spawn to a door, and how many of them the player sees from his bed.
    const int Way = 9, SeenWay = 4;

    /// What the screen shows beside the panels, in tiles.
    const int SeenWidth = 9, SeenHeight = 13;

    /// <summary>
    /// The least number of hidden tower places that touch a corridor.
    /// </summary>
    const int HiddenPlaces = 4;

    readonly MapText map;
    readonly Action<int, int, string> fault;
    readonly RectMap board;
    /// <summary>
    /// Filled by MakeMap. The checks index it directly, so each type they ask for needs an entry,
    /// even if its list is empty.
    /// </summary>
    readonly Dictionary<CustomTileType, List<GameMapNode>> places = [];

    StageCheck(MapText map, Action<int, int, string> fault)
    {
        (this.map, this.fault) = (map, fault);
        // Disposed when the constructor ends, while the board is used on by the checks.
        using var app = new App();
        board = new(map.Width, map.Height);
        board.MakeMap(StageMaker.Lay(map, new("stage")).GetBoardMapDatas(-1), places, out _);
        // Has to come before the checks, which search ways on this same board.
        foreach (var door in places[CustomTileType.DOOR_LOCATION]) door.SetOwner(1);
    }

    public static void Check(MapText map, Action<int, int, string> fault)
    {
        var check = new StageCheck(map, fault);
        check.CheckSize();
        check.CheckPlaces();
        // Beds with the same groupId make up one ward. A group has at least one bed, which
        // CheckWard relies on when it takes beds[0].
        foreach (var ward in check.places[CustomTileType.BED_LOCATION].GroupBy(bed => bed.groupId)) check.CheckWard([.. ward]);
    }

    void CheckSize()
    {
        int top = map.Height - 1;
        if (map.Width < Width || map.Height < Height) fault(0, top, $"a battle needs {Width} x {Height} tiles");
        // With a height of 24 these are the rows 23, 22 and 21.
        for (int y = top; y > top - TopWalls; y--)
            for (int x = 0; x < map.Width; x++)
                if (!MapText.IsWall(map[x, y])) fault(x, y, $"the upper {TopWalls} rows are walls, for the panel above them");
    }

    void CheckPlaces()
    {
        int top = map.Height - 1, beds = places[CustomTileType.BED_LOCATION].Count;
        // However many main player starts there are, they count as one player: 5 other starts and
        // 2 of these make 6 players, who need 6 beds.
        int players = places[CustomTileType.START_LOCATION].Count + Math.Min(1, places[CustomTileType.MAINPLAYER_START_LOCATION].Count);
        if (beds < players) fault(0, top, $"{players} players have {beds} beds");
        if (places[CustomTileType.SPAWN_LOCATION].Count == 0) fault(0, top, "there is no spawn");
        var hidden = places[CustomTileType.INVISIBLE_TOWER_NODE].Where(node => Around(node).Any(IsCorridor)).ToList();
        if (hidden.Count < HiddenPlaces) fault(0, top, $"{hidden.Count} hidden places at corridors, not {HiddenPlaces}");
    }

    void CheckWard(List<GameMapNode> beds)
    {
        var doors = places[CustomTileType.DOOR_LOCATION];
        var ward = new Dictionary<MapNodeCoordinate, GameMapNode>();
        // Fills ward with the room's nodes, beginning at the first bed; the other beds of the
        // group share the result.
        beds[0].GetRoomAreaNodes(board, doors, ward);
        // Only plain floor counts, not the tiles under beds or 'x'. Two beds need 28.
        var free = ward.Values.Where(node => map[node.coordinate.x, node.coordinate.y] == '.').ToList();
        if (free.Count < Free * beds.Count) Fault(beds[0], $"{free.Count} free tiles in the ward, not {Free * beds.Count}");
        // A door belongs to the ward if one of its neighbours lies in it.
        var own = doors.Where(door => Around(door).Any(node => ward.ContainsKey(node.coordinate))).ToList();
        if (own.Count == 0) Fault(beds[0], "the ward has no door");
        foreach (var door in own)
        {
            // The corridor tile before the door is the point that turret range is measured from,
            // so without one the door's other checks are left out.
            if (Around(door).FirstOrDefault(IsCorridor) is not { } before)
            {
                Fault(door, "the door leads to no corridor");
                continue;
            }
            int near = free.Count(node => MapNodeCoordinate.SqtDistance(node.coordinate, before.coordinate) <= Range * Range);
            if (near < FreeAtDoor) Fault(door, $"{near} free tiles within {Range} of the tile before the door, not {FreeAtDoor}");
            CheckWays(door, beds);
            // Only the doors before this one, so each pair is compared once: with three doors 0, 1
            // and 2 comparisons.
            foreach (var other in own.TakeWhile(one => one != door)) CheckShortcut(door, other, ward);
        }
    }

    void CheckWays(GameMapNode door, List<GameMapNode> beds)
    {
        // The fault is put at the door, so several starts cut off from it give equal faults, which
        // the command line prints once.
        foreach (var start in places[CustomTileType.START_LOCATION].Concat(places[CustomTileType.MAINPLAYER_START_LOCATION]))
            if (Walk(start, door) == null) Fault(door, "not everybody can get to this door");
        foreach (var spawn in places[CustomTileType.SPAWN_LOCATION])
        {
            if (Walk(spawn, door) is not { } way)
            {
                Fault(door, "monsters cannot get to this door");
                continue;
            }
            // A way lists nodes, one more than its steps: 10 nodes are 9 steps, just enough.
            if (way.Count - 1 < Way) Fault(door, $"{way.Count - 1} steps from a spawn, not {Way}");
            // The bed with the best view counts. IsSeen doubles distances to avoid halves: with
            // bed x 3 and door x 5, tile x 8 gives 8 and is seen, x 9 gives 10 and is not.
            int seen = beds.Max(bed => way.Count(node => IsSeen(node.coordinate, bed.coordinate, door.coordinate))) - 1;
            if (seen < SeenWay) Fault(door, $"{seen} tiles of the way to the door are on the screen, not {SeenWay}");
        }
    }

    /// Monsters would break through the ward where that is the nearer way.
    void CheckShortcut(GameMapNode door, GameMapNode other, Dictionary<MapNodeCoordinate, GameMapNode> ward)
    {
        // Both ways run between open neighbours of the two doors, on the ward's side or on the
        // other. No way counts as endlessly long, so a missing way around is a fault if there is
        // one inside; equal lengths pass.
        int Steps(bool inside) => Walk(Around(door).First(node => ward.ContainsKey(node.coordinate) == inside && IsOpen(node)),
            Around(other).First(node => ward.ContainsKey(node.coordinate) == inside && IsOpen(node)))?.Count ?? int.MaxValue;
        if (Steps(inside: false) > Steps(inside: true)) Fault(door, "the way through the ward is shorter than the one around it");
    }

    /// <summary>
    /// Null when the search finds no way, which callers take as 'cannot get there'.
    /// </summary>
    List<MapNode>? Walk(GameMapNode from, GameMapNode to) =>
        board.GetPath(from.nodeIndex, to.nodeIndex, E_NODE_STATE.MOVEABLE_GROUND) is { isSuccess: true } path ? path.pathNodes : null;

    IEnumerable<GameMapNode> Around(GameMapNode node) => node.linkedNodes.Select(link => board.GetMapNode<GameMapNode>(link)).OfType<GameMapNode>();

    /// <summary>
    /// Told by what it is not: an open tile with a start's or spawn's sign is corridor too, not
    /// only ','.
    /// </summary>
    bool IsCorridor(GameMapNode node) => IsOpen(node) && map[node.coordinate.x, node.coordinate.y] is not ('.' or 'x' or 'B');

    static bool IsOpen(GameMapNode node) => node.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, false);

    /// With the camera halfway between bed and door.
    static bool IsSeen(MapNodeCoordinate tile, MapNodeCoordinate bed, MapNodeCoordinate door) =>
        Math.Abs(2 * tile.x - bed.x - door.x) <= SeenWidth && Math.Abs(2 * tile.y - bed.y - door.y) <= SeenHeight;

    void Fault(GameMapNode node, string what) => fault(node.coordinate.x, node.coordinate.y, what);
}
