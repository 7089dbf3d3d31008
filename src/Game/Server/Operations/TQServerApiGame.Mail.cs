using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

public partial class TQServerApiGame
{
    public void MailGetAll(Action<ResponseMails>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMails(), onSuccess, onFail, onError);

    public void MailReadOne(long mailId, Action<ResponseMailRead>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMailRead(mailId), onSuccess, onFail, onError);

    public void MailReceiveOne(long mailId, Action<ResponseMailReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMailReceive(mailId), onSuccess, onFail, onError);

    public void MailRemoveOne(long mailId, Action<ResponseMailRemove>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMailRemove(mailId), onSuccess, onFail, onError);

    public void MailReceiveAll(Action<ResponseMailReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMailReceiveAll(), onSuccess, onFail, onError);

    public void MailRemoveAll(Action<ResponseMailRemove>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMailRemoveAll(), onSuccess, onFail, onError);
}
