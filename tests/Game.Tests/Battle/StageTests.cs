using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

public class StageTests
{
    const string Ward = """
        name  Test
        p     3002 plant
        o     orb 7
        r     orbs 8

        #######
        #B.#.B#
        #x.#..#
        #D##hD#
        #M0~1A#
        #p2orS#
        #######

        route 4 0 2 1
        """;

    static MapText Read(string text) => MapText.Read(text, (line, what) => Assert.Fail($"{line}: {what}"));

    [Fact]
    public void AWrittenMapBecomesABoard()
    {
        using var app = new App();
        var exporter = StageMaker.Lay(Read(Ward), new("stage"));
        var stage = exporter.GetBoardMapDatas(-1);
        Assert.False(exporter.objectMap.Object.Active);
        var board = new RectMap(7, 7);
        var places = new Dictionary<CustomTileType, List<GameMapNode>>();
        board.MakeMap(stage, places, out var routes);

        Assert.Equal([(1, 5, 1), (5, 5, 2)], Places(CustomTileType.BED_LOCATION).Select(Tell).Order());
        Assert.Equal([(1, 3, 1), (5, 3, 2)], Places(CustomTileType.DOOR_LOCATION).Select(Tell));
        Assert.Equal((4, 3, -1), Tell(Assert.Single(Places(CustomTileType.INVISIBLE_TOWER_NODE))));
        Assert.Equal((1, 4, -1), Tell(Assert.Single(Places(CustomTileType.NONE_CONTROLABLE))));
        Assert.Equal([1, 1, 1], new[] { CustomTileType.MAINPLAYER_START_LOCATION, CustomTileType.START_LOCATION, CustomTileType.SPAWN_LOCATION }.Select(type => Places(type).Count));
        Assert.Equal([(2, 2), (2, 1), (4, 2)], Assert.Single(routes).Value.Select(node => (node.coordinate.x, node.coordinate.y)));
        Assert.Equal([("3002", 1), ("7", 3), ("8", 4)], new[] { stage.objectLocations, stage.fixedOrbLocations, stage.randomOrbLocations }
            .Select(Assert.Single).Select(entry => (entry.Key, entry.Value[0].x)));
        Assert.Equal([E_NODE_STATE.BLOCK, E_NODE_STATE.BLOCK_ONLY_WATER, E_NODE_STATE.BLOCK_ONLY_GROUND, E_NODE_STATE.BLOCK],
            new MapNodeCoordinate[] { new(0, 0), new(1, 3), new(3, 2), new(4, 3) }.Select(place => board.GetMapNode(place)!.originNodeState));

        List<GameMapNode> Places(CustomTileType type) => places[type];
        static (int, int, int) Tell(GameMapNode node) => (node.coordinate.x, node.coordinate.y, node.groupId);
    }

    [Fact]
    public void TheLastBlockMapCounts()
    {
        using var app = new App();
        var exporter = new SceneObject("stage").Add<TileMap2DExporter>();
        TileMap Map(string name) => new SceneObject(name).Add<TileMap>();
        (exporter.tileMap, exporter.objectMap, exporter.blockMaps) = (Map("Floor"), Map("Marks"), [Map("a"), Map("b")]);
        exporter.extraObjectMap = [Map("Others")];
        for (int x = -1; x < 3; x++) exporter.tileMap[x, -5] = new CustomRuleTile { tileType = CustomTileType.GROUND };
        exporter.blockMaps[0][0, -5] = exporter.blockMaps[0][1, -5] = new CustomRuleTile { tileType = CustomTileType.BLOCK };
        exporter.blockMaps[1][1, -5] = new CustomAnimatedTile { tileType = CustomTileType.WATER };
        exporter.blockMaps[1][2, -5] = new Tile();
        exporter.objectMap[0, -5] = new CustomRuleTile { tileType = CustomTileType.BED_LOCATION };
        exporter.extraObjectMap[0][0, -5] = new CustomRuleTile { tileType = CustomTileType.AI_MOVE_LOCATION, tag = "t", groupId = 6 };

        var stage = exporter.GetBoardMapDatas(0);
        Assert.Equal([CustomTileType.GROUND, CustomTileType.BLOCK, CustomTileType.WATER, CustomTileType.AIR], stage.tileDatas.Select(tile => tile.tileType));
        Assert.Equal((-1, -5, 0), stage.tileDatas[0].GetPosition());
        Assert.Equal(6, stage.tileDatas[1].groupId);
        Assert.Empty(stage.bedLocations);
        Assert.Equal("t", Assert.Single(stage.objectLocations).Key);
        Assert.Throws<ArgumentException>(() => new RectMap(5, 1).MakeMap(stage, [], out _));
    }

    [Fact]
    public void ExportedTilesCanBeReadBack()
    {
        using var scratch = new Scratch();
        using var app = scratch.Start();
        var exporter = StageMaker.Lay(Read(Ward), new("stage"));
        exporter.TileMapExport();
        string json = File.ReadAllText(scratch["data/ZPTest/Resources/MapJson/Floor.json"]);
        Assert.StartsWith("""{"tileDatas":[{"tileType":1,"x":0,"y":0,"z":0,"groupId":-1},""", json);

        var importer = new SceneObject("importer").Add<TileMap2DImporter>();
        (importer.defaultTileMap, importer.colliderTileMap) = (new SceneObject("a").Add<TileMap>(), new SceneObject("b").Add<TileMap>());
        importer.tileDictionary = new() { [CustomTileType.GROUND] = new CustomRuleTile(), [CustomTileType.WATER] = new CustomRuleTile() };
        importer.mapJson = json.Replace("""{"tileType":1,"x":3,"y":2""", """{"tileType":2,"x":3,"y":2""");
        importer.TileMapImport();
        Assert.Equal(new Cells(0, 0, 7, 7), importer.GetTilemap().Bounds);
        Assert.Equal(new Cells(3, 2, 1, 1), importer.colliderTileMap.Bounds);
    }
}
