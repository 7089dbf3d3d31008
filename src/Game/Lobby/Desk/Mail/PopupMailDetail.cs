using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// One mail, and what it brought.
public sealed class PopupMailDetail : PopupItem
{
    public UIMailInfoHeader header;
    public Text txtContent;
    public SceneObject rewardArea;
    public UIRewardView rewardView;
    public SceneObject rewardComplete, btnReceive, btnConfirm;

    UIPlayerMailData? data;
    Action? onClose;

    static TQRootV2 Root => TQRootV2.Instance;

    public override void Dispose() => (data, onClose) = (null, null);

    public void Show(UIPlayerMailData data, Action? onClose)
    {
        (this.data, this.onClose) = (data, onClose);
        Draw();
        var mail = data.mail!;
        if (!mail.isRead) Root.serverApiManager.game.MailReadOne(mail.mailId, reply => mail.Read(reply.header.serverTimestamp));
    }

    public void Draw()
    {
        var mail = data!.mail!;
        bool isWaiting = mail is { hasBaseRewardOrOptional: true, isRewardReceived: false };
        header.Draw(data);
        txtContent.Value = mail.content;
        rewardView.DrawMail(mail, isDimd: mail.isRewardReceived);
        rewardArea.Active = rewardView.IsEmpty(); // which says that there is something
        rewardComplete.Active = mail is { hasBaseRewardOrOptional: true, isRewardReceived: true };
        (btnReceive.Active, btnConfirm.Active) = (isWaiting, !isWaiting);
    }

    public void OnConfirm()
    {
        var mail = data!.mail!;
        if (!mail.hasBaseRewardOrOptional || mail.isRewardReceived)
        {
            OnClose();
            return;
        }
        Root.serverApiManager.game.MailReceiveOne(mail.mailId, reply =>
        {
            mail.Receive(reply.header.serverTimestamp);
            IRewardGettingLayer.Instance.Collect(reply.body.itemDetails, () => { if (!IsGone) Draw(); });
        }, header =>
        {
            if (header.errorCode != "ALREADY_RECEIVED") return;
            mail.Receive(header.serverTimestamp); // that answer never came
            if (!IsGone) Draw();
        });
    }

    public override void OnClose()
    {
        var closed = onClose;
        base.OnClose();
        closed?.Invoke();
    }
}
