/*
 * Drives a battle start button on a simulated screen and records its start, enter and cancel
 * events in one list. The constructor builds canvas and button and runs one frame before a test
 * may click. Tests then click, let time pass and compare the whole list, so order and repeats
 * count as well.
 */
namespace Game.Tests.Lobby;

public sealed class StartButtonTests : IDisposable
{
    readonly Screen screen = new();
    readonly UIBattleStartButton button;
    readonly List<string> events = [];

    public StartButtonTests()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var one = new SceneObject("button", canvas);
        one.MakeBox().Place(100, 100, 200, 100);
        one.Add<Picture>();
        one.Add<Button>();
        button = one.Add<UIBattleStartButton>();
        button.onStartPlay += () => events.Add("start");
        button.onEnterBattle += () => events.Add("enter");
        button.onStartCancel += () => events.Add("cancel");
        screen.App.Frame(0.01);
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void ItOpensOnceItsLineIsFull()
    {
        screen.Click(button.Object);
        screen.Click(button.Object);
        // The second click adds no second "start". Entering follows between 0.38 and 0.48 seconds
        // after the click.
        screen.Wait(0.38);
        Assert.Equal(["start"], events);
        screen.Wait(0.1);
        Assert.Equal(["start", "enter"], events);
        screen.Click(button.Object);
        // Init drops the entry the click had begun: a full second later there is still no second
        // "enter".
        button.Init();
        screen.Wait(1);
        Assert.Equal(["start", "enter", "start"], events);
    }

    [Fact]
    public void WhoTurnsBackDoesNotGoIn()
    {
        screen.Click(button.Object);
        screen.Wait(0.2);
        // Hiding the parent halfway ends the wait for good, and once shown again the button takes
        // a new click.
        button.Object.Parent!.Active = false;
        screen.Wait(1);
        button.Object.Parent.Active = true;
        screen.Click(button.Object);
        Assert.Equal(["start", "start"], events);
    }

    [Fact]
    public void AClosedOneOnlySaysSo()
    {
        button.active = false;
        screen.Click(button.Object);
        screen.Wait(1);
        Assert.Equal(["cancel"], events);
    }
}
