/// Redraws a stage in another style, a few tiles a frame.
public class MapStyleReplacer : Component
{
    public MapStyleDictionary mapStyleDictinoary = [];

    /// Tiles of a slice: a frame redraws one of each.
    public int sliceCount = 100;

    public void ReplaceTiles(TileMap2DExporter exporter, MapStyle originMapStyle, MapStyle changeMapStyle, Action? onComplete)
    {
        if (originMapStyle != changeMapStyle) throw Todo.Battle(nameof(ReplaceTiles));
        onComplete?.Invoke();
    }
}
