namespace Servers.Tests;

public sealed class MailTests : IDisposable
{
    readonly Night night = new();
    readonly string player;

    public MailTests() => player = night.Player();

    public void Dispose() => night.Dispose();

    [Fact]
    public void ALetterPaysOnceAndCanThenBeThrownAway()
    {
        long id = Send(new() { hasReward = true, rewardId = 802, hasOptionalItem = true, optionalItem1 = 40, optionalItem1Count = 7, optionalItem3 = 20, optionalItem3Count = 2 });
        Assert.True(night.Ask<ResponseMissions>("mission/get/always/all", player).isMailReceived);
        Assert.False(night.Ask<ResponseMails>("mail/get/all", player).isMailReceived);

        string stranger = night.Player();
        foreach (string call in (string[])["read", "receive", "remove"]) Assert.Equal("INVALID_REQUEST", night.Refusal($"mail/{call}/one", stranger, new { mailId = id }));
        Assert.Equal([id], night.Ask<ResponseMailRead>("mail/read/one", player, new { mailId = id }).body.readMailIds!);
        Assert.Equal("INVALID_REQUEST", night.Refusal("mail/remove/one", player, new { mailId = id }));

        var received = night.Ask<ResponseMailReceive>("mail/receive/one", player, new { mailId = id }).body;
        Assert.Equal([(11, 50), (40, 7), (20, 2)], received.itemDetails!.Select(one => (one.itemId, one.amount)));
        Assert.Equal("ALREADY_RECEIVED", night.Refusal("mail/receive/one", player, new { mailId = id }));
        Assert.Equal([id], night.Ask<ResponseMailRemove>("mail/remove/one", player, new { mailId = id }).body.removedMailIds!);
        Assert.Empty(night.Ask<ResponseMails>("mail/get/all", player).body.mails!);
    }

    [Fact]
    public void AllAreReceivedButThoseThatAreTooOld()
    {
        long plain = Send(new()), goods = Send(new() { hasReward = true, rewardId = 802 });
        long old = Send(new() { hasReward = true, rewardId = 802, hasExpireTime = true, expireTime = night.Now.AddDays(1).ToUnixTimeMilliseconds() });
        night.Now += TimeSpan.FromDays(1);

        Assert.Equal("INVALID_REQUEST", night.Refusal("mail/receive/one", player, new { mailId = old }));
        Assert.Empty(night.Ask<ResponseMailRemove>("mail/remove/all", player).body.removedMailIds!);
        var all = night.Ask<ResponseMailReceive>("mail/receive/all", player).body;
        Assert.Equal([plain, goods], all.rewardReceivedMailIds!);
        Assert.Equal(50, Assert.Single(all.itemDetails!).amount);
        Assert.Empty(night.Ask<ResponseMailReceive>("mail/receive/all", player).body.itemDetails!);
        Assert.Equal([plain, goods], night.Ask<ResponseMailRemove>("mail/remove/all", player).body.removedMailIds!);
    }

    /// A welcome once; birthdays every year, to whoever comes in their week.
    [Fact]
    public void SomeLettersGoToEverybody()
    {
        Assert.Equal(["LETTER_WELCOME"], Titles(new(2029, 12, 20, 0, 0, 0, TimeSpan.Zero)));
        Assert.Equal(["LETTER_WELCOME", "LETTER_BIRTHDAY"], Titles(new(2030, 1, 2, 0, 0, 0, TimeSpan.Zero)));
        Assert.Equal(["LETTER_WELCOME", "LETTER_BIRTHDAY"], Titles(new(2030, 1, 3, 0, 0, 0, TimeSpan.Zero)));
        Assert.Equal(["LETTER_WELCOME", "LETTER_BIRTHDAY"], Titles(new(2031, 1, 2, 0, 0, 0, TimeSpan.Zero)));

        IEnumerable<string> Titles(DateTimeOffset now)
        {
            night.Now = now;
            return night.Ask<ResponseLogin>("auth/login/guest", player).body.mails!.Select(one => one.titleTemplate);
        }
    }

    long Send(EntityMail mail)
    {
        night.Do(player, turn => turn.SendMail(mail));
        return mail.mailId;
    }
}
