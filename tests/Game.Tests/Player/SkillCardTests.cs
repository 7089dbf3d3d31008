/*
 * Checks when a skill card can go up a level and when the player is told. Readiness depends on
 * copies and chips together and is judged when cards are set or updated, so the tests set the
 * currency first. The result shows in the card, in the counts of the collection and in the mark on
 * the main scene.
 */
namespace Game.Tests.Player;

public sealed class SkillCardTests : IDisposable
{
    readonly App app = new();
    readonly TQPlayer player = new();

    public SkillCardTests() => CardRows.Fill();

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(0, 9, 99, 9, 1, false)]
    [InlineData(0, 10, 0, 10, 1, true)] // still locked, but it needn't be
    [InlineData(1, 14, 99, 4, 1, false)]
    [InlineData(1, 15, 19, 5, 1, false)]
    [InlineData(1, 15, 20, 5, 1, true)]
    [InlineData(2, 99, 99, 84, 2, false)]
    public void TheNextLevelTakesCopiesAndItsPrice(int level, int copies, long chips, int left, int levelRow, bool isReady)
    {
        player.currency.Set(player, new() { chip = chips });
        player.skillCards.Set(player, [new() { cardId = 101, level = level, totalCount = copies }]);
        var card = player.skillCards.Get(101)!;
        // Copies spent on earlier levels are taken off the total: 10 for the first and 5 for the
        // second, so 14 at level 1 leaves 4 and 99 at level 2 leaves 84. A locked card uses the
        // row of level 1.
        Assert.Equal((level, left, levelRow, isReady), (card.level, card.hasCardCount, card.levelInfo.level, card.ValidLevelUp()));
        Assert.Equal(isReady, player.skillCards.HasLevelUpAble());
        // A locked card counts as accessible once it is ready to be unlocked.
        Assert.Equal((level > 0 ? 1 : 0, level > 0 || isReady ? 1 : 0), (player.skillCards.GetUnlockedCardCount(), player.skillCards.GetAccessableCardCount()));
        Assert.Equal(isReady, player.mainSceneEvent.requiredVisitCardInventory);
    }

    [Fact]
    public void ACardIsAnnouncedOnceWhenItBecomesReady()
    {
        bool Told(int level, int copies)
        {
            // Cleared first, so the result tells of this update alone.
            player.mainSceneEvent.requiredVisitCardInventory = false;
            player.skillCards.Update([new() { cardId = 101, level = level, totalCount = copies }]);
            return player.mainSceneEvent.requiredVisitCardInventory;
        }
        player.currency.Set(player, new() { chip = 20 });
        player.skillCards.Set(player, []);
        // 9 copies are too few, 10 are enough, and 11 bring no news because the card was ready
        // already. At level 1, 11 leave 1 of the 5 needed, and 15 make it ready again.
        Assert.Equal([false, true, false, false, true], [Told(0, 9), Told(0, 10), Told(0, 11), Told(1, 11), Told(1, 15)]);
    }
}
