using Morvale.Utils;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// Whatever a server refuses, and whatever does not reach one, is told to the player here, after whoever had asked heard of it.
public sealed partial class TQRootV2
{
    static PopupManager Popups => PopupManager.Instance;

    void OnCentralServerFail(string api, ResponseCentralHeader header) =>
        Tell(settings.isShowServerFailPopup, "- CentralServer.FAIL -", $"-api: {api}\n----\n{header.ToLog()}", () =>
        {
            switch (header.result)
            {
                case ResponseCentralHeader.Status.UnderConstruct: Popups.OpenUnderConstructor(header.ParseErrorBody<EntityMaintenance>() ?? new()); break;
                case ResponseCentralHeader.Status.BannedAccount: Popups.OpenBannedAccount(); break;
                default: Popups.OpenApiFail(header.result.ToString()); break;
            }
        });

    void OnGameServerFail(string api, ResponseGameHeader header) =>
        Tell(settings.isShowServerFailPopup, "- GameServer.FAIL -", $"-api: {api}\n----\n{header.ToLog()}", () =>
        {
            switch (header.errorCode)
            {
                case "BANNED_ACCOUNT": Popups.OpenBannedAccount(); break;
                // The newest tables were just loaded, unless they have changed since an earlier try: those come with the next start.
                case "BOOK_VERSION_UPDATED" when !_isInit && gameDataManagerRemote!.HeldBooks == bookDataVersions: Popups.OpenApiFail("OTHER_VERSION", Quit); break;
                case "DISMATCH_SESSION" or "BOOK_VERSION_UPDATED": Popups.OpenApiFail(header.errorCode, Quit); break;
                case "UNDER_CONSTRUCT": Popups.OpenUnderConstructor(header.ParseErrorBody<EntityMaintenance>() ?? new()); break;
                case "NICKNAME_LOCKED":
                    Popups.OpenConfirm("NICKNAME_CHANGE".GetML(), "NICKNAME_LOCKED".GetML(DateOf(header.ParseErrorBody<EntityNicknameLocked>())));
                    break;
                default: Popups.OpenApiFail(header.errorCode, _isInit ? null : AskServers); break;
            }
        });

    void OnCentralServerError(string api, TQHttpError error) => TellError("- CentralServer.ERROR -", api, error);

    void OnGameServerError(string api, TQHttpError error) => TellError("- GameServer.ERROR -", api, error);

    void TellError(string title, string api, TQHttpError error) =>
        Tell(settings.isShowServerErrorPopup, title, $"-api: {api}\n-state: {error.state}\n-responseCode: {error.responseCode}\n-message: {error.message}",
            () => Popups.OpenConfirm("COM31".GetML(), (error.state == TQHttpError.ErrorState.UNSAFE ? "UNSAFE_HOUSE" : "NETWORK_ISSUE").GetErrorML(), _isInit ? null : AskServers));

    /// Developers may read the details first.
    void Tell(bool isDetailed, string title, string details, Action tell)
    {
        if (isDetailed && !settings.isReal) Popups.OpenConfirm(title, details, tell);
        else tell();
    }

    static string DateOf(EntityNicknameLocked? locked) => MVDateUtil.DateToString((locked?.nicknameLockTime ?? 0) / 1000, useUTC: false);

    void OnCentralFailApi(ResponseCentralHeader header) => Log($"OnCentralFailApi(): {header.result}");
    void OnGameFailApi(ResponseGameHeader header) => Log($"OnGameFailApi(): {header.errorCode}");
    void OnErrorApi(TQHttpError error) => Log($"OnErrorApi(): {error.message}");
}
