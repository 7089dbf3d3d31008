using Morvale.Net;

namespace Game.Tests.Lobby;

public sealed class PriceButtonTests : LobbyStage
{
    const int SevenHearts = 7, ForAnAd = 8;

    readonly UICostButton button;
    readonly List<string> heard = [];

    public PriceButtonTests()
    {
        MVServerTimeManager.Instance.DeviceTime = static () => 1000;
        TQRootV2.Instance.constManager.Setup([new() { Key = "AD_REWARDED_VIEW_TERM_SEC", Value = "60" }]);
        CostDataManager.Instance.Fill(new() { costId = 1, slot = 1, costType = (int)TQCostType.Stamina, costTypeValue = -1, amount = 7 },
            new() { costId = 2, slot = 1, costType = (int)TQCostType.Ad, costTypeValue = 9, amount = 1 });
        ProductCostDataManager.Instance.Fill(new() { id = SevenHearts, costId = 1 }, new() { id = ForAnAd, costId = 2 });
        var cell = Open<UIShopProductSlot>("shop-slot");
        button = cell.costButton;
        button.Object.MoveUnder(cell.Object.Parent);
        button.Object.Box!.Hang(new(0.5f));
        button.onClick += active => heard.Add($"{active}");
    }

    [Fact]
    public void ItReadsAsWhatItCosts()
    {
        string Draw(TQCostType type, long amount, Func<string, string>? label = null)
        {
            button.Draw(type, amount, label);
            return button.Object.Active ? $"{button.costValue.Value}, icon {button.costIcon.Object.Active}" : "gone";
        }
        Assert.Equal("12000, icon True", Draw(TQCostType.Cash, 12000));
        Assert.Equal("COM_FREE, icon False", Draw(TQCostType.Cash, 0));
        Assert.Equal(", icon True", Draw(TQCostType.Ad, 1));
        Assert.Equal("gone", Draw(TQCostType.None, 5));
        Assert.Equal("Soon, icon False", Draw(TQCostType.None, 5, static _ => "Soon"));
    }

    [Theory]
    [InlineData(SevenHearts, 5, 2, "7\n(2/5)"), InlineData(SevenHearts, 1, 0, "7"), InlineData(ForAnAd, 3, 1, "1/3")]
    public void ALimitStandsBelowThePrice(int product, int limit, int bought, string expected)
    {
        TQRootV2.Instance.player.ShopProducts.Upsert(new() { paymentType = PaymentType.Cost, productId = product, limitCount = new() { limitCount = limit, currentCount = bought } });
        button.Draw(ProductCostDataManager.Instance.FindObject(product));
        Assert.Equal(expected, button.costValue.Value);
        button.Draw(ProductCostDataManager.Instance.FindObject(product), appendLimitCountLabel: false);
        Assert.Equal(product == ForAnAd ? "" : "7", button.costValue.Value);
    }

    [Fact]
    public void ItSeesToItThatThePlayerCanPay()
    {
        button.Draw(TQCostType.Stamina, 30);
        hub.Screen.Click(button.Object);
        button.Draw(TQCostType.Stamina, 31);
        Assert.Equal(button.colorRequiredLabel, button.costValue.Colour);
        hub.Screen.Click(button.Object);
        Assert.Equal(["True"], heard);
        Assert.Equal("API_ERR_NOT_ENOUGH_STAMINA", Said);

        button.active = false; // its owner decides, whatever the player has
        hub.Screen.Click(button.Object);
        Assert.Equal(["True", "False"], heard);
        TQRootV2.Instance.player.Stamina.Stamina.Refund(1);
        TQRootV2.Instance.player.TriggerChangedCost(TQCostType.Stamina);
        Assert.Equal(button.colorNormalLabel, button.costValue.Colour);
    }

    [Fact]
    public void AnAdvertisementWaitsForTheNext()
    {
        var seen = (Dictionary<int, double>)typeof(TQRootV2).GetField("rewardedAdViewRecentTimestampSec", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.GetValue(TQRootV2.Instance)!;
        seen[9] = 990;
        button.Draw(new TQCost(TQCostType.Ad, 9, 1), static _ => "watch");
        App.Frame(0.02);
        Assert.Equal("00:50", button.costValue.Value);
        hub.Screen.Click(button.Object);
        Assert.Empty(heard);
        seen[9] = 940;
        App.Frame(0.02);
        Assert.Equal("watch", button.costValue.Value);
        hub.Screen.Click(button.Object);
        Assert.Equal(["True"], heard);
    }

    /// Whoever has the pass sees that no advertisement comes.
    [Fact]
    public void APassSparesTheAdvertisement()
    {
        var player = TQRootV2.Instance.player;
        button.Draw(TQCostType.Ad, 1);
        Assert.Equal((true, false), (button.adComment!.Active, button.adSkipedTip!.Active));
        player.passInfos.Set(player, [new() { passType = PassType.SkipAd, startTime = 1 }]);
        button.Draw(TQCostType.Ad, 1);
        Assert.True(button.adSkipedTip.Active);
        button.Draw(TQCostType.Stamina, 1);
        Assert.False(button.adSkipedTip.Active);
    }

    /// Half a second is not long enough; a whole one repeats eight times, and its release is no click. A slow machine makes few frames in it.
    [Theory]
    [InlineData(0.5, 0, "True"), InlineData(1, 8, "stop"), InlineData(1, 8, "stop", 0.03)]
    public void ALongPressRepeats(double seconds, int times, string end, double late = 0)
    {
        int ticks = 0;
        button.Draw(TQCostType.Stamina, 1);
        button.longTouchDelegator = new() { onTick = count => { ticks = count; return false; }, onStopped = () => heard.Add("stop") };
        button.longTouchDelegator.Stop();
        heard.Clear();
        App.Pointer.Press(new(360, 640)); // the middle of the screen, where it stands
        for (double time = 0; time < seconds; time += 0.01 + late) App.Frame(0.01, late);
        App.Pointer.Release();
        App.Frame(0.01);
        Assert.InRange(ticks, times == 0 ? 0 : times - 2, times);
        Assert.Equal([end], heard);
    }
}
