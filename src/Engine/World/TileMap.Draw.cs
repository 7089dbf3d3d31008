namespace Engine;

/// Draws the cells that can be seen.
public sealed partial class TileMap
{
    /// Shade that walls throw on the floor below them, to their right and to their left: how far, in tiles, and how dark.
    static readonly (float Far, float Dark) below = (0.42f, 0.59f), right = (0.31f, 0.55f), left = (0.13f, 0.35f);
    static readonly Colour wallTop = Colour.FromHex("BEC4EB"), stain = Colour.FromHex("141735");

    [Saved] float stains;

    /// How dark the stains may be that break the repetition of a floor, from 0 to 1; 0.34 looks right.
    public float Stains { get => stains; set => stains = value; }

    protected internal override void Draw(Pen pen)
    {
        var seen = CellsIn(pen);
        var (tint, extra) = Ink(pen);
        for (int y = seen.Top - 1; y >= seen.Y; y--)
            for (int x = seen.X; x < seen.Right; x++)
            {
                if (this[x, y] is not { } tile) continue;
                if (tile.isWall) Shade(pen, x, y);
                if (tile.sprite is not { } sprite) continue;
                if (stains > 0 && !tile.isWall) DrawStained(pen, sprite, x, y, extra);
                else Draw(pen, sprite, x, y, colours == null ? tint : TintOf(pen, x, y), extra);
            }
    }

    /// The tops of walls, after the light was laid over the floor.
    internal void DrawTops(Pen pen)
    {
        var seen = CellsIn(pen);
        uint tint = wallTop.Pack();
        for (int y = seen.Top - 1; y >= seen.Y; y--)
            for (int x = seen.X; x < seen.Right; x++)
                if (this[x, y]?.top is { } top) Draw(pen, top, x, y, tint, 0);
    }

    static void Draw(Pen pen, Sprite sprite, int x, int y, uint tint, uint extra)
    {
        var patch = sprite.Whole;
        pen.Draw(sprite.Page, patch, x + 0.5f + patch.X, y + 0.5f + patch.Y, patch.Width, patch.Height, tint, extra);
    }

    /// In quarters, each corner as dark as the floor is stained there.
    void DrawStained(Pen pen, Sprite sprite, int x, int y, uint extra)
    {
        var patch = sprite.Whole;
        var own = pen.Tint * Colour * ColourOf(x, y);
        var corner = Vector2.Transform(new(x + 0.5f + patch.X, y + 0.5f + patch.Y), pen.Place);
        Vector2 along = Vector2.TransformNormal(new(patch.Width / 2, 0), pen.Place), up = Vector2.TransformNormal(new(0, patch.Height / 2), pen.Place);
        Span<Vertex> grid = stackalloc Vertex[9];
        for (int i = 0; i < 9; i++)
        {
            var (column, row) = (i % 3, i / 3);
            var place = corner + along * column + up * row;
            uint tint = (own * Colour.Mix(Colour.White, stain, Stain(2 * x + column, 2 * y + row))).Pack();
            grid[i] = new()
            {
                X = place.X, Y = place.Y, U = patch.U0 + (patch.U1 - patch.U0) * column / 2, V = patch.V1 + (patch.V0 - patch.V1) * row / 2,
                Tint = tint, Extra = extra
            };
        }
        pen.Batch.Use(pen.Atlases.Pages[sprite.Page]);
        for (int row = 0; row < 6; row += 3)
            for (int at = row; at < row + 2; at++) pen.Batch.Quad(grid[at + 3], grid[at + 4], grid[at + 1], grid[at]);
    }

    void Shade(Pen pen, int x, int y)
    {
        uint none = 0;
        if (!IsWall(x, y - 1))
        {
            uint dark = Soft.Night.Fade(below.Dark).Pack();
            Soft.Sheet(pen, new(x, y - below.Far, x + 1, y), dark, dark, none, none);
        }
        if (!IsWall(x + 1, y))
        {
            uint dark = Soft.Night.Fade(right.Dark).Pack();
            Soft.Sheet(pen, new(x + 1, y, x + 1 + right.Far, y + 1), dark, none, none, dark);
        }
        if (!IsWall(x - 1, y))
        {
            uint dark = Soft.Night.Fade(left.Dark).Pack();
            Soft.Sheet(pen, new(x - left.Far, y, x, y + 1), none, dark, dark, none);
        }
    }

    bool IsWall(int x, int y) => this[x, y] is { isWall: true };

    Colour ColourOf(int x, int y) => colours == null ? Colour.White : colours[At(x, y)];

    uint TintOf(Pen pen, int x, int y) => (pen.Tint * Colour * ColourOf(x, y)).Pack();

    /// Smooth noise over the corners of half cells, the same for all maps: mostly none, in places large spots.
    float Stain(int x, int y)
    {
        const float size = 3;
        float ax = x / size, ay = y / size;
        int ix = (int)MathF.Floor(ax), iy = (int)MathF.Floor(ay);
        float low = Mix(Chance.At(ix, iy), Chance.At(ix + 1, iy), ax - ix), high = Mix(Chance.At(ix, iy + 1), Chance.At(ix + 1, iy + 1), ax - ix);
        float strength = Mix(low, high, ay - iy);
        return strength * strength * stains;
        static float Mix(float from, float to, float part) => from + (to - from) * (part * part * (3 - 2 * part));
    }

    Cells CellsIn(Pen pen)
    {
        if (pen.Seen == Area.Endless || !Matrix3x2.Invert(pen.Place, out var back)) return Bounds;
        var area = pen.Seen.In(back);
        int x = (int)MathF.Floor(area.Left), y = (int)MathF.Floor(area.Bottom);
        return Bounds.Within(new(x - 1, y - 1, (int)MathF.Ceiling(area.Right) - x + 2, (int)MathF.Ceiling(area.Top) - y + 2));
    }
}
