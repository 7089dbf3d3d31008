using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// The account, and coming back to it.
public partial class TQServerApiGame
{
    public void LoginGuest(string accountId, TQLanguageType langType, bool byReconnect,
        Action<ResponseLogin>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Login("auth/login/guest", "accountId", accountId, langType, byReconnect, onSuccess, onFail, onError);

    public void LoginFirebase(string firebaseToken, TQLanguageType langType, bool byReconnect,
        Action<ResponseLogin>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Login("auth/login/firebase", "idToken", firebaseToken, langType, byReconnect, onSuccess, onFail, onError);

    /// -1: as it was.
    public void UpdatePrivacy(int agreeToTermsAndConditions, int optInOutConsent, int pushConsent, int marketingConsent, int pushNightTimeConsent,
        Action<ResponsePrivacy>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("account/update/privacy", null, new()
        {
            ["agreeToTermsAndConditions"] = agreeToTermsAndConditions, ["optInOutConsent"] = optInOutConsent, ["pushConsent"] = pushConsent,
            ["marketingConsent"] = marketingConsent, ["pushNightTimeConsent"] = pushNightTimeConsent
        }, onSuccess, onFail, onError);

    public void Disable(Action<ResponseSignOff>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("account/disable", null, null, onSuccess, onFail, onError);

    public void LinkFirebase(int loginType, string idToken, Action<ResponseLinkFirebase>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("account/link/firebase", null, new() { ["loginType"] = loginType, ["idToken"] = idToken }, onSuccess, onFail, onError);

    /// Of the two accounts that LinkFirebase has just offered.
    public void LinkFirebaseSwitch(int loginType, string selectedAccountIdWillBeAlive, string notSelectedAccountIdWillBeDisabled,
        Action<ResponseLinkFirebaseSwitch>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("account/link/firebase/switch", null, new()
        {
            ["loginType"] = loginType, ["selectedAccountIdWillBeAlive"] = selectedAccountIdWillBeAlive,
            ["notSelectedAccountIdWillBeDisabled"] = notSelectedAccountIdWillBeDisabled
        }, onSuccess, onFail, onError);

    public void ChangeNickname(string nickname, Action<ResponseChangeNickname>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("player/changenickname", null, new() { ["nickname"] = nickname }, onSuccess, onFail, onError);

    /// Whether today's extra reward may follow an advertisement.
    public void LoginRewardFlag(Action<ResponseLoginRewardFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("loginreward/flag", null, new(), onSuccess, onFail, onError);

    public void LoginRewardCost(Action<ResponseLoginRewardCost>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("loginreward/cost", null, new(), onSuccess, onFail, onError);

    void Login(string api, string key, string credential, TQLanguageType langType, bool byReconnect, Action<ResponseLogin>? onSuccess, Fail? onFail, Error? onError) =>
        Request(api, null, new()
        {
            [key] = credential, ["language"] = (int)TQLanguageTypeUtil.ConvertToServerLangType(langType), ["byReconnect"] = byReconnect
        }, onSuccess, onFail, onError);
}
