namespace Game.Tests.UI;

public sealed class CostIconTests : IDisposable
{
    readonly RewardStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ANewPlayerIsNotLedToTheShop()
    {
        var currency = stage.App.Prefabs.Load("icons-page").Clone(stage.Canvas).All<UICurrency>()[0];
        int pressed = 0;
        currency.onClick.Bind(new(new SceneObject("screen").Add<Listener>(one => one.heard = () => pressed++), typeof(Listener).GetMethod(nameof(Listener.Hear))!));
        currency.Draw();
        Assert.False(currency.iconRedirect.Active);
        stage.Screen.Click(currency.Object);
        Assert.Equal(0, pressed);

        stage.Player.currentCampaign.Update(new() { maxCampaignId = 1 });
        currency.Draw();
        Assert.True(currency.iconRedirect.Active);
        stage.Screen.Click(currency.Object);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void BalancesAreWrittenInFull()
    {
        stage.Player.Currency.Set(stage.Player, new() { freeCash = 1234000, pricedCash = 567 });
        var currency = stage.App.Prefabs.Load("icons-page").Clone(stage.Canvas).All<UICurrency>()[0];
        currency.SyncCostValue();
        Assert.Equal("1234567", currency.text);
    }

    /// What costs nothing that can be drawn takes no room, and is still remembered.
    [Fact]
    public void FreeThingsHaveNoIcon()
    {
        var icon = stage.App.Prefabs.Load("icons-page").Clone(stage.Canvas).All<UICostIcon>()[0];
        icon.Draw(TQCostType.Free, -1);
        Assert.Equal((false, TQCostType.Free), (icon.Object.Active, icon.costType));
        icon.Draw(TQCostType.PricedCash, -1);
        Assert.True(icon.Object.Active);
        var coloured = icon.Object.Get<Picture>().Sprite;
        icon.styleType = UICostIcon.StyleType.MONO;
        icon.Redraw();
        Assert.NotEqual(coloured, icon.Object.Get<Picture>().Sprite);
        icon.Draw(TQCostType.Inventory, 987);
        Assert.False(icon.Object.Active);
    }

    public sealed class Listener : Component
    {
        public Action? heard;
        public void Hear() => heard?.Invoke();
    }
}
