/*
 * Checks what the lobby keeps for the player until he is back there: rewards that wait to be
 * shown, flags for screens, and a maintenance notice. Rewards are queued with
 * `AddRewardedResponses` and reach the counters only through `ApplyRewarded`, which returns the
 * items to show and empties the queue. Later answers of the server may arrive in between, and the
 * tests pin down which amounts count then.
 */
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Player;

public sealed class LobbyEventTests : IDisposable
{
    readonly App app = new();
    readonly TQPlayer player = new();
    readonly TQPlayerMainSceneEvent lobby;

    public LobbyEventTests() => lobby = player.mainSceneEvent;

    public void Dispose() => app.Dispose();

    /// <summary>
    /// `chips` is the player's new total, not a gain: totals of 5 and then 12 leave him with 12.
    /// </summary>
    static RewardedBodyBase Reward(long chips, params (int Id, long Amount)[] items) => new()
    {
        effectToPlayer = new() { currency = new() { chip = chips } }, itemDetails = [.. items.Select(item => new EntityItemActionResult { itemId = item.Id, amount = item.Amount })]
    };

    /// <summary>
    /// Merged, the 5 and 7 of item 1 become 12 in the place of the first.
    /// </summary>
    [Theory]
    [InlineData(false, "1:5 2:1 1:7")]
    [InlineData(true, "1:12 2:1")]
    public void RewardsWaitForTheLobby(bool merge, string shown)
    {
        player.currency.Set(player, new());
        lobby.AddRewardedResponses(Reward(5, (1, 5), (2, 1)));
        lobby.AddRewardedResponses(Reward(12, (1, 7)));
        // An answer without any content must pass through the queue without adding an item.
        lobby.AddRewardedResponses(new());
        Assert.Equal((0, true), (player.currency.chip, lobby.HasRewardedResponses));
        Assert.Equal(shown, string.Join(" ", lobby.ApplyRewarded(player, merge).Select(item => $"{item.itemId}:{item.amount}")));
        Assert.Equal((12, false), (player.currency.chip, lobby.HasRewardedResponses));
    }

    /// Its answer came late, and he has bought something since: what is older must not bring the price back, nor be counted before it is shown.
    [Fact]
    public void WhatANightBroughtIsNotUndoneByALaterAnswer()
    {
        // The item type tells that 40 of item 1 are 40 chips, which the counter has to hold back.
        ItemDataManager.Instance.Fill(new TQ.DataAsset.RawData.ItemJsonData { id = 1, itemType = (int)ITEM_TYPE.CHIP, isHidden = "N" });
        player.currency.Set(player, new() { chip = 100 });
        lobby.AddRewardedResponses(Reward(140, (1, 40)));
        // The purchase came after the gift: 140 - 60 = 80 is the true total. The counter shows 80
        // - 40 = 40 while the gift waits, though he owns 80.
        new ResponsePurchaseCost { body = { effectToPlayer = new() { currency = new() { chip = 80 } } } }.Apply(player);
        Assert.Equal((40, 80, true), (player.currency.chip, player.GetOwned(TQCostType.Chip, -1), lobby.HasRewardedResponses));
        Assert.Equal(40, Assert.Single(lobby.ApplyRewarded(player, merge: false)).amount);
        // The counter ends at the newer 80, not at the 140 of the older answer.
        Assert.Equal((80, false), (player.currency.chip, lobby.HasRewardedResponses));
    }

    /// <summary>
    /// `most` is the size at which a pile is split, and 0 means no split. Item 1 has 20 + 5 = 25,
    /// shown as 10, 10 and 5. With a size of 1 the splitting stops after seventeen piles and the
    /// last takes the remaining 8. Item 3 has no amount and is left out, and the tagged 3 stay
    /// apart from the untagged ones.
    /// </summary>
    [Theory]
    [InlineData(10, "1:10 1:10 1:5 2:10 1:3")]
    [InlineData(0, "1:25 2:10 1:3")]
    [InlineData(1, "1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:1 1:8 2:1 2:1 2:1 2:1 2:1 2:1 2:1 2:1 2:1 2:1 1:1 1:1 1:1")]
    public void EqualItemsAreShownAsOne(long most, string shown)
    {
        List<EntityItemActionResult> items =
        [
            new() { itemId = 1, amount = 20 }, new() { itemId = 2, amount = 10 }, new() { itemId = 3 }, new() { itemId = 1, amount = 3, itemTag = ItemTag.Login },
            new() { itemId = 1, amount = 5 }
        ];
        Assert.Equal(shown, string.Join(" ", TQDataUtils.Merge(items, most).Select(item => $"{item.itemId}:{item.amount}")));
        // Merging must not write into the items it was given, and null gives an empty list.
        Assert.Equal((20, 0), (items[0].amount, TQDataUtils.Merge(null, most).Count));
    }

    [Fact]
    public void ANewDayShowsEverythingOnceMore()
    {
        lobby.isFirstMainScene = false;
        lobby.isViewedLoginPopup = true;
        lobby.requiredVisitMenuLab = true;
        lobby.enterMultiplay = true;
        lobby.outMillisecondsFromMainScene = 5;
        lobby.AddRewardedResponses(new());
        // Clears what belongs to the visit, but keeps `enterMultiplay` and the rewards still
        // waiting.
        lobby.ResetByReconnect();
        Assert.Equal((true, false, false, true, -1), (lobby.isFirstMainScene, lobby.isViewedLoginPopup, lobby.requiredVisitMenuLab, lobby.enterMultiplay, lobby.outMillisecondsFromMainScene));
        Assert.True(lobby.HasRewardedResponses);
    }

    [Fact]
    public void AMaintenanceLastsUntilItIsCalledOff()
    {
        var rest = player.maintenance;
        rest.Set(new() { id = 1, type = EntityMaintenance.MaintenanceType.Periodic, startDate = 5, endDate = 9 });
        Assert.Equal((false, 5, 9), (rest.IsNull, rest.startDate, rest.endDate));
        // Id 0 means no maintenance, so the dates sent along with it must read as 0.
        rest.Set(new() { id = 0, type = EntityMaintenance.MaintenanceType.Periodic, startDate = 5, endDate = 9 });
        Assert.Equal((true, 0, 0), (rest.IsNull, rest.startDate, rest.endDate));
        rest.Set(null);
        Assert.True(rest.IsNull);
    }
}
