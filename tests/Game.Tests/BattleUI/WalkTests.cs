using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// The way to bed, by the mouse alone.
public sealed class WalkTests : IDisposable
{
    const int Roommate = 2;

    static readonly MapNodeCoordinate bed = new(1, 6);

    readonly BattleBench bench = new(withScreens: true);
    readonly BattleUIManager root;
    readonly WorldCamera camera = new SceneObject("battle camera").Add<WorldCamera>();

    public WalkTests()
    {
        bench.Night.allyAITypes = [0];
        bench.Start(1, BenchRows.Patient);
        bench.Battle.Players[Roommate].mainPlayerObject!.unitAI!.SetUnitState(UnitState.None); // stands where he is until a test needs him
        root = bench.App.Prefabs.Load("battle-screen").Clone().Get<BattleUIManager>();
        root.Initialization(bench.Battle, BattleMode.CAMPAIGN);
        TQCameraManager.Instance.battleCamera = camera.Object.Add<TQBaseCamera>();
        camera.Object.Position = bench.Battle.WorldOf(new(3, 3));
        Run(0.1);
    }

    public void Dispose() => bench.Dispose();

    int Losses => bench.UI.Toasts.Count(static toast => toast == (ToastMessageType.CHARACTER_ACTION, "BED_TAKEN".GetML("")));

    UnitObject Patient => bench.Battle.MainPlayer!.mainPlayerObject!;

    /// Beds reach up to the wall behind them: their upper half is pressed as often.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AClickOnABedLeadsIntoIt(int above)
    {
        Click(new(1, 6 + above));
        Run(12);
        Assert.Equal(bed, bench.Battle.MainPlayer!.linkedBedObject?.Location);
    }

    /// He stops where he is and hears who was faster. Pressing that bed again says it again.
    [Fact]
    public void ABedThatARoommateGotFirstIsNoGoalAnyMore()
    {
        Click(bed);
        Run(0.2);
        GiveBedAway();
        var place = Patient.Object.WorldPosition;
        Run(1);
        Assert.Equal(place, Patient.Object.WorldPosition);
        Click(bed);
        Run(1);
        Assert.Equal((place, 2), (Patient.Object.WorldPosition, Losses));
    }

    /// His goal is gone, and he stands where somebody else lies: that is one loss.
    [Fact]
    public void WhoComesToABedAtTheSameMomentHearsOnceWhoWasFaster()
    {
        Click(bed);
        Stand(bed);
        Patient.Object.WorldPosition -= new Vector3(0, 0.3f, 0); // on its tile, and still on his way
        bench.Battle.SwapBedEvent(bench.Battle.battleMap!.GetMapNode<GameMapNode>(bed)!.tileOwner, Roommate);
        Run(1);
        Assert.Equal((new MapNodeCoordinate(2, 6), 1), (Patient.Location, Losses));
    }

    /// Nobody would see him behind the bed.
    [Fact]
    public void NobodyStandsOnABedInWhichSomebodyElseLies()
    {
        Stand(new(1, 5));
        GiveBedAway();
        bench.App.Keys.HostDown(Key.W);
        Run(1);
        bench.App.Keys.HostUp(Key.W);
        Run(0.1);
        Assert.Equal(new(1, 5), Patient.Location);
        Stand(bed); // two came at the same time
        Run(0.1);
        Assert.Equal((new MapNodeCoordinate(2, 6), bench.Battle.WorldOf(new(2, 6))), (Patient.Location, Patient.Object.WorldPosition));
    }

    [Fact]
    public void KeysTakeOver()
    {
        var start = Patient.Object.WorldPosition;
        Click(bed);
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

    /// He may stand in the corner behind it when a roommate takes it.
    [Fact]
    public void TheWayToTheNextBedLeadsRoundATakenOne()
    {
        Stand(new(2, 6));
        GiveBedAway();
        bench.Battle.MakeTowerObject(Roommate, BenchRows.Turret, new(2, 5), false); // a turret is no obstacle
        Click(new(5, 6));
        Run(8);
        Assert.Equal(new MapNodeCoordinate(5, 6), bench.Battle.MainPlayer!.linkedBedObject?.Location);
    }

    void GiveBedAway()
    {
        bench.Battle.SwapBedEvent(bench.Battle.battleMap!.GetMapNode<GameMapNode>(bed)!.tileOwner, Roommate);
        Run(0.1);
        bench.Battle.Players[Roommate].mainPlayerObject!.unitAI!.SetUnitState(UnitState.Sleep);
    }

    void Stand(MapNodeCoordinate at)
    {
        Patient.Object.WorldPosition = bench.Battle.WorldOf(at);
        Patient.SetLocation(at);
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
