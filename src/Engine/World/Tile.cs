namespace Engine;

/// What lies in a cell of a tile map. Cells share it; a game adds what its rules need to know.
public class Tile : IShared
{
    /// Fills the cell, from its centre. Darkened by the light map.
    public Sprite? sprite;

    /// The top of a wall: light does not reach it, so it is drawn after the light, always equally bright.
    public Sprite? top;

    public string tag = "";
    public int groupId = -1;

    /// Stands up and shades the floor beside it.
    public bool isWall;

    /// Nobody walks through it.
    public bool blocks;
}

/// A rectangle of cells. Its corner may be negative.
public readonly record struct Cells(int X, int Y, int Width, int Height)
{
    public int Count => Width * Height;
    public int Right => X + Width;
    public int Top => Y + Height;

    public bool Contains(int x, int y) => x >= X && y >= Y && x < Right && y < Top;

    /// The smallest rectangle around both; an empty one counts for nothing.
    public Cells Around(in Cells other)
    {
        if (Count == 0) return other;
        if (other.Count == 0) return this;
        var (x, y) = (Math.Min(X, other.X), Math.Min(Y, other.Y));
        return new(x, y, Math.Max(Right, other.Right) - x, Math.Max(Top, other.Top) - y);
    }

    public Cells Within(in Cells other)
    {
        var (x, y) = (Math.Max(X, other.X), Math.Max(Y, other.Y));
        return new(x, y, Math.Max(0, Math.Min(Right, other.Right) - x), Math.Max(0, Math.Min(Top, other.Top) - y));
    }
}
