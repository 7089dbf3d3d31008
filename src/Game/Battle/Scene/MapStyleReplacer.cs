using Morvale.TQ;

/// Redraws a stage in another style, a few tiles a frame, so that loading stays smooth.
public class MapStyleReplacer : Component
{
    const int UsualSlice = 100;

    /// Cells that are searched for tiles, in each direction.
    const int Reach = 1000;

    public MapStyleDictionary mapStyleDictinoary = [];

    /// Tiles of a slice. A frame redraws one of each slice.
    public int sliceCount = UsualSlice;

    readonly List<MapReplaceWorker> workerManager = [];
    Step? coroutineWorker;

    public void ReplaceTiles(TileMap2DExporter exporter, MapStyle originMapStyle, MapStyle changeMapStyle, Action? onComplete)
    {
        sliceCount = TQRootV2.Instance.constManager.GetInt("CAMPAIGN_MAP_TILE_ONCE_DRAW_COUNT", 0) is > 0 and var count ? count : UsualSlice;
        coroutineWorker?.Stop();
        if (originMapStyle == changeMapStyle) onComplete?.Invoke();
        else coroutineWorker = Run(Replace(exporter, originMapStyle, changeMapStyle, onComplete));
    }

    Steps Replace(TileMap2DExporter exporter, MapStyle originMapStyle, MapStyle changeMapStyle, Action? onComplete)
    {
        var positions = Positions(exporter.tileMap);
        workerManager.Clear();
        for (int start = 0; start < positions.Length; start += sliceCount)
            workerManager.Add(new(exporter, mapStyleDictinoary, originMapStyle, changeMapStyle, positions, start, sliceCount));
        for (; workerManager.Count > 0; workerManager.RemoveAll(static worker => worker.IsFinished))
        {
            foreach (var worker in workerManager) worker.Update();
            yield return Wait.Frame;
        }
        onComplete?.Invoke();
    }

    /// The filled cells, x fastest. As long as the map has cells.
    static (int X, int Y)[] Positions(TileMap map)
    {
        var cells = map.Bounds.Within(new(-Reach, -Reach, 2 * Reach, 2 * Reach));
        var positions = new (int, int)[map.Bounds.Count];
        int count = 0;
        for (int y = cells.Y; y < cells.Top; y++)
            for (int x = cells.X; x < cells.Right; x++)
                if (map[x, y] != null) positions[count++] = (x, y);
        return positions;
    }
}

/// Redraws one slice.
public sealed class MapReplaceWorker(
    TileMap2DExporter exporter, MapStyleDictionary styles, MapStyle originMapStyle, MapStyle changeMapStyle, (int X, int Y)[] positions, int startIndex, int sliceCount)
{
    readonly MapStyleScriptableObject origin = styles[originMapStyle], change = styles[changeMapStyle];
    readonly int endIndex = startIndex + sliceCount;
    int next = startIndex;

    public bool IsFinished => next == endIndex || next >= positions.Length;

    public void Update()
    {
        if (IsFinished) return;
        var position = positions[next++];
        ReplaceTile(exporter.tileMap, origin, change, position);
        ReplaceTile(exporter.blockMaps[0], origin, change, position);
        ReplaceTile(exporter.blockMaps[1], origin, change, position);
    }

    /// What belongs to no part of its style stays.
    public static void ReplaceTile(TileMap tilemap, MapStyleScriptableObject origin, MapStyleScriptableObject change, (int X, int Y) position)
    {
        if (tilemap[position.X, position.Y] is { } tile && change[origin.RoleOf(tile)] is { } other) tilemap[position.X, position.Y] = other;
    }
}
