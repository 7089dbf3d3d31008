using Morvale.Templates;
using Morvale.Utils;
using TQ.Ads;

/// The application's root: its settings, its services, and the account that plays. It lives for the whole run.
public sealed partial class TQRootV2 : MonoSingleton<TQRootV2>
{
    /// Lists that came with the verification: where downloads are, and their versions.
    public EntityCloudFrontAccessInfo? cloudFrontAccessInfo;
    public List<EntityBookDataVersion> bookDataVersions = [];
    public List<EntityAssetBundleContentVersion> assetBundleContentVersions = [];
    public List<EntityLangPackVersion> langPackVersions = [];
    public EntityForbiddenWordsVersion? forbiddenWordsVersion;

    public TQRootDevConfigure devConfigure = new();
    public bool _useAutoOnDebugMode;

    /// The game's tuning values, as the server sent them.
    public readonly TQConstManager constManager = new();

    public readonly TQAccountManager accountManager = new();

    public TQBackKeyHandler? backKeyHandler;
    public TQInAppReviewManager? inAppReviewManager;
    public TQNotificationManager? notificationManager;
    public TQAdManager? adManager;
    public TQAppsFlyerManager? appsFlyerManager;
    public TQSigningManager? signingManager;
    public TQPurchaseManager? purchaseManager;
    public TQGameDataManager_Local? gameDataManagerLocal;
    public TQGameDataManager_Remote? gameDataManagerRemote;
    public TQLanguageManager_Local? languageManagerLocal;
    public TQLanguageManager_Remote? languageManagerRemote;
    public TQForbiddenWordsManager_Local? forbiddenWordsManagerLocal;
    public TQForbiddenWordsManager_Remote? forbiddenWordsManagerRemote;

    MVLogger? _logger;

    public TQSettings settings => TQSettingsPack.Instance.GetSettings();

    /// The way to the servers.
    public TQServerApiManager serverApiManager { get => field ??= new(settings.logTypes, settings.logOutputTypes); set; }

    /// Who plays.
    public TQPlayer player => accountManager.player;

    /// Of this run.
    public TQLanguageType langType { get; set; }

    /// The one in force. Everything that is written by keys asks it.
    public TQLanguageManager? languageManager
    {
        get;
        set
        {
            field?.OnChangeLanguage -= App.Fonts.Refresh;
            field = value;
            field?.OnChangeLanguage += App.Fonts.Refresh;
            App.Fonts.Lookup = static key => key.GetML();
        }
    }

    public TQForbiddenWordsManager? forbiddenWordsManager { get; set; }

    public TQFontManager_Static? fontManagerStatic { get; set; }

    public TQFontManager? fontManager => fontManagerStatic;

    protected override void OnAwake() => App.Clock.Rate = 60;

    public void Log(MVLogger.LogType type, string message) => _logger?.Log(type, message);

    public void Log(string message) => Log(MVLogger.LogType.Debug, message);
}
