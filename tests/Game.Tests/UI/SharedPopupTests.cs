using ZP.Game.Common;

namespace Game.Tests;

public sealed class SharedPopupTests : IDisposable
{
    readonly HubStage stage = new();
    readonly List<string> told = [];

    static PopupManager Popups => PopupManager.Instance;

    public SharedPopupTests() => TQRootV2.Instance.player.Setup(new() { body = new() { publicId = "1", nickname = "Pip", currency = new() { chip = 30 } } });

    public void Dispose() => stage.Dispose();

    PopupPayCost Ask(long chips)
    {
        var popup = Popups.OpenPopup<PopupPayCost>().Show("Title", "Text", new(TQCostType.Chip, -1, chips), () => told.Add("paid"), () => told.Add("no"));
        stage.Screen.Wait(0.3);
        return popup;
    }

    /// What is paid for here can't be undone.
    [Fact]
    public void EnterPressedAgainAndAgainPaysNothing()
    {
        Ask(30);
        for (int i = 0; i < 3; i++)
        {
            stage.App.Keys.Tap(Key.Enter);
            stage.Screen.Wait(0.4);
        }
        Assert.Equal(["no"], told);
    }

    [Theory]
    [InlineData(30, "price", "paid", 0)]
    [InlineData(31, "price", "", 1)] // too dear
    [InlineData(30, "back", "no", 0)]
    [InlineData(30, "off", "", 1)]
    public void APriceIsAgreedToOnce(int chips, string way, string expected, int left)
    {
        var popup = Ask(chips);
        popup.costButton.active = way != "off";
        if (way == "back") Popups.CloseLastPopupForce();
        else stage.Screen.Click(popup.costButton.Object);
        Assert.Equal((expected, left), (string.Join(" ", told), Popups.popupItems.Count));
    }

    [Fact]
    public void RefundsHaveARowEach()
    {
        var popup = Ask(1).AddRefundInfo(new(TQCostType.Chip, -1, 0));
        Assert.False(popup.refundContainer.Active);
        popup.AddRefundInfo(new(TQCostType.Chip, -1, 5)).AddRefundInfo(new(TQCostType.PassiveStatPoint, -1, 100000));
        Assert.True(popup.refundContainer.Active);
        Assert.Equal(["5", "100K"], popup.refundViewContainer.All<UICostView>().Select(row => row.txtAmount.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANoticeTellsWhetherItsBoxWasTicked(bool ticked)
    {
        var popup = Popups.OpenPopup<PopupContentNotice>();
        popup.Show("COM67", [new("One", ["a", "b"]), new("", ["c"])], new() { label = "Never again", onClosed = on => told.Add($"{on}") });
        stage.Screen.Wait(0.3);
        Assert.Equal(["One", "a", "b", "c", "Never again"], popup.Object.All<Text>().Select(text => text.Value).Where(text => text is not ("COM67" or "COM37")));
        if (ticked) stage.Screen.Click(popup.toggle.Object);
        Popups.CloseLastPopup();
        Assert.Equal([$"{ticked}"], told);
        Popups.OpenPopup<PopupContentNotice>().Show("COM67", []);
        Assert.False(((PopupContentNotice)Popups.popupItems[0]).footer.Active);
        Popups.CloseLastPopup();
        Assert.Single(told);
    }
}
