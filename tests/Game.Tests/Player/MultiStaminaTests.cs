/*
 * Checks the stamina for multiplay: when a change is announced, and how high the free part may
 * charge. It is the sum of a free and a priced part, and listeners on the player are told only if
 * that sum changes.
 */
namespace Game.Tests.Player;

public sealed class MultiStaminaTests : IDisposable
{
    readonly App app = new() { Logged = (_, _) => { } };

    public void Dispose() => app.Dispose();

    [Fact]
    public void ScreensHearOnlyOfAnotherSum()
    {
        var (player, heard) = (new TQPlayer(), new List<(TQCostType, string?)>());
        player.onChangedCost += (type, value) => heard.Add((type, value));
        player.multiStamina.Set(player, new() { freeStamina = 2, pricedStamina = 3 });
        // Null is ignored, and so the values of the first Set stay.
        player.multiStamina.Set(new(), null);
        // The parts swap but 3 + 2 is still 5, so nothing is announced although both new values
        // are kept.
        player.multiStamina.Update(new() { freeStamina = 3, pricedStamina = 2 });
        player.multiStamina.Update(null);
        Assert.Equal([(TQCostType.MultiStamina, null)], heard);
        Assert.Equal((3, 2, 5), (player.multiStamina.freeStamina, player.multiStamina.pricedStamina, player.multiStamina.stamina));
    }

    [Fact]
    public void APassGivesMoreOfItEveryDay()
    {
        // The limit is 5 without a pass and 5 + 3 = 8 with one.
        TQRootV2.Instance.constManager.Setup([new() { Key = "MULTI_STAMINA_CHARGE_MAX_AMT", Value = "5" }, new() { Key = "MULTIPASS_MULTI_STAMINA_CHARGE_EXTRA", Value = "3" }]);
        var player = new TQPlayer();
        player.multiStamina.Set(player, new());
        Assert.Equal(5, player.multiStamina.freeStaminaMax);
        // The limit is read anew after the pass arrives; the stamina itself is not set again.
        player.passInfos.Set(player, [new() { passType = PassType.MultiPass, startTime = 1 }]);
        Assert.Equal(8, player.multiStamina.freeStaminaMax);
    }
}
