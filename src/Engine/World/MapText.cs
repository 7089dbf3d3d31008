using System.Globalization;

namespace Engine;

/// A map as it is written: a head, the grid with a sign for each tile, and routes and triggers below it.
///   # wall   ~ water   . ward   x ward without building   , corridor   B bed   D door   S spawn   M, A starts
///   h wall with a hidden place   digits: named places   letters of the head: objects   letters of the foot: trigger zones
public sealed class MapText
{
    const string Signs = "#~.x,BDSMAh0123456789";

    readonly List<string> rows = [];

    public string Name { get; private set; } = "";
    public int Style { get; private set; }

    /// The colour of its lamps, such as "9FE8FF"; empty where they are as everywhere.
    public string Lamps { get; private set; } = "";

    /// What stands where a letter is: "3002 plant", "orb 1".
    public Dictionary<char, string> Objects { get; } = [];

    /// What happens in the zone of a letter: "monsters 2001 x2 at 1", "win".
    public Dictionary<char, string> Triggers { get; } = [];

    /// Named places: start, relays, end; after the route's number.
    public List<int[]> Routes { get; } = [];

    public int Width { get; private set; }
    public int Height => rows.Count;

    /// The style in which the stage goes on from a second of the battle: "turn 300 at 165".
    public (int Style, int Second)? Turn { get; private set; }

    /// Line of the file in which the grid's upper row stands.
    public int FirstLine { get; private set; }

    /// The sign of a tile. The last row is y = 0; outside is wall.
    public char this[int x, int y] => x < 0 || y < 0 || x >= Width || y >= Height ? '#' : rows[Height - 1 - y][x];

    public static bool IsWall(char sign) => sign is '#' or '~' or 'h';

    /// Tells what is wrong with its line, and goes on.
    public static MapText Read(string text, Action<int, string> fault)
    {
        var map = new MapText();
        string[] lines = text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        int at = 0;
        for (; at < lines.Length && lines[at].Length > 0; at++) map.ReadHead(lines[at], what => fault(at + 1, what));
        if (map.Name == "") fault(1, "the head needs a name");
        map.FirstLine = ++at + 1;
        int first = at;
        for (; at < lines.Length && lines[at].Length > 0; at++) map.rows.Add(lines[at]);
        map.Width = map.rows.Count == 0 ? 0 : map.rows.Max(row => row.Length);
        if (map.Width == 0) fault(Math.Min(first + 1, lines.Length), "there is no grid");
        for (at++; at < lines.Length; at++) if (lines[at].Length > 0) map.ReadFoot(lines[at], what => fault(at + 1, what));
        map.CheckGrid(fault);
        return map;
    }

    void ReadHead(string line, Action<string> fault)
    {
        string[] words = line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length < 2) fault($"'{line}' tells nothing");
        else if (words[0] == "name") Name = words[1];
        else if (words[0] == "style" && int.TryParse(words[1], CultureInfo.InvariantCulture, out int style)) Style = style;
        else if (words[0] == "lamps" && words[1].Length == 6 && words[1].All(char.IsAsciiHexDigit)) Lamps = words[1];
        else if (words[0].Length != 1 || Signs.Contains(words[0][0])) fault($"'{words[0]}' is neither name, style, lamps nor a free letter");
        else if (!Objects.TryAdd(words[0][0], words[1])) fault($"'{words[0]}' is there twice");
    }

    void ReadFoot(string line, Action<string> fault)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words[0] == "route")
        {
            int[] numbers = words.Skip(1).Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : -1).ToArray();
            if (numbers.Length < 3 || numbers.Contains(-1)) fault("a route needs its number and at least two places");
            else Routes.Add(numbers);
            foreach (int place in numbers.Skip(1)) CheckPlace(place, fault);
        }
        else if (words[0] == "turn")
        {
            if (words is [_, var style, "at", var second] && int.TryParse(style, CultureInfo.InvariantCulture, out int to) && int.TryParse(second, CultureInfo.InvariantCulture, out int time)) Turn = (to, time);
            else fault("a turn needs a style and a second: turn 300 at 165");
        }
        else if (words.Length < 2 || words[0].Length != 1 || Signs.Contains(words[0][0]) || Objects.ContainsKey(words[0][0]))
            fault($"'{words[0]}' is neither route nor a free letter");
        else if (!Triggers.TryAdd(words[0][0], string.Join(' ', words.Skip(1)))) fault($"'{words[0]}' is there twice");
        else
            foreach (string place in words.SkipWhile(word => word != "at").Skip(1))
                CheckPlace(int.TryParse(place, CultureInfo.InvariantCulture, out int number) ? number : -1, fault);
    }

    void CheckPlace(int place, Action<string> fault)
    {
        if (place is < 0 or > 9 || !rows.Any(row => row.Contains((char)('0' + place)))) fault($"there is no such place in the grid: {place}");
    }

    void CheckGrid(Action<int, string> fault)
    {
        for (int i = 0; i < rows.Count; i++)
        {
            if (rows[i].Length != Width) fault(FirstLine + i, $"{rows[i].Length} tiles wide, others {Width}");
            for (int x = 0; x < rows[i].Length; x++)
                if (!Signs.Contains(rows[i][x]) && !Objects.ContainsKey(rows[i][x]) && !Triggers.ContainsKey(rows[i][x]))
                    fault(FirstLine + i, $"unknown sign '{rows[i][x]}' in column {x + 1}");
            rows[i] = rows[i].PadRight(Width, '#');
        }
        foreach (char letter in Objects.Keys.Concat(Triggers.Keys))
            if (!rows.Any(row => row.Contains(letter))) fault(1, $"'{letter}' is nowhere in the grid");
    }
}
