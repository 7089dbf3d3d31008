using Morvale.IO;
using Morvale.Utils;
using TQ.ServerApis.Responses.Central;
using static TQVersionUtil;

public sealed partial class TQServerApiCentral
{
    /// What the server says of this platform's versions.
    public EntityAppVersion? currentVersion { get; private set; }

    /// Asks whether this build may play. One that is newer than the players' own is sent to those who review it, if there is a
    /// server for them.
    public void GetAppVersion(TQSettings settings, Action<CompareResult>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError)
    {
        var platform = settings.GetCurrentPlatform();
        string asked = settings.centralUrl;
        string? question = House.Mark == "" ? null : HouseProof.NewQuestion();
        Ask(asked, reply =>
        {
            if (question == null) Judge(reply);
            else MVCoroutineUtil.StartCoroutine(Visits.FindNumber(reply, asked, number =>
            {
                if (number == null)
                {
                    Visits.Meet(reply, question, asked);
                    Judge(reply);
                    return;
                }
                settings.centralUrl = number;
                GetAppVersion(settings, onSuccess, onFail, onError);
            }));
        });

        void Judge(ResponseAppVersion reply)
        {
            currentVersion = reply.GetAppVersionByPlatform(platform);
            var result = Compare(currentVersion);
            string? review = reply.GetReviewServerByPlatform(platform)?.url;
            if (result != CompareResult.NOT_AVAILABLE || string.IsNullOrEmpty(review) || review == settings.centralUrl)
            {
                onSuccess?.Invoke(result);
                return;
            }
            settings.SetCurrentServerStage(TQServerStage.REVIEW);
            logger.Debug($"Redirect to the review server: {review}");
            Ask(review, again => onSuccess?.Invoke(Compare(again.GetAppVersionByPlatform(platform))));
        }

        void Ask(string url, Action<ResponseAppVersion> onReply)
        {
            Connect(url, settings.httpTimout);
            Request(new RequestAppVersion().Path, question == null ? null : new() { [HouseProof.Question] = question }, null, onReply, onFail, onError);
        }

        CompareResult Compare(EntityAppVersion? offered)
        {
            var result = GetCompareResult(settings.version, offered);
            logger.Debug($"The app's version against the server's: {result}");
            return result;
        }
    }

    public void CreateGuest(Action<ResponseCreateAccount>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError) =>
        Request(new RequestCreateGuest(), onSuccess, onFail, onError);

    /// For those who run the servers and know their secret.
    public void CreateGuestSuper(string secret, Action<ResponseCreateAccount>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError) =>
        Request(new RequestCreateGuestSuper(secret), onSuccess, onFail, onError);

    public void VerifyGuest(string accountId, RequestVerifyPrivacyParam? optinalParams,
        Action<ResponseVerifyAccount>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError) =>
        Verify(new RequestVerifyGuest(accountId), optinalParams, onSuccess, onFail, onError);

    public void VerifyFirebase(TQPlatformType platform, string firebaseToken, RequestVerifyPrivacyParam? optinalParams,
        Action<ResponseVerifyAccount>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError) =>
        Verify(new RequestVerifyFirebase(platform.ToString(), firebaseToken), optinalParams, onSuccess, onFail, onError);

    /// For loading the game's content.
    public void RenewAccessInfo(string accountId, Action<ResponseRenewAccessInfo>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError) =>
        Request(new RequestRenewAccessInfo(accountId), onSuccess, onFail, onError);

    /// Answers with the account that the code is for.
    public void RecoveryCode(string recoveryCode, Action<ResponseVerifyAccount>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError) =>
        Request(new RequestRecoveryCode(recoveryCode), onSuccess, onFail, onError);

    void Verify(RequestVerify account, RequestVerifyPrivacyParam? consents,
        Action<ResponseVerifyAccount>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError)
    {
        var body = ServerJson.Body(account)!;
        consents?.SetValues(body);
        Request(account.Path, null, body, onSuccess, onFail, onError);
    }
}
