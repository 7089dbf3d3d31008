namespace Game.Tests;

public sealed class InventoryTests : IDisposable
{
    readonly HubStage stage = new();
    readonly TQPlayer player = TQRootV2.Instance.player;
    readonly UIInventoryPanel panel;

    /// Thing 1 can be seen, thing 2 is hidden from players.
    public InventoryTests()
    {
        ItemDataManager.Instance.Fill(new() { id = 70, locName = "BUTTONS", locExplain = "BUTTONS_EXP" }, new() { id = 71, isHidden = "Y" });
        InventoryDataManager.Instance.Fill(new() { id = 1, refItemId = 70 }, new() { id = 2, refItemId = 71 });
        player.Setup(new() { body = new() { publicId = "1", nickname = "Pip", currency = new() { freeCash = 1, pricedCash = 2, chip = 123456 }, stamina = new() { currentStamina = 4 }, inventory = [] } });
        player.Inventory.Update([new() { id = 2, count = 5 }, new() { id = 1, count = 9 }]);
        panel = stage.Screen.Show("inventory-panel").Get<UIInventoryPanel>();
    }

    public void Dispose() => stage.Dispose();

    string[] Shown => [.. panel.itemContainer.All<UIInventoryPanelItem>().Select(cell => cell.txtAmount.Value)];

    [Fact]
    public void ItShowsBalancesThenThingsAndClosesOnATouchBesideIt()
    {
        Assert.False(panel.Object.Active);
        panel.Show();
        Assert.Equal(["3", "4", "0", "0", "123.5K", "0", "9"], Shown);
        Assert.True(player.Inventory.Get(1)!.isNew); // until the panel closes
        stage.App.Frame(0.02);
        stage.App.Pointer.Press(new(2, 2));
        stage.App.Pointer.Release();
        stage.App.Frame(0.02);
        Assert.Equal((false, false), (panel.Object.Active, player.Inventory.hasNewItem));
        panel.Show();
        Assert.Equal(7, Shown.Length);
    }

    [Fact]
    public void ItFollowsWhatChangesInTheNextFrame()
    {
        panel.Show();
        player.Currency.Set(player, new() { chip = 5 });
        player.TriggerChangedCost(TQCostType.Chip);
        Assert.Equal("123.5K", Shown[4]);
        stage.App.Frame(0.02);
        Assert.Equal(["0", "4", "0", "0", "5", "0", "9"], Shown);
    }

    [Fact]
    public void ACellTellsWhatItIs()
    {
        panel.Show();
        stage.Screen.Wait(0.1);
        stage.Screen.Click(panel.itemContainer.All<UIInventoryPanelItem>()[^1].Object);
        stage.Screen.Wait(0.05);
        var tip = (TQTooltipPlain)TQTooltipManager.Instance.styles[0].clip;
        Assert.Equal((true, "BUTTONS", "BUTTONS_EXP"), (tip.Object.Active, tip.txtTitle.Value, tip.txtMessage.Value));
    }
}
