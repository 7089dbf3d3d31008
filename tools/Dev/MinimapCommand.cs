using System.CommandLine;
using System.Globalization;
using Content;
using Engine;
using ZP.Game.Battle.Logic;

namespace Dev;

/// `./dev minimap room-normal`: a map from above, as a drawing for the art's minimap.svg.
static class MinimapCommand
{
    /// Units of the drawing's longer side.
    const float Side = 250;

    public static Command Make()
    {
        var map = new Argument<string?>("MAP") { Description = "without it, all are named", Arity = ArgumentArity.ZeroOrOne };
        var command = new Command("minimap", "draws a map from above, as paths for minimap.svg") { map };
        command.SetBuiltAction(line => Run(line.GetValue(map) ?? ""));
        return command;
    }

    static int Run(string map)
    {
        string file = Path.Combine(CheckCommand.Source, "maps", map + ".txt");
        if (!File.Exists(file))
        {
            var maps = Directory.EnumerateFiles(Path.GetDirectoryName(file)!, "*.txt").Select(Path.GetFileNameWithoutExtension).Order();
            Console.Error.WriteLine("./dev minimap MAP, one of " + string.Join(", ", maps));
            return 1;
        }
        string text = File.ReadAllText(file);
        var report = new Report();
        MapRecipe.Check(text, (line, what) => report.Add(file, line, what));
        foreach (var fault in report.Faults) Console.Error.WriteLine(fault);
        if (report.Faults.Count > 0) return 1;
        using var app = new App();
        Console.WriteLine(Draw(Paint(MapText.Read(text, static (_, _) => { }))));
        return 0;
    }

    /// The tiles are named by their colours.
    static TileMap Paint(MapText map)
    {
        var (stage, small) = (new SceneObject("stage"), new SceneObject("minimap").Add<TileMap>());
        StageMaker.Lay(map, stage);
        new SceneObject("maker").Add<MinimapMaker>(maker =>
        {
            (maker.mapObject, maker.miniMapObject) = (stage, small.Object);
            (maker.normalTile, maker.roomTile) = (new() { tag = "tile2" }, new() { tag = "teal2" });
            maker.doorTile = new() { tag = "wood3" };
            maker.shelterTile = new() { tag = "amber2" };
            maker.mikeTile = new() { tag = "rose2" };
        }).MakeMiniMap();
        return small;
    }

    /// One path for each colour, whose cells are joined along x.
    static string Draw(TileMap map)
    {
        var cells = map.Bounds;
        var paths = new SortedDictionary<string, string>(StringComparer.Ordinal);
        for (int y = cells.Top - 1; y >= cells.Y; y--)
            for (int x = cells.X, next; x < cells.Right; x = next)
            {
                next = x + 1;
                if (map[x, y] is not { } tile) continue;
                while (next < cells.Right && map[next, y] == tile) next++;
                paths[tile.tag] = paths.GetValueOrDefault(tile.tag) + $"M{x - cells.X} {cells.Top - 1 - y}h{next - x}v1h-{next - x}z";
            }
        float scale = Side / Math.Max(cells.Width, cells.Height);
        return string.Create(CultureInfo.InvariantCulture, $"<g transform=\"translate({-cells.Width * scale / 2:0.0} {-cells.Height * scale / 2:0.0}) scale({scale:0.00})\">")
            + string.Concat(paths.Select(path => $"<path d=\"{path.Value}\" fill=\"${path.Key}\"/>")) + "</g>";
    }
}
