namespace Engine;

/// A grid of tiles, one world unit wide each. The object's place is the lower left corner of cell 0, 0.
public sealed partial class TileMap : Thing
{
    [Saved] Tile?[] tiles = [];
    [Saved] Colour[]? colours;
    [Saved] Cells bounds;

    public TileMap() => Layer = Layer.Floor;

    /// The rectangle that was ever filled, until Compress.
    public Cells Bounds => bounds;

    /// The same in the object's own units.
    public Area LocalBounds => new(Bounds.X, Bounds.Y, Bounds.Right, Bounds.Top);

    /// None outside the bounds. Setting a tile there widens them.
    public Tile? this[int x, int y]
    {
        get => Bounds.Contains(x, y) ? tiles[At(x, y)] : null;
        set
        {
            if (!Bounds.Contains(x, y))
            {
                if (value == null) return;
                Resize(Bounds.Around(new(x, y, 1, 1)));
            }
            tiles[At(x, y)] = value;
        }
    }

    /// Tints one cell; an alpha of 0 hides it.
    public void Paint(int x, int y, Colour colour)
    {
        if (!Bounds.Contains(x, y)) return;
        if (colours == null) Array.Fill(colours = new Colour[tiles.Length], Colour.White);
        colours[At(x, y)] = colour;
    }

    /// Copies the tiles of a range into an array, x fastest, and returns how many cells that are.
    public int Read(in Cells range, Span<Tile?> into)
    {
        int count = 0;
        for (int y = range.Y; y < range.Top; y++)
            for (int x = range.X; x < range.Right; x++) into[count++] = this[x, y];
        return count;
    }

    /// Shrinks the bounds to the cells that hold a tile.
    public void Compress()
    {
        var filled = new Cells();
        for (int y = Bounds.Y; y < Bounds.Top; y++)
            for (int x = Bounds.X; x < Bounds.Right; x++)
                if (this[x, y] != null) filled = filled.Around(new(x, y, 1, 1));
        if (filled != Bounds) Resize(filled);
    }

    public void Clear() => (bounds, tiles, colours) = (default, [], null);

    /// The centre of a cell in the world.
    public Vector2 ToWorld(int x, int y) => Vector2.Transform(new(x + 0.5f, y + 0.5f), Object.World);

    /// The cell that holds a place of the world.
    public (int X, int Y) ToCell(Vector2 world)
    {
        Matrix3x2.Invert(Object.World, out var back);
        var place = Vector2.Transform(world, back);
        return ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
    }

    int At(int x, int y) => (y - Bounds.Y) * Bounds.Width + x - Bounds.X;

    void Resize(Cells next)
    {
        var (before, old, tints) = (Bounds, tiles, colours);
        (bounds, tiles) = (next, new Tile?[next.Count]);
        if (tints != null) Array.Fill(colours = new Colour[next.Count], Colour.White);
        var kept = next.Within(before);
        for (int y = kept.Y; y < kept.Top; y++)
        {
            int from = (y - before.Y) * before.Width + kept.X - before.X;
            Array.Copy(old, from, tiles, At(kept.X, y), kept.Width);
            if (tints != null) Array.Copy(tints, from, colours!, At(kept.X, y), kept.Width);
        }
    }
}
