/*
 * Splits a written map into connected areas, where tiles touch only at their sides. Fill floods
 * whatever its caller counts as open; Wards runs it over everything but walls and doors, then
 * renumbers the result. Both arrays are indexed by x, then y.
 */
namespace ZP.Game.Battle.Logic;

/// Finds out how the tiles of a written map hang together.
public static class MapAreas
{
    static readonly (int X, int Y)[] sides = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    public static IEnumerable<(int X, int Y)> Around(int x, int y)
    {
        foreach (var (right, up) in sides) yield return (x + right, y + up);
    }

    /// Numbers the areas of open tiles from 1.
    public static int[,] Fill(MapText map, Func<char, bool> isOpen)
    {
        int[,] areas = new int[map.Width, map.Height];
        int count = 0;
        var open = new Stack<(int X, int Y)>();
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
            {
                if (areas[x, y] != 0 || !isOpen(map[x, y])) continue;
                areas[x, y] = ++count;
                open.Push((x, y));
                while (open.TryPop(out var tile))
                    foreach (var (nextX, nextY) in Around(tile.X, tile.Y))
                    {
                        // Around also yields places beyond the edge, so isOpen must refuse the
                        // sign found there: it is asked before the array is indexed.
                        if (!isOpen(map[nextX, nextY]) || areas[nextX, nextY] != 0) continue;
                        areas[nextX, nextY] = count;
                        open.Push((nextX, nextY));
                    }
            }
        return areas;
    }

    /// Numbers the wards from 1, in reading order. Walls, doors and corridors are 0.
    public static int[,] Wards(MapText map)
    {
        int[,] areas = Fill(map, sign => !MapText.IsWall(sign) && sign != 'D');
        var wards = new Dictionary<int, int>();
        // From the highest y down: if area 2 holds the topmost of these signs, it becomes ward 1.
        // An area with none of them gets no entry and ends as 0.
        for (int y = map.Height - 1; y >= 0; y--)
            for (int x = 0; x < map.Width; x++)
                if (map[x, y] is '.' or 'x' or 'B') wards.TryAdd(areas[x, y], wards.Count + 1);
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++) areas[x, y] = wards.GetValueOrDefault(areas[x, y]);
        return areas;
    }
}
