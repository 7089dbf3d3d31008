/*
 * Tests the shared base for a player's collections with a small card type of its own: order, marks
 * for new entries, absent lists and records that fail. Set fills a collection as at login and
 * marks nothing, while Upsert and Update mark what was not there before.
 */
namespace Game.Tests.Player;

public class CollectionTests
{
    sealed class Card : TQPlayerSystemItem<EntitySkillCard, int>
    {
        /// <summary>
        /// The check comes before base.Set, so a refused record never reaches the item's state.
        /// </summary>
        public override void Set(EntitySkillCard record)
        {
            if (record.cardId < 0) throw new InvalidOperationException("There is no such card.");
            base.Set(record);
        }
    }

    sealed class Cards : TQPlayerSystem<Card, EntitySkillCard, int>;

    static EntitySkillCard Record(int id) => new() { cardId = id };

    static Cards Three()
    {
        var cards = new Cards();
        cards.Set(new(), [Record(3), Record(1), Record(2)]);
        return cards;
    }

    [Fact]
    public void OnlyWhatComesAfterTheLoginIsNew()
    {
        var cards = Three();
        Assert.Equal([3, 1, 2], cards.GetAllItems().Select(card => card.key));
        Assert.False(cards.hasNewItem);

        cards.Upsert(Record(4));
        Assert.Equal(1, cards.newItemCount);
        cards.Update([Record(4), Record(5)]); // the one that was new a moment ago was told of again
        Assert.Equal((1, false, true), (cards.newItemCount, cards.Get(4)!.isNew, cards.Get(5)!.isNew));

        // With false the item loses its mark but the collection's count stays at 1. With true the
        // count follows: marking card 4 makes it 2, and removing that card brings it back to 1.
        cards.Get(5)!.UnmarkNew(false);
        Assert.Equal(1, cards.newItemCount);
        cards.Get(4)!.MarkNew(true);
        cards.Remove(cards.Get(4)!);
        Assert.Equal((1, 4), (cards.newItemCount, cards.GetAllItems().Count));
        // Even an empty update starts the count of new entries afresh.
        cards.Update([]);
        Assert.Equal(0, cards.newItemCount);
    }

    [Fact]
    public void AnAbsentListLeavesEverythingButTheOwner()
    {
        var (cards, other) = (Three(), new TQPlayer());
        cards.Upsert(Record(9));
        cards.Set(other, null);
        Assert.Equal((4, 1), (cards.GetAllItems().Count, cards.newItemCount));
        Assert.Same(other, cards.owner);
    }

    [Fact]
    public void ARecordThatCannotBeTakenEndsItsBatch()
    {
        var cards = Three();
        // The exception from card -1 does not reach the caller. Card 5 was taken before it and
        // stays, and 6 is never reached.
        cards.Update([Record(5), Record(-1), Record(6)]);
        Assert.Equal([3, 1, 2, 5], cards.GetAllItems().Select(card => card.key));
        Assert.Equal(1, cards.newItemCount);
    }
}
