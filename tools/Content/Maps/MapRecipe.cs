/*
 * Build empties the result folder, then checks each map and writes its text back unchanged, faulty
 * or not. Check parses the text and stops at parse faults; otherwise it runs the tile checks, and
 * StageCheck only if these found nothing and the map has an 'A'. The checks speak in tiles whose y
 * grows upwards, and At turns these into lines and columns.
 */
using System.Text.RegularExpressions;
using Engine;
using ZP.Game.Battle.Logic;

namespace Content;

/// Checks the maps, as far as no table is needed for it, and hands them over as they are.
public sealed partial class MapRecipe : Recipe
{
    public override string Name => "maps";

    /// <summary>
    /// An optional 'orb ' or 'orbs ', then digits that end at a space or at the end: '12', 'orb 7'
    /// and '12 left' match, '12a' does not.
    /// </summary>
    [GeneratedRegex(@"^(orbs? )?\d+( |$)")]
    private static partial Regex ObjectName();

    public override IEnumerable<string> Inputs(string content) => Directory.EnumerateFiles(Path.Combine(content, "maps"), "*.txt");

    public override void Build(string content, string results, Report report)
    {
        // Emptied first, so that a map deleted from the content does not stay in the results. The
        // folder must exist already.
        foreach (string old in Directory.GetFiles(results)) File.Delete(old);
        foreach (string file in Inputs(content))
        {
            string text = File.ReadAllText(file);
            Check(text, (line, what) => report.Add(file, line, what));
            File.WriteAllText(Path.Combine(results, Path.GetFileName(file)), text);
        }
    }

    public static void Check(string text, Action<int, string> fault)
    {
        // Raised by parsing and by At alike; it decides how far the checks go.
        int faults = 0;
        var map = MapText.Read(text, (line, what) =>
        {
            faults++;
            fault(line, what);
        });
        if (faults > 0) return;
        void At(int x, int y, string what)
        {
            faults++;
            fault(map.FirstLine + map.Height - 1 - y, $"column {x + 1}: {what}");
        }

        // A letter's meaning belongs to no single tile, so its fault is put at the map's first
        // row.
        foreach (var (letter, what) in map.Objects)
            if (!ObjectName().IsMatch(what)) At(0, map.Height - 1, $"'{letter}' stands for '{what}', not for a tower's id, 'orb ID' or 'orbs ID'");
        CheckWalls(map, At);
        CheckRooms(map, At);
        CheckWays(map, At);
        if (faults == 0 && IsForSeveral(map)) StageCheck.Check(map, At);
    }

    /// Pictures and runs have no other starts than the player's.
    static bool IsForSeveral(MapText map)
    {
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
                if (map[x, y] == 'A') return true;
        return false;
    }

    /// Doors are drawn for horizontal walls only, and beds stand with their head to a wall.
    static void CheckWalls(MapText map, Action<int, int, string> fault)
    {
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
            {
                char sign = map[x, y];
                bool isEdge = x == 0 || y == 0 || x == map.Width - 1 || y == map.Height - 1;
                if (isEdge && !MapText.IsWall(sign)) fault(x, y, "the map is open at its edge");
                if (sign == 'D' && !(MapText.IsWall(map[x - 1, y]) && MapText.IsWall(map[x + 1, y])))
                    fault(x, y, "the door needs a wall on its left and right");
                if (sign == 'B' && !MapText.IsWall(map[x, y + 1])) fault(x, y, "the bed needs a wall above it");
            }
    }

    /// Without going through doors, nobody gets from a ward's floor to the corridor's.
    static void CheckRooms(MapText map, Action<int, int, string> fault)
    {
        // Doors separate areas here as walls do, so two tiles share a number only if one can be
        // reached from the other without a door.
        int[,] areas = MapAreas.Fill(map, sign => !MapText.IsWall(sign) && sign != 'D');
        var kinds = new Dictionary<int, char>();
        // From the top row down, so the one fault reported is the first in reading order.
        for (int y = map.Height - 1; y >= 0; y--)
            for (int x = 0; x < map.Width; x++)
            {
                // What stands on 'x' and 'B' is ward floor, so both count as '.'.
                char floor = map[x, y] is 'x' or 'B' ? '.' : map[x, y];
                // The first floor met in an area sets its kind. If area 3 began with '.', a later
                // ',' in it is the fault.
                if (floor is not ('.' or ',') || kinds.TryAdd(areas[x, y], floor) || kinds[areas[x, y]] == floor) continue;
                fault(x, y, "ward and corridor meet without a door");
                kinds[areas[x, y]] = floor;
                return;
            }
    }

    /// From every start and every spawn there is a way to every bed.
    static void CheckWays(MapText map, Action<int, int, string> fault)
    {
        // Unlike in CheckRooms, doors are passable here.
        int[,] areas = MapAreas.Fill(map, sign => !MapText.IsWall(sign));
        var all = from y in Enumerable.Range(0, map.Height) from x in Enumerable.Range(0, map.Width) select (X: x, Y: y, Sign: map[x, y]);
        var starts = all.Where(tile => tile.Sign is 'M' or 'A' or 'S').ToList();
        if (starts.Count == 0) return;
        // The area with the most starts counts as the right one, so the stray is blamed: with five
        // starts in one area and one in another, only the one is reported.
        int main = starts.GroupBy(start => areas[start.X, start.Y]).MaxBy(group => group.Count())!.Key;
        foreach (var (x, y, sign) in all)
            if (sign is 'M' or 'A' or 'S' or 'B' && areas[x, y] != main)
                fault(x, y, sign == 'B' ? "no way leads to this bed" : "no way leads from here to the others");
    }
}
