/*
 * Checks the mailbox: its texts, its count of mails that still need attention, and its removal
 * rule. Each test starts with a plain mail, one with an unclaimed gift and one that is settled.
 * The texts come from a language table that `scratch` provides, so it is set up before the mails
 * are.
 */
namespace Game.Tests.Player;

public sealed class MailTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly App app;
    readonly TQPlayerMails mails = new();

    public MailTests()
    {
        app = scratch.Start();
        // The parameters of a mail are one text split at "|", and {P:0} is the first.
        scratch.Speak(app, (TQLanguageType.EN, "HELLO,Dear {P:0} of {P:1}\nBYE,Sleep well"));
        mails.Set(new(), [new() { mailId = 1, titleTemplate = "HELLO", titleParam = "Pip|bed 4", contentTemplate = "BYE" },
            new() { mailId = 2, hasReward = true, rewardId = 7 }, new() { mailId = 3, hasReward = true, isRead = true, isRewardReceived = true }]);
    }

    public void Dispose()
    {
        // The app goes first, since it was started from `scratch`.
        app.Dispose();
        scratch.Dispose();
    }

    [Fact]
    public void ItCountsUntilThePlayerTookWhatItBrought()
    {
        var (note, gift) = (mails.Get(1)!, mails.Get(2)!);
        Assert.Equal(("Dear Pip of bed 4", "Sleep well", -1, 7), (note.title, note.content, note.rewardId, gift.rewardId));
        // Mail 3 is read and its gift taken, so it is not counted and may go.
        Assert.Equal((2, false, true), (mails.newItemCount, note.IsRemovable(), mails.Get(3)!.IsRemovable()));

        note.Read(50);
        // The first reading counts; the time stays 50.
        note.Read(60);
        gift.Read(60);
        Assert.Equal((50, true), (note.readTime, note.IsRemovable()));
        Assert.Equal((1, false), (mails.newItemCount, gift.IsRemovable())); // a gift that was only looked at still waits

        // Mail 1 has no gift and is not marked as received. Id 9 does not exist and is passed
        // over.
        mails.Receive([1, 2, 9], 70);
        Assert.Equal((50, 60, 70, false), (note.readTime, gift.readTime, gift.rewardReceivedTime, note.isRewardReceived));
        Assert.False(mails.hasNewItem);
        mails.Remove([1, 2, 9]);
        Assert.Equal([3], mails.GetAllItems().Select(mail => mail.mailId));
    }

    [Fact]
    public void ItsItemsKeepTheirOrder()
    {
        // Item 12 has no count and drops out of both lists, which keeps 13 paired with 6.
        mails.Update([new() { mailId = 4, hasOptionalItem = true, optionalItem1 = 11, optionalItem1Count = 5, optionalItem2 = 12, optionalItem3 = 13, optionalItem3Count = 6 }]);
        var mail = mails.Get(4)!;
        Assert.Equal([(11, 5), (13, 6)], mail.optionalItemIds.Zip(mail.optionalItemCounts)); // nobody knows how many of the second one
        Assert.Equal(3, mails.newItemCount);
    }

    [Fact]
    public void LookingIntoTheBoxSettlesThatThereIsMore()
    {
        mails.TriggerGetAll();
        // Null tells nothing, so the flag stays. An Update, even an empty one, clears it and keeps
        // the mails.
        mails.Set(new(), null);
        Assert.True(mails.isTriggerdGetAll);
        mails.Update([]);
        Assert.Equal((false, 3), (mails.isTriggerdGetAll, mails.GetAllItems().Count));
    }
}
