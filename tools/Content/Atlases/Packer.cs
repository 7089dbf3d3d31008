namespace Content;

/// Lays rectangles on a page, each where the skyline of those before is lowest.
sealed class Packer(int width, int height)
{
    /// Steps of the skyline from left to right: each reaches from its X to the next one's.
    readonly List<(int X, int Y)> line = [(0, 0), (width, height)];

    /// Rows in use.
    public int Used { get; private set; }

    /// Works best with the tallest first.
    public (int X, int Y)? Add(int wide, int high)
    {
        var (best, at) = ((X: 0, Y: int.MaxValue), -1);
        for (int i = 0; i < line.Count - 1 && line[i].X + wide <= width; i++)
        {
            int y = 0;
            for (int k = i; line[k].X < line[i].X + wide; k++) y = Math.Max(y, line[k].Y);
            if (y + high <= height && y < best.Y) (best, at) = ((line[i].X, y), i);
        }
        if (at < 0) return null;

        int right = best.X + wide, end = at, last = 0;
        while (line[end].X < right) last = line[end++].Y;
        line.RemoveRange(at, end - at);
        if (line[at].X > right) line.Insert(at, (right, last));
        line.Insert(at, (best.X, best.Y + high));
        Used = Math.Max(Used, best.Y + high);
        return best;
    }
}
