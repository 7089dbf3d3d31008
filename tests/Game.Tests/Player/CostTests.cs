/*
 * Checks the common way of reading, paying and refunding a player's costs, whatever balance lies
 * behind the type, and the texts that belong to a type. The constructor gives the player a known
 * amount of each counted type. Tests then go through GetCost, HasCost, UseCost and RefundCost and
 * compare with the balances themselves. Types that are not counted must leave all of these
 * untouched.
 */
namespace Game.Tests.Player;

public sealed class CostTests : IDisposable
{
    /// <summary>
    /// Three ids for three cases: Keys has an inventory row and an item, Unknown has no row, and
    /// Lost has a row whose item is missing.
    /// </summary>
    const int Keys = 7, Unknown = 8, Lost = 9;

    readonly App app = new() { Logged = (_, _) => { } };
    readonly TQPlayer player = new();

    public CostTests()
    {
        ItemDataManager.Instance.Fill(new TQ.DataAsset.RawData.ItemJsonData { id = 70, locName = "KEY", locExplain = "KEY_EXP" });
        // The name of Keys comes from item 70 through refItemId. Item 99 does not exist, so Lost
        // is named by its own id, "9", just as Unknown is by "8".
        InventoryDataManager.Instance.Fill(new() { id = Keys, refItemId = 70 }, new() { id = Lost, refItemId = 99 });
        // Cash is the sum of both parts, 30 + 50 = 80, while PricedCash is the 50 alone. The two
        // stamina kinds with a free and a priced part add up in the same way.
        player.Currency.Set(player, new() { freeCash = 30, pricedCash = 50, chip = 6, passiveStatPoint = 4 });
        player.Stamina.Set(player, new() { currentStamina = 10 });
        player.MultiStamina.Set(player, new() { freeStamina = 1, pricedStamina = 2 });
        player.ChallengeStamina.Set(player, new() { freeStamina = 3, pricedStamina = 2 });
        player.Inventory.Set(player, [new() { id = Keys, count = 5 }]);
    }

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(TQCostType.Cash, 80)]
    [InlineData(TQCostType.PricedCash, 50)]
    [InlineData(TQCostType.Stamina, 10)]
    [InlineData(TQCostType.MultiStamina, 3)]
    [InlineData(TQCostType.Chip, 6)]
    [InlineData(TQCostType.ChallengeStamina, 5)]
    [InlineData(TQCostType.PassiveStatPoint, 4)]
    [InlineData(TQCostType.Inventory, 5)]
    public void APlayerPaysWhatHeHasAndNoMore(TQCostType type, long all)
    {
        // The boundary is tested from both sides, for cash 80 and 81. Keys is passed for every
        // type but picks out a balance for Inventory alone.
        var (cost, tooMuch) = (new TQCost(type, Keys, all), new TQCost(type, Keys, all + 1));
        Assert.Equal((all, true, false), (player.GetCost(type, Keys), player.HasCost(cost), player.HasCost(tooMuch)));
        Assert.False(player.UseCost(tooMuch));
        // A refused payment must not take a part of the price.
        Assert.Equal(all, player.GetCost(type, Keys));
        Assert.True(player.UseCost(cost));
        Assert.Equal(0, player.GetCost(type, Keys));
        // A refund has to give back exactly what was paid, also where the balance had gone down to
        // 0.
        player.RefundCost(cost);
        Assert.Equal(all, player.GetCost(type, Keys));
    }

    [Theory]
    [InlineData(TQCostType.None, 0)]
    [InlineData(TQCostType.Ad, 1)]
    [InlineData(TQCostType.Free, 1)]
    [InlineData((TQCostType)3, 0)]
    public void WhatIsNotCountedCanAlwaysBePaid(TQCostType type, long held)
    {
        // 1000 is far more than the held 0 or 1, so paying cannot depend on GetCost here. The
        // value 3 stands for a type without a balance and is treated like None.
        var cost = new TQCost(type, -1, 1000);
        Assert.True(player.UseCost(cost));
        player.RefundCost(cost);
        Assert.Equal(held, player.GetCost(type, -1));
        // Neither the payment nor the refund may move a real balance. A refund that did would hand
        // out 1000 for nothing.
        Assert.Equal((30, 50, 6, 4, 10, 3, 5), (player.Currency.freeCash, player.Currency.pricedCash, player.Currency.chip, player.Currency.passiveStatPoint,
            player.Stamina.stamina, player.MultiStamina.stamina, player.ChallengeStamina.stamina));
    }

    /// Until the server tells how it shared the price out.
    [Fact]
    public void TheFreePartPaysForAll()
    {
        // The free part may go below zero: 30 - 70 = -40 beside an untouched 50, which still adds
        // up to the right total of 10. Code that reads freeCash alone must expect this.
        player.UseCost(TQCostType.Cash, -1, 70);
        player.UseCost(TQCostType.MultiStamina, -1, 3);
        player.UseCost(TQCostType.ChallengeStamina, -1, 5);
        Assert.Equal((-40, 50), (player.Currency.freeCash, player.Currency.pricedCash));
        Assert.Equal((-2, 2), (player.MultiStamina.freeStamina, player.MultiStamina.pricedStamina));
        Assert.Equal((-2, 2), (player.ChallengeStamina.freeStamina, player.ChallengeStamina.pricedStamina));
    }

    [Fact]
    public void ThingsThatThePlayerNeverHeldPayNothingUntilTheyAreRefunded()
    {
        player.Inventory.Set(player, []);
        // Without an entry even a price of 0 cannot be paid, which differs from an entry whose
        // count is 0.
        Assert.False(player.HasCost(TQCostType.Inventory, Keys, 0));
        // The refund creates the missing entry, and since it was not there before it is marked as
        // new.
        player.RefundCost(new(TQCostType.Inventory, Keys, 3));
        Assert.Equal((3, true), (player.Inventory.GetCount(Keys), player.Inventory.Get(Keys)!.isNew));
    }

    /// Without a language a text is its key.
    [Theory]
    [InlineData(TQCostType.None, Keys, "", "", "")]
    [InlineData(TQCostType.Cash, Keys, "COM43", "COM_EXP43", "API_ERR_NOT_ENOUGH_CASH")]
    [InlineData(TQCostType.PricedCash, Keys, "COM43", "COM_EXP43", "API_ERR_NOT_ENOUGH_CASH")]
    [InlineData(TQCostType.Ad, Keys, "VIEW_AD", "VIEW_AD", "API_ERR_NOT_AVAILABLE_ADS")]
    [InlineData(TQCostType.Free, Keys, "COM_FREE", "COM_FREE", "")]
    [InlineData(TQCostType.Stamina, Keys, "COM44", "COM_EXP44", "API_ERR_NOT_ENOUGH_STAMINA")]
    [InlineData(TQCostType.MultiStamina, Keys, "COM92", "COM_EXP92", "API_ERR_NOT_ENOUGH_MULTI_STAMINA")]
    [InlineData(TQCostType.Chip, Keys, "COM73", "COM_EXP73", "API_ERR_NOT_ENOUGH_CHIP")]
    [InlineData(TQCostType.ChallengeStamina, Keys, "COM191", "COM_EXP191", "API_ERR_NOT_ENOUGH_CHALLENGE_STAMINA")]
    [InlineData(TQCostType.PassiveStatPoint, Keys, "COM167", "COM_EXP167", "API_ERR_NOT_ENOUGH_PASSIVE_STAT_POINT")]
    [InlineData(TQCostType.Inventory, Keys, "KEY", "KEY_EXP", "NOT_ENOUGH_MORE")]
    [InlineData(TQCostType.Inventory, Unknown, "8", "8", "NOT_ENOUGH_MORE")]
    [InlineData(TQCostType.Inventory, Lost, "9", "9", "NOT_ENOUGH_MORE")]
    public void EachCostHasItsTexts(TQCostType type, int typeValue, string name, string description, string notEnough) =>
        Assert.Equal((name, description, notEnough), (type.Name(typeValue), type.Description(typeValue), type.GetNotEnoughMessage(typeValue)));
}
