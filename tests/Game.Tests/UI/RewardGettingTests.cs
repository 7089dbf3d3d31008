using static Game.Tests.UI.RewardStage;

namespace Game.Tests.UI;

public sealed class RewardGettingTests : IDisposable
{
    readonly RewardStage stage = new();
    int told;

    TQPlayer Player => stage.Player;
    TQRewardGettingLayer Overlay => stage.Overlay;

    public void Dispose() => stage.Dispose();

    static string Ids(IEnumerable<EntityItemActionResult> rewards) => string.Join(" ", rewards.Select(one => $"{one.itemId}{(one.itemTag == ItemTag.Normal ? "" : one.itemTag)}"));

    /// The balances fall back, rise piece by piece, and end where the server put them.
    [Fact]
    public void BalancesRiseAsThePiecesLand()
    {
        Player.Currency.Set(Player, new() { freeCash = 600, chip = 43 });
        var marker = stage.Mark(ITEM_TYPE.CASH_FREE, 300);
        stage.Mark(ITEM_TYPE.CHIP, 500);
        List<long> seen = [];
        Player.onChangedCost += (type, _) => { if (type == TQCostType.Cash) seen.Add(Player.Currency.cash); };
        Overlay.Show([Got(Gems, 500), Got(Chips, 23), Got(Hidden, 20)], () => told++, useTreatment: true);
        Assert.Equal((100, 20), (Player.Currency.cash, Player.Currency.chip));
        Assert.True(Overlay.cover.Active);

        Overlay.OnTouchBackground(); // they still appear
        Assert.True(Overlay.cover.Active);
        stage.Screen.Wait(1);
        stage.Screen.Click(Overlay.rewardViewComment);
        Assert.Equal((false, 0), (Overlay.cover.Active, told));
        stage.Screen.Wait(0.35);
        Assert.Equal(20, stage.Overlay.Object.All<UIItemIconLarge>().Count);
        Assert.Equal([2, 2, 2, 2, 2, 2, 2, 2, 2, 5], stage.Overlay.Object.All<UIItemIconLarge>().Where(one => one.itemData!.id == Chips).Select(one => one.amount));
        stage.Screen.Wait(1);
        Assert.Equal([100, .. Enumerable.Range(1, 10).Select(i => 100L + 50 * i)], seen);
        Assert.Equal((600, 43, 1), (Player.Currency.cash, Player.Currency.chip, told));
        Assert.Empty(Overlay.Object.All<UIItemIconLarge>());
        Assert.Equal(Vector3.One, marker.Object.Scale);
    }

    [Fact]
    public void WhatWasAskedForNeedsNoSecondTouch()
    {
        Player.Currency.Set(Player, new() { chip = 43 });
        Overlay.Collect([Got(Chips, 23)], () => told++);
        Assert.Equal((20, true), (Player.Currency.chip, Overlay.cover.Active));
        stage.Screen.Wait(0.5);
        Assert.Equal((true, false), (Overlay.cover.Active, Overlay.rewardViewComment.Active));
        stage.Screen.Wait(2);
        Assert.Equal((43, false, false, 1), (Player.Currency.chip, Overlay.cover.Active, Overlay.IsGiving, told));
    }

    [Fact]
    public void WithNothingToSeeTheCallerGoesOn()
    {
        Player.Currency.Set(Player, new() { chip = 50 });
        Overlay.Show(null, () => told++, useTreatment: true);
        Overlay.Show([], () => told++, useTreatment: true);
        Overlay.Show([Got(Hidden, 20), Got(987, 1)], () => told++, useTreatment: true);
        Assert.Equal((3, false, 50), (told, Overlay.cover.Active, Player.Currency.chip));
    }

    /// Such as the day's gift, which comes next.
    [Fact]
    public void WhatFollowsOnNothingWaitsForItsTouch()
    {
        Overlay.Collect([], () => Overlay.Show([Got(Chips, 5)], () => told++, useTreatment: true));
        stage.Screen.Wait(3);
        Assert.Equal((true, true, 0), (Overlay.cover.Active, Overlay.rewardViewComment.Active, told));
    }

    [Theory]
    [InlineData("", "1001 11Bonus 11FirstComplete 20 40")]
    [InlineData("4|2|3|1", "1001 11FirstComplete 11Bonus 20 40")]
    [InlineData("FirstComplete|Bonus", "1001 11Bonus 11FirstComplete 20 40")]
    public void CardsComeFirstThenTheKindsOfMoney(string order, string expected)
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "REWARD_ORDER_BY_ITEM_TAG", Value = order }]);
        List<EntityItemActionResult> rewards = [Got(Chips, 1), Got(Hearts, 1), Got(Gems, 1, ItemTag.Bonus), Got(Common, 1), Got(Gems, 1, ItemTag.FirstComplete)];
        Overlay.Show(rewards, null, useTreatment: false);
        Assert.Equal(expected, Ids(rewards));
    }

    /// The one for the very item, the one for its kind, the one for all things, or the middle.
    [Fact]
    public void ThingsFlyToTheirCounter()
    {
        Assert.Equal("(0, 0)", Land(Epic));
        stage.Mark(ITEM_TYPE.INVENTORY, 100);
        Assert.Equal("(-210, 600)", Land(Epic));
        stage.Mark(ITEM_TYPE.SKILL_CARD, 200);
        stage.Mark(ITEM_TYPE.SKILL_CARD, 300, value: 1);
        Assert.Equal("(-110, 600)", Land(Epic));
        Assert.Equal("(-10, 600)", Land(Common));

        string Land(int item)
        {
            var icon = Overlay.Add(UIItemIcon.Style.Large, 0, ItemDataManager.Instance.FindObject(item), 1, ItemTag.Normal, null);
            var last = Vector3.Zero;
            for (int i = 0; i < 1000 && icon.itemData != null; i++)
            {
                last = icon.Object.Position;
                stage.App.Frame(1 / 1000.0);
            }
            return $"({MathF.Round(last.X / 10) * 10 + 0f}, {MathF.Round(last.Y / 10) * 10 + 0f})";
        }
    }

    /// A box of four cards or more ends in a grid; a touch makes it faster; good cards make players happy.
    [Theory]
    [InlineData(5, Legend, "(-240, 250) (-80, 250) (80, 250) (240, 250) (-240, 42)", 3)]
    [InlineData(3, Epic, "(-160, 42) (0, 42) (160, 42)", 1)]
    public void ABoxOfCardsIsTurnedOver(int count, int best, string places, int happy)
    {
        List<EntityItemActionResult> rewards = [.. Enumerable.Range(1, count).Select(i => Got(i == count ? best : Common, i))];
        int before = Player.ReviewTracker.point;
        Overlay.Show(3, rewards, () => told++, useTreatment: false);
        stage.Screen.Wait(2);
        Assert.False(Overlay.rewardViewComment.Active);
        Overlay.OnBackKey();
        stage.Screen.Wait(3);
        Assert.True(Overlay.rewardViewComment.Active);
        var cards = Overlay.Object.All<UIItemIconCard>().OrderBy(card => card.index).ToList();
        Assert.Equal(places, string.Join(" ", cards.Select(card => $"({card.Object.Position.X:0}, {card.Object.Position.Y:0})")));
        Assert.All(cards, card => Assert.True(card.front.Active));
        Assert.True(Overlay.OnBackKey());
        Assert.False(Overlay.OnBackKey());
        Assert.Equal(happy, Player.ReviewTracker.point - before);
        stage.Screen.Wait(1);
        Assert.Equal(1, told);
    }

    [Fact]
    public void ABoxHasItsOwnLook()
    {
        var looks = Overlay.cardLayer.boxOpenConfigures;
        looks["small_3001"] = looks["medicine_box:lv=3"];
        Overlay.Show(3, [Got(Common, 1)], null, useTreatment: false);
        Assert.Equal([looks["small_3001"].boxClip], looks.Values.Select(look => look.boxClip).Distinct().Where(clip => clip.Active));
    }
}
