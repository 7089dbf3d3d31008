namespace Servers;

/// The player's letters, and what lies in them.
public sealed partial class GameServer
{
    void AddMail()
    {
        Add<RequestMails, ResponseMails>(GetMails);
        Add<RequestMailRead, ResponseMailRead>(static (turn, asked) =>
        {
            var mail = Mail(turn, asked.mailId);
            Read(mail, turn.Time);
            return new() { body = new() { readMailIds = [mail.mailId] } };
        });
        Add<RequestMailReceive, ResponseMailReceive>(ReceiveMail);
        Add<RequestMailReceiveAll, ResponseMailReceive>(static turn => Received(turn, Mails(turn).FindAll(IsOpen)));
        Add<RequestMailRemove, ResponseMailRemove>(static (turn, asked) =>
        {
            var mail = Mail(turn, asked.mailId);
            return !IsOpen(mail) ? Removed(turn, [mail]) : throw new Refused(Refused.Invalid);
        });
        Add<RequestMailRemoveAll, ResponseMailRemove>(static turn => Removed(turn, Mails(turn).FindAll(mail => !IsOpen(mail))));
    }

    static ResponseMails GetMails(Turn turn)
    {
        turn.Player.hasUnseenMail = false;
        turn.Player.mails = Mails(turn);
        return new() { body = new() { mails = turn.Player.mails } };
    }

    static ResponseMailReceive ReceiveMail(Turn turn, RequestMailReceive asked)
    {
        var mail = Mail(turn, asked.mailId);
        if (!HasGoods(mail)) throw new Refused(Refused.Invalid);
        if (mail.isRewardReceived) throw new Refused("ALREADY_RECEIVED");
        return Received(turn, [mail]);
    }

    static ResponseMailReceive Received(Turn turn, List<EntityMail> mails)
    {
        foreach (var mail in mails)
        {
            Read(mail, turn.Time);
            if (!HasGoods(mail)) continue;
            (mail.isRewardReceived, mail.rewardReceivedTime) = (true, turn.Time);
            if (mail.hasReward) turn.Grant(mail.rewardId);
            if (mail.hasOptionalItem)
                foreach (var (item, count) in Items(mail))
                    if (item > 0) turn.GrantItem(item.Value, count ?? 1);
        }
        return new() { body = turn.Rewarded(new ResponseMailReceive.Body { rewardReceivedMailIds = [.. mails.Select(mail => mail.mailId)] }) };
    }

    static ResponseMailRemove Removed(Turn turn, List<EntityMail> mails)
    {
        turn.Player.mails.RemoveAll(mails.Contains);
        return new() { body = new() { removedMailIds = [.. mails.Select(mail => mail.mailId)] } };
    }

    static void Read(EntityMail mail, long time)
    {
        if (!mail.isRead) (mail.isRead, mail.readTime) = (true, time);
    }

    /// The player's own one that the call names, before it is thrown away.
    static EntityMail Mail(Turn turn, long id) => Mails(turn).Find(mail => mail.mailId == id) ?? throw new Refused(Refused.Invalid);

    static List<EntityMail> Mails(Turn turn) => turn.Player.mails.FindAll(mail => !mail.hasExpireTime || mail.expireTime > turn.Time);

    static bool HasGoods(EntityMail mail) => mail.hasReward || mail.hasOptionalItem;

    /// Not read, or something is still in it.
    static bool IsOpen(EntityMail mail) => !mail.isRead || HasGoods(mail) && !mail.isRewardReceived;

    static (int?, int?)[] Items(EntityMail mail) =>
    [
        (mail.optionalItem1, mail.optionalItem1Count), (mail.optionalItem2, mail.optionalItem2Count),
        (mail.optionalItem3, mail.optionalItem3Count), (mail.optionalItem4, mail.optionalItem4Count)
    ];
}
