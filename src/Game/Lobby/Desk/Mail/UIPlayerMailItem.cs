using Morvale.UI;

/// A mail of the list.
public sealed class UIPlayerMailItem : MVListItem
{
    public UIMailInfoHeader header;
    public SceneObject dimd;
    public UIRewardView rewardView;
    public SceneObject confirmed, btnRemove;

    static TQRootV2 Root => TQRootV2.Instance;

    public override void DrawItem(bool selected)
    {
        if (_data is not UIPlayerMailData { mail: { } mail } data) return;
        header.Draw(data);
        dimd.Active = confirmed.Active = !mail.requireConfirmed;
        btnRemove.Active = mail.IsRemovable();
        rewardView.DrawMail(mail, isDimd: dimd.Active);
    }

    public override void ClearItem()
    {
        header.Clear();
        dimd.Active = false;
        rewardView.Clear();
    }

    /// When the answer comes, this row may show another mail.
    public void OnRemove()
    {
        if (_data is not UIPlayerMailData { mail: { } mail } removed || parentList is not { } list) return;
        Root.serverApiManager.game.MailRemoveOne(mail.mailId, reply =>
        {
            Root.player.mails.Remove(reply.body.removedMailIds);
            if (list.IsGone || list.GetDatas() is not { } mails || !mails.Remove(removed)) return;
            list.SetDataWithPositionKeep(mails);
        });
    }
}

/// Who wrote and when, above a mail and in the list.
public sealed class UIMailInfoHeader : Component
{
    public SceneObject iconNew;
    public Text txtTitle, txtDate, txtRemainDate;

    public void Draw(UIPlayerMailData data)
    {
        txtTitle.Value = data.mail!.title;
        txtDate.Value = data.ToStringReceiveDate();
        iconNew.Active = data.mail.requireConfirmed;
        txtRemainDate.Value = data.ToStringRemainDate();
    }

    public void Clear()
    {
        txtTitle.Value = txtRemainDate.Value = "";
        iconNew.Active = false;
    }
}
