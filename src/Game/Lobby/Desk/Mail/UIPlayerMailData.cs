using Morvale.Net;
using Morvale.Utils;

/// A mail as the box lists it: first what wants something of the player, then the rest, each with the newest first.
public sealed class UIPlayerMailData : IComparable<UIPlayerMailData>
{
    const long Settled = 1_000_000;

    public readonly TQPlayerMail? mail;
    public readonly long order;

    public UIPlayerMailData(TQPlayerMail? mail)
    {
        this.mail = mail;
        order = mail == null ? long.MaxValue : mail.IsRemovable() ? Settled : 0;
    }

    public int CompareTo(UIPlayerMailData? other)
    {
        if (order != other?.order) return order.CompareTo(other?.order ?? long.MaxValue);
        return (other.mail?.createdTime ?? long.MinValue).CompareTo(mail?.createdTime ?? long.MinValue);
    }

    public string ToStringReceiveDate() => MVDateUtil.ToDateString(mail!.createdTime * 0.001, useUTC: false);

    public string ToStringRemainDate() =>
        mail!.hasExpireTime ? MVDateUtil.AgoTimeString(mail.expireTime - MVServerTimeManager.Instance.ServerTimeMilliseconds) : "ONLY_LEFT_NO".GetML();
}

static class MailRewards
{
    /// What a mail brought. Grey once the player has it.
    internal static void DrawMail(this UIRewardView view, TQPlayerMail mail, bool isDimd)
    {
        (view.displayLabelOption ??= new()).isDimd = isDimd;
        if (mail.rewardId > 0) view.Draw(mail.rewardId); else view.Clear();
        if (mail.optionalItemIds.Count > 0)
            view.AddList(mail.optionalItemIds, mail.optionalItemCounts, [.. Enumerable.Repeat(ItemTag.Normal, mail.optionalItemIds.Count)]);
    }
}
