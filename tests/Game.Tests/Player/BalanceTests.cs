/*
 * Checks how the player's balances change with time, payments and server records, and which of
 * these changes are announced through onChangedCost. The clock is the field now, which the
 * constructor hands to the time manager, so a test moves time by adding to it. Announcements are
 * collected in heard as the cost type followed by its value. Set stands for the state at login and
 * Update for later records.
 */
using Morvale.Net;

namespace Game.Tests.Player;

public sealed class BalanceTests : IDisposable
{
    const int Minute = 60_000, Ticket = 5, Secret = 6;

    readonly App app = new();
    readonly TQPlayer player = new();
    readonly List<string> heard = [];

    /// Milliseconds.
    long now = 100 * Minute;

    public BalanceTests()
    {
        // The time manager counts in seconds while now and the stamina records are in
        // milliseconds, hence the division.
        MVServerTimeManager.Instance.DeviceTime = () => now / 1000.0;
        // Item 2 is hidden, and Secret refers to it, which is why it can never count as new below.
        ItemDataManager.Instance.Fill(new() { id = 1 }, new() { id = 2, isHidden = "Y" });
        InventoryDataManager.Instance.Fill(new() { id = Ticket, refItemId = 1 }, new() { id = Secret, refItemId = 2 });
        player.onChangedCost += (type, value) => heard.Add($"{type}{value}");
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Both constants are stored as text. Call it before the stamina is read, since cap and period
    /// come from here.
    /// </summary>
    static void Stamina(int cap, int minutes) => TQRootV2.Instance.constManager.Setup(
        [new() { Key = "STAMINA_CHARGE_MAX_AMT", Value = $"{cap}" }, new() { Key = "STAMINA_CHARGE_PER_MIN", Value = $"{minutes}" }]);

    /// A point every 5 minutes, up to 60.
    [Theory]
    [InlineData(10, 12, 0, 12, 180)]
    [InlineData(10, 0, 0, 10, 300)]
    [InlineData(10, 10, 0, 12, 300)]
    [InlineData(59, 20, 0, 60, -1)]
    [InlineData(75, 20, 0, 75, -1)]
    [InlineData(100, 20, -30, 70, -1)] // what flies to the counter does not make it grow
    [InlineData(50, 20, -30, 24, 300)]
    public void StaminaGrowsUpToItsCap(int recorded, int minutesAgo, int offset, long current, double remain)
    {
        // Whole periods are added and the rest is the wait: 10 points recorded 12 minutes ago give
        // 10 + 2 = 12, with 180 seconds left of the third period. From 59, four periods would give
        // 63, so it stops at 60 and the wait is -1. A record above the cap, such as 75, is kept.
        Stamina(60, 5);
        player.stamina.Set(player, new() { currentStamina = recorded, lastRecordedStaminaTime = now - minutesAgo * Minute });
        // The offset is added after growth and cap are worked out: 50 + 4 - 30 = 24, still with a
        // full 300 seconds to wait.
        player.stamina.Stamina.offset = offset;
        Assert.Equal((current, remain), (player.stamina.stamina, player.stamina.remainChargeSec));
    }

    [Fact]
    public void PayingDoesNotStopStaminaFromGrowing()
    {
        Stamina(60, 5);
        player.stamina.Set(player, new() { currentStamina = 10, lastRecordedStaminaTime = now - 12 * Minute });
        // Paying leaves the recorded time alone. After 12 minutes there are 12 points, 7 once
        // paid, and 3 minutes later the third period is full, which makes 8.
        player.stamina.Stamina.Use(5);
        now += 3 * Minute;
        Assert.Equal(8, player.stamina.stamina);
        Assert.Throws<NotSupportedException>(() => player.stamina.Stamina.Set(5));

        heard.Clear();
        // The server now confirms the 8 points already shown, so nothing is announced. The next
        // record differs by one and is.
        player.stamina.Update(new() { currentStamina = 8, lastRecordedStaminaTime = now });
        Assert.Empty(heard);
        player.stamina.Update(new() { currentStamina = 9, lastRecordedStaminaTime = now });
        Assert.Equal(["Stamina"], heard);
    }

    [Fact]
    public void WithoutAPeriodNothingGrows()
    {
        // A period of zero means no growth and no wait, even though the record below carries no
        // time and so counts as very old.
        Stamina(60, 0);
        player.stamina.Set(player, new() { currentStamina = 10 });
        Assert.Equal((10, -1), (player.stamina.stamina, player.stamina.remainChargeSec));
    }

    [Fact]
    public void ScreensHearOnlyOfWhatChanged()
    {
        player.currency.Set(player, new() { chip = 3 });
        Assert.Equal(["Chip"], heard);
        player.currency.Update(new() { chip = 3 });
        // An absent record is passed over and leaves the balances as they are.
        player.currency.Update(null);
        Assert.Single(heard);
        // Whoever hears of the first sees all of them.
        long seen = 0;
        // Cash is announced before PassiveStatPoint, yet the handler must already read 4 there. So
        // all values have to be stored before the first announcement goes out.
        player.onChangedCost += (type, _) => seen += type == TQCostType.Cash ? player.currency.passiveStatPoint : 0;
        player.currency.Update(new() { freeCash = 1, pricedCash = 2, chip = 3, passiveStatPoint = 4 });
        Assert.Equal(["Chip", "Cash", "PricedCash", "PassiveStatPoint"], heard);
        Assert.Equal((4, 3), (seen, player.currency.cash));

        heard.Clear();
        player.challengeStamina.Set(player, new() { freeStamina = 4, pricedStamina = 1 });
        // Free and priced parts are announced by their sum: 4 + 1 and 3 + 2 are both 5 and stay
        // silent, while 3 + 3 is heard.
        player.challengeStamina.Update(new() { freeStamina = 3, pricedStamina = 2 });
        player.challengeStamina.Update(new() { freeStamina = 3, pricedStamina = 3 });
        Assert.Equal(["ChallengeStamina", "ChallengeStamina"], heard);
    }

    [Fact]
    public void MoreOfAThingIsNewAgain()
    {
        long seen = 0;
        player.onChangedCost += (_, _) => seen = player.inventory.GetCount(Ticket);
        player.inventory.Set(player, [new() { id = Ticket, count = 3 }]);
        Assert.Equal((3, 0, false), (player.inventory.GetCount(Ticket), player.inventory.GetCount(99), player.inventory.hasNewItem));

        player.inventory.Get(Ticket)!.count -= 2; // paid here, which the server has not told yet
        // The comparison is with the 3 the server last told, not with the 1 left after paying.
        // Otherwise this record would look like two new tickets.
        player.inventory.Update([new() { id = Ticket, count = 3 }]);
        Assert.Equal((3, false), (player.inventory.GetCount(Ticket), player.inventory.hasNewItem));
        player.inventory.Update([new() { id = Ticket, count = 5 }]);
        Assert.Equal((5, true), (seen, player.inventory.hasNewItem));
        // The drop from 5 to 3 also takes the mark off the ticket.
        player.inventory.Update([new() { id = Ticket, count = 3 }, new() { id = Secret, count = 1 }]);
        Assert.False(player.inventory.hasNewItem); // a hidden thing never is
        player.inventory.Update([new() { id = Secret, count = 2 }]);
        Assert.Equal((false, 1), (player.inventory.hasNewItem, player.inventory.Get(Ticket)!.itemInfo!.id));
        // The number is the inventory id, not the count. The one Inventory5 belongs to the rise to
        // 5, so neither the payment nor the later drop was announced.
        Assert.Equal(["Inventory5", "Inventory6"], heard);
    }
}
