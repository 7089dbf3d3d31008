using Morvale.UI;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// All mails of the player.
public sealed class PopupMailBox : PopupItem
{
    public MVList mailList;

    /// Off while there is nothing for them to do.
    public Button btnRemoveAll, btnReadAll;

    static TQRootV2 Root => TQRootV2.Instance;
    static TQPlayerMails Mails => Root.player.mails;

    protected override void Frame()
    {
        btnRemoveAll.On = Mails.GetAllItems().Exists(IsSettled);
        btnReadAll.On = Mails.GetAllItems().Exists(IsOpen);
    }

    /// Hidden until the server has told what is new. Where it does not answer, the mails from before are shown.
    public void Show()
    {
        if (!Mails.isTriggerdGetAll)
        {
            Draw(false);
            return;
        }
        Object.Active = false;
        Root.serverApiManager.game.MailGetAll(reply =>
        {
            Mails.Update(reply.body.mails ?? []);
            Appear();
        }, _ => Appear(), _ => Appear());
    }

    /// Without those that ran out since the login: the server has them no more.
    public void Draw(bool keepPosition)
    {
        List<object> mails = [.. Mails.GetAllItems().Where(static mail => !mail.isExpired).Select(static mail => new UIPlayerMailData(mail)).Order()];
        if (keepPosition) mailList.SetDataWithPositionKeep(mails); else mailList.SetData(mails);
    }

    public void OnSelectMail(MVListBase<object> list, MVListItemBase<object> row)
    {
        var data = (UIPlayerMailData)row.GetData()!;
        if (data.mail!.isExpired) Draw(true);
        else PopupManager.Instance.OpenPopup<PopupMailDetail>().Show(data, () => { if (!IsGone) Draw(true); });
    }

    public void OnReadAll()
    {
        if (!Mails.GetAllItems().Exists(IsOpen)) return;
        Root.serverApiManager.game.MailReceiveAll(reply =>
        {
            Mails.Receive(reply.body.rewardReceivedMailIds, reply.header.serverTimestamp);
            IRewardGettingLayer.Instance.Collect(reply.body.itemDetails, () => { if (!IsGone) Draw(true); });
        });
    }

    public void OnRemoveAll()
    {
        if (!Mails.GetAllItems().Exists(IsSettled)) return;
        Root.serverApiManager.game.MailRemoveAll(reply =>
        {
            Mails.Remove(reply.body.removedMailIds);
            if (!IsGone) Draw(true);
        });
    }

    public override void OnClose()
    {
        if (Object.Active) base.OnClose();
    }

    static bool IsOpen(TQPlayerMail mail) => !mail.isExpired && (!mail.isRead || mail.requireConfirmed);

    static bool IsSettled(TQPlayerMail mail) => !mail.isExpired && mail.IsRemovable();

    void Appear()
    {
        if (IsGone) return;
        Object.Active = true;
        Draw(false);
    }
}
