using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// The account, and coming back to it.
public partial class TQServerApiGame
{
    public void LoginGuest(string accountId, TQLanguageType langType, bool byReconnect,
        Action<ResponseLogin>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestLoginGuest(accountId, Language(langType), byReconnect), onSuccess, onFail, onError);

    public void LoginFirebase(string firebaseToken, TQLanguageType langType, bool byReconnect,
        Action<ResponseLogin>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestLoginFirebase(firebaseToken, Language(langType), byReconnect), onSuccess, onFail, onError);

    /// -1: as it was.
    public void UpdatePrivacy(int agreeToTermsAndConditions, int optInOutConsent, int pushConsent, int marketingConsent, int pushNightTimeConsent,
        Action<ResponsePrivacy>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestPrivacy(agreeToTermsAndConditions, optInOutConsent, pushConsent, marketingConsent, pushNightTimeConsent), onSuccess, onFail, onError);

    public void Disable(Action<ResponseSignOff>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestSignOff(), onSuccess, onFail, onError);

    public void LinkFirebase(int loginType, string idToken, Action<ResponseLinkFirebase>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestLinkFirebase(loginType, idToken), onSuccess, onFail, onError);

    /// Of the two accounts that LinkFirebase has just offered.
    public void LinkFirebaseSwitch(int loginType, string selectedAccountIdWillBeAlive, string notSelectedAccountIdWillBeDisabled,
        Action<ResponseLinkFirebaseSwitch>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestLinkFirebaseSwitch(loginType, selectedAccountIdWillBeAlive, notSelectedAccountIdWillBeDisabled), onSuccess, onFail, onError);

    public void ChangeNickname(string nickname, Action<ResponseChangeNickname>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestChangeNickname(nickname), onSuccess, onFail, onError);

    /// Whether today's extra reward may follow an advertisement.
    public void LoginRewardFlag(Action<ResponseLoginRewardFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestLoginRewardFlag(), onSuccess, onFail, onError);

    public void LoginRewardCost(Action<ResponseLoginRewardCost>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestLoginRewardCost(), onSuccess, onFail, onError);

    static int Language(TQLanguageType type) => (int)TQLanguageTypeUtil.ConvertToServerLangType(type);
}
