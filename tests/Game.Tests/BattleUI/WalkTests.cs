using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// The way to bed, by the mouse alone.
public sealed class WalkTests : IDisposable
{
    readonly BattleBench bench = new(withScreens: true);
    readonly BattleUIManager root;
    readonly WorldCamera camera = new SceneObject("battle camera").Add<WorldCamera>();

    public WalkTests()
    {
        bench.Start(1);
        root = bench.App.Prefabs.Load("battle-screen").Clone().Get<BattleUIManager>();
        root.Initialization(bench.Battle, BattleMode.CAMPAIGN);
        TQCameraManager.Instance.battleCamera = camera.Object.Add<TQBaseCamera>();
        camera.Object.Position = bench.Battle.WorldOf(new(3, 3));
        Run(0.1);
    }

    public void Dispose() => bench.Dispose();

    UnitObject Patient => bench.Battle.MainPlayer!.mainPlayerObject!;

    /// Beds reach up to the wall behind them: their upper half is pressed as often.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AClickOnABedLeadsIntoIt(int above)
    {
        Click(new(1, 6 + above));
        Run(12);
        Assert.Equal(new MapNodeCoordinate(1, 6), bench.Battle.MainPlayer!.linkedBedObject?.Location);
    }

    [Fact]
    public void KeysTakeOver()
    {
        var start = Patient.Object.WorldPosition;
        Click(new(1, 6));
        Run(0.2);
        bench.App.Keys.HostDown(Key.D);
        Run(0.2);
        bench.App.Keys.HostUp(Key.D);
        Run(0.1);
        var place = Patient.Object.WorldPosition;
        Assert.NotEqual(start, place);
        Run(0.5);
        Assert.Equal(place, Patient.Object.WorldPosition);
    }

    /// The drawings are missing here.
    void Run(double seconds)
    {
        for (double t = 0; t < seconds; t += BattleBench.Frame)
        {
            bench.UI.Stick = root.GetJoysticVector();
            bench.App.Frame(BattleBench.Frame);
        }
        Assert.DoesNotContain(bench.Errors, error => !error.StartsWith("There is no sprite"));
    }

    void Click(MapNodeCoordinate at)
    {
        var world = bench.Battle.WorldOf(at);
        bench.App.Pointer.Press(camera.ToScreen(new(world.X, world.Y)));
        Run(0.1);
        bench.App.Pointer.Release();
        Run(0.1);
    }
}
