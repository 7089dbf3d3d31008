namespace Game.Tests.Lobby;

public sealed class CapsuleTests : ShopStage
{
    static readonly EntityItemActionResult[] won = [new() { itemId = ChipItem, amount = 60 }, new() { itemId = HiddenItem, amount = 1 }];

    public CapsuleTests()
    {
        Owner.ShopProducts.Upsert(Offer(Capsule));
        Owner.ShopProducts.Upsert(Offer(Golden));
        Sell(150, won);
    }

    static int BallsOf(RoulettePopup machine) => machine.ballParent.Children.Count(static ball => ball.Active);

    PopupCapsuleMachine Play()
    {
        var machine = Popups.OpenPopup<PopupCapsuleMachine>();
        machine.Show(markingViewedPopup: true);
        machine.OnConfirm();
        machine.OnConfirm();
        Until(() => machine.isPlaying);
        return machine;
    }

    [Fact]
    public void ThePrizeLeavesTheDrumAndFliesToTheCounter()
    {
        var machine = Play();
        Assert.Equal(("shop/purchase/cost", 3, 90), (Asked, BallsOf(machine), Owner.Currency.chip)); // the tickets are won, but not shown yet
        machine.OnClose();
        Assert.Contains(machine, Popups.popupItems);
        hub.Screen.Wait(machine.playDurationSec + 0.1);
        Assert.Equal((false, true, 2), (machine.isPlaying, machine.isLockClose, BallsOf(machine)));
        hub.Screen.Wait(6);
        Assert.Equal((false, 3, 150), (machine.isLockClose, BallsOf(machine), Owner.Currency.chip));
    }

    [Fact]
    public void WhoSkipsGetsEverythingAtOnce()
    {
        var machine = Play();
        machine.OnClickSkip();
        Assert.Equal((false, false), (machine.isPlaying, machine.isLockClose));
        hub.Screen.Wait(1);
        TQRewardGettingLayer.Instance.OnTouchBackground();
        hub.Screen.Wait(3);
        Assert.Equal(150, Owner.Currency.chip);
    }

    [Fact]
    public void ATouchSendsTheOpeningCapsuleAway()
    {
        var machine = Play();
        hub.Screen.Wait(machine.playDurationSec + 0.4);
        Assert.True(machine.isLockClose);
        hub.App.Pointer.Press(new(360, 640));
        hub.App.Pointer.Release();
        hub.Screen.Wait(0.1);
        Assert.Equal((false, 150), (machine.isLockClose, Owner.Currency.chip));
    }

    /// The wheel can be left at any time: while it asks, while it turns, while the capsule opens.
    [Theory]
    [InlineData(-1), InlineData(1), InlineData(4)]
    public void NothingIsLostByLeaving(double seconds)
    {
        var wheel = Popups.OpenPopup<PopupRouletteByProduct>();
        wheel.Show(markingViewedPopup: true);
        wheel.OnConfirm();
        if (seconds >= 0)
        {
            Until(() => wheel.isPlaying);
            hub.Screen.Wait(seconds);
        }
        wheel.OnClose();
        Until(() => Owner.Currency.chip != 100);
        hub.Screen.Wait(1);
        TQRewardGettingLayer.Instance.OnTouchBackground();
        hub.Screen.Wait(3);
        Assert.Equal(150, Owner.Currency.chip);
    }

    /// The server takes its time, and the player has closed the first machine.
    [Fact]
    public void AnotherMachineTurnsAfterALateAnswer()
    {
        for (int i = 0; i < 2; i++)
        {
            if (i > 0) Popups.popupItems[^1].OnClose();
            var machine = Popups.OpenPopup<PopupCapsuleMachine>();
            machine.Show(markingViewedPopup: false);
            machine.OnConfirm();
        }
        Until(() => Owner.Currency.chip != 100);
        var second = (PopupCapsuleMachine)Popups.popupItems[^1];
        second.OnConfirm();
        Until(() => second.isPlaying);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnoughGoldenCoinsTurnItToGold(bool isByKeys)
    {
        Owner.Inventory.Upsert(new() { id = 2, count = 7 });
        var machine = Popups.OpenPopup<PopupCapsuleMachine>();
        machine.Show(markingViewedPopup: false);
        Assert.Equal((PopupCapsuleMachine.Style.NORMAL, 3, true), (machine.currentStyle, machine.RemainCountForGold, machine.costLabelContainer.Active));
        Owner.Inventory.Upsert(new() { id = 2, count = 10 });
        machine.Show(markingViewedPopup: false);
        Assert.Equal((PopupCapsuleMachine.Style.GOLD, false), (machine.currentStyle, machine.costLabelContainer.Active));
        machine.OnConfirm();
        Until(() => machine.isPlaying);
        hub.Screen.Wait(machine.playDurationSec + 4);
        Assert.Equal((true, 90), (machine.gettingCover.Active, Owner.Currency.chip)); // it waits for a touch
        if (!isByKeys) hub.Screen.Click(machine.gettingCover);
        for (int i = 0; isByKeys && i < 2; i++)
        {
            hub.App.Keys.Tap(Key.Enter); // the first one chooses
            hub.Screen.Wait(0.2);
        }
        hub.Screen.Wait(3);
        Assert.Equal(150, Owner.Currency.chip);
    }

    [Fact]
    public void AnEmptyMachineSaysSo()
    {
        Owner.ShopProducts.Upsert(Offer(Capsule, limit: 3, bought: 3));
        var machine = Popups.OpenPopup<PopupCapsuleMachine>();
        machine.Show(markingViewedPopup: false);
        Assert.Equal((true, 0, "3"), (machine.soldOut.Active, BallsOf(machine), machine.playCounterMax.text));
        machine.OnConfirm();
        Assert.Equal(("NOT_ENOUGH_TRY_COUNT", ""), (Said, Asked));
    }

    [Fact]
    public void BallsStayInTheGlassHoweverItShakes()
    {
        var machine = Popups.OpenPopup<PopupCapsuleMachine>();
        machine.Show(markingViewedPopup: false);
        var drum = machine.ballParent.Get<CapsuleDrum>();
        for (int i = 0; i < 200; i++)
        {
            foreach (var ball in machine.ballParent.Children) ball.Get<UIRouletteBall>().Push(new(25000, i % 2 == 0 ? 25000 : -25000));
            App.Frame(0.02);
            Assert.All(machine.ballParent.Children, ball => Assert.InRange(new Vector2(ball.Position.X, ball.Position.Y).Length(), 0, drum.radius - drum.ballRadius + 1));
        }
    }
}
