namespace Game.Tests.Lobby;

/// The hand that leads new players.
public sealed class HandTests : IDisposable
{
    readonly Screen screen = new();
    readonly UITutorialCursor hand;

    public HandTests()
    {
        var one = new SceneObject("hand");
        hand = one.Add<UITutorialCursor>(cursor =>
        {
            cursor.hand = new("hand", one);
            cursor.handNormal = new("up", cursor.hand);
            cursor.handPress = new("down", cursor.hand);
            cursor.tipPositionTarget = new("tip", one);
            cursor.emptyTileFocus = new SceneObject("focus", one).Add<ClipPlayer>();
            cursor.buttonFocus = new("frame", one);
        });
        screen.App.Frame(0.001);
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void ItPullsFromStartToEndAndBeginsAgain()
    {
        hand.ActionDrag(new(0, 0, 0), new(130, 0, 0));
        List<(bool, float)> seen = [];
        foreach (double seconds in (double[])[0.05, 0.7, 0.68, 0.12])
        {
            screen.App.Frame(seconds);
            seen.Add((hand.handPress.Active, MathF.Round(hand.Object.WorldPosition.X)));
        }
        Assert.Equal([(false, 0f), (true, 65f), (false, 130f), (false, 0f)], seen);
    }

    /// What lies on a place comes back for the next one.
    [Fact]
    public void AButtonIsFramed()
    {
        hand.ActionClick(new(200, 200, 0), UITutorialCursor.FocusStyle.CIRCLE, new(400, 100));
        Assert.Equal((true, false), (hand.buttonFocus!.Active, hand.emptyTileFocus.Object.Active));
        Assert.True(hand.buttonFocus.Box!.SizeDelta.X > 400);
        hand.ActionClick(new(200, 200, 0), UITutorialCursor.FocusStyle.CIRCLE);
        Assert.Equal((false, true), (hand.buttonFocus.Active, hand.emptyTileFocus.Object.Active));
    }

    [Fact]
    public void ItGlidesToWhatIsToBePressedInItsOwnBeat()
    {
        hand.Object.WorldPosition = new(100, 100, 0);
        hand.ActionClick(new(200, 200, 0), UITutorialCursor.FocusStyle.CIRCLE);
        screen.App.Frame(0.1);
        Assert.Equal((128f, true), (MathF.Round(hand.Object.WorldPosition.X), hand.emptyTileFocus.Object.Active));
        screen.Wait(1.15);
        hand.ActionClick(new(300, 300, 0), UITutorialCursor.FocusStyle.NONE);
        screen.App.Frame(0.01);
        Assert.Equal((true, false), (hand.handPress.Active, hand.emptyTileFocus.Object.Active));
        screen.Wait(0.3);
        Assert.Equal((false, 300f), (hand.handPress.Active, MathF.Round(hand.Object.WorldPosition.X)));
    }
}
