using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// Taps and drags on the board, through the whole interface. The board lies between the top bar and the menus.
public sealed class BoardTouchTests : IDisposable
{
    readonly MenuStage stage = new();
    readonly WorldCamera camera = new SceneObject("battle camera").Add<WorldCamera>();

    public BoardTouchTests()
    {
        TQCameraManager.Instance.battleCamera = camera.Object.Add<TQBaseCamera>();
        camera.Object.Position = stage.Battle.WorldOf(new(4, 1));
        stage.Battle.mainPlayerSelectTile = new();
        stage.Run();
    }

    public void Dispose() => stage.Dispose();

    Pointer Pointer => stage.Bench.App.Pointer;

    (MapNodeCoordinate? Tile, MainProcessUIType Menu) Open => (stage.Menus.SelectedNode?.coordinate, stage.Menus.GetActiveUI());

    bool IsMarked(MapNodeCoordinate at) => stage.Battle.uiTilemap[at.x, at.y] == stage.Battle.mainPlayerSelectTile;

    [Fact]
    public void EachTileOfTheWardOpensItsMenu()
    {
        MapNodeCoordinate free = new(2, 5), before = free;
        var (turret, last) = (stage.Build(BenchRows.Turret, 3, 5), stage.Build(BenchRows.Pharmacy, 3, 4));
        foreach (var (at, menu) in new[]
        {
            (free, MainProcessUIType.Build), (turret.Location, MainProcessUIType.Upgrade), (last.Location, MainProcessUIType.Remove),
            (stage.Door.Location, MainProcessUIType.Upgrade), (stage.Side.linkedBedObject!.Location, MainProcessUIType.Upgrade)
        })
        {
            Tap(at);
            Assert.Equal((at, menu), Open);
            Assert.Equal((true, at == before), (IsMarked(at), IsMarked(before)));
            before = at;
        }
    }

    /// The corridor, the neighbours' ward, and a tower that has just been broken.
    [Fact]
    public void ATapOnNothingClosesTheMenu()
    {
        var turret = stage.Build(BenchRows.Turret, 3, 5);
        foreach (var (x, y) in new[] { (2, 1), (6, 5), (3, 5) })
        {
            Tap(new(2, 5));
            Assert.Equal(MainProcessUIType.Build, Open.Menu);
            if (turret.Location.Equals(new MapNodeCoordinate(x, y))) turret.ReduceHP(0, turret.NowHP);
            Tap(new(x, y));
            Assert.Equal((null, MainProcessUIType.None), Open);
        }
    }

    /// A gadget there would neither stop anybody nor be reached.
    [Fact]
    public void NothingIsBuiltWhereADoorFell()
    {
        var place = stage.Door.Location;
        stage.Battle.DamageEvent(new(-1, stage.Door.GetObjectID(), stage.Bench.Enemy, stage.Door.NowHP * 10, 1, 0, 0, false, false), 0, DamageOption.None, true);
        stage.Run();
        Tap(place);
        Assert.Equal((null, MainProcessUIType.None), Open);
    }

    /// The menu would hide its own tile. Who leaves meanwhile finds the next board where it belongs.
    [Fact]
    public void ThePictureRisesOnlyAsLongAsItsMenuIsThere()
    {
        camera.Object.Position = stage.Battle.WorldOf(new(4, 9));
        stage.Menus.Select(stage.Node(2, 5));
        stage.Run();
        Assert.True(camera.Covered > 0);
        stage.Root.Object.Destroy();
        Assert.Equal(0, camera.Covered);
    }

    [Theory]
    [InlineData(2, MainProcessUIType.Build)]
    [InlineData(3, MainProcessUIType.None)]
    public void WhoMovesFarDragsTheBoard(int steps, MainProcessUIType opened)
    {
        var start = Press(new(2, 5));
        for (int i = 1; i <= steps; i++)
        {
            Pointer.Move(start + new Vector2(6 * i, 0));
            stage.Run();
        }
        Pointer.Release();
        stage.Run();
        Assert.Equal(opened, Open.Menu);
    }

    [Fact]
    public void NothingOpensOnceTheBattleTakesNoInput()
    {
        stage.Side.playerSkillHolder!.InsertPlayerSkill(new() { id = "repair", skillType = InGameSkillType.Repair, effectTick = 1 });
        stage.Menus.InsertSkill(stage.Battle);
        var skill = Assert.Single(stage.Menus.skillButtonList);
        stage.Root.ChangeBattleUI();
        Assert.True(skill.Object.Active);
        stage.Root.BlockInput();
        Tap(new(2, 5));
        Assert.Equal((null, MainProcessUIType.None), Open);
        // Whoever won a run is put to bed afterwards.
        stage.Root.ChangeBattleUI();
        Assert.False(skill.Object.Active);
    }

    /// From tile to tile, into the menu that opens, and back to the board.
    [Fact]
    public void AWardIsBuiltByKeysAlone()
    {
        var (focus, row) = (stage.Bench.App.Focus, TowerDataManager.Instance.FindObject(BenchRows.Turret));
        (row.menuGroup, row.maxbuildcount) = (TOWER_MENU_GROUP.BASIC, 2);
        Hit(Key.Tab);
        var board = focus.At?.Own<BoardKeys>();
        Assert.NotNull(board);
        Hit(Key.Enter);
        Assert.Equal(MainProcessUIType.Build, Open.Menu);
        var first = Open.Tile;
        Assert.True(focus.At?.Own<UIBattleCostButton>() != null, focus.At?.Path);
        int towers = stage.Side.towerManager.battleObjects.Count;
        Hit(Key.Enter);
        Assert.Equal((MainProcessUIType.None, towers + 1, board), (Open.Menu, stage.Side.towerManager.battleObjects.Count, focus.At?.Own<BoardKeys>()));
        Hit(Key.Down);
        Hit(Key.Enter);
        Assert.Equal(first!.Value.y - 1, Open.Tile?.y);
        Assert.True(stage.Root.OnBackKey());
        stage.Run();
        Assert.Equal(board, focus.At?.Own<BoardKeys>());
    }

    void Hit(Key key)
    {
        stage.Bench.App.Keys.Tap(key);
        for (int i = 0; i < 6; i++) stage.Run();
    }

    /// Returns where, in units of the interface.
    Vector2 Press(MapNodeCoordinate at)
    {
        var world = stage.Battle.WorldOf(at);
        var place = camera.ToScreen(new(world.X, world.Y));
        Pointer.Press(place);
        stage.Run();
        return place;
    }

    void Tap(MapNodeCoordinate at)
    {
        Press(at);
        Pointer.Release();
        stage.Run();
    }
}
