using Morvale.Utils;

/// What a build is: its version, its servers, and what it shows to its developers.
[Saved]
public sealed class TQSettings
{
    public TQSettingsSharedInfo sharedInfo = new();
    /// Numbers between dots, two at least.
    public string version = "0.0.1";
    /// Never REVIEW: the central server alone decides that.
    public TQServerStage serverStage = TQServerStage.DEV;
    public TQSettingsAds ads = new();
    public bool useAppsFlyer;
    public TQSettingsAppsFlyer appsFlyer = new();
    /// Of the central server.
    public string centralUrl = "";
    /// How the game servers of the two regions name themselves. Rooms meet in the region of the players' server.
    public string serverInfoAsia = "", serverInfoGlobal = "";
    /// Of one request, in seconds.
    public float httpTimout = 10;
    public MVLogger.LogType logTypes;
    public MVLogger.OutputType logOutputTypes;
    public bool isShowServerFailPopup, isShowServerErrorPopup;
    public SceneObject? debugTools;

    TQServerStage _currentServerStage;

    /// The stage in force: the configured one, until the server says otherwise.
    public TQServerStage currentServerStage
    {
        get
        {
            if (_currentServerStage != TQServerStage.UNDEFINED) return _currentServerStage;
            if (serverStage == TQServerStage.REVIEW) throw new Exception("serverStage 의 기본값은 TQServerStage.REVIEW 일 수 없습니다.");
            return _currentServerStage = serverStage;
        }
    }

    public bool isReal => currentServerStage.isReal();

    public void SetCurrentServerStage(TQServerStage value) => _currentServerStage = value;

    public TQPlatformType GetCurrentPlatform() => TQPlatformType.AOS;

    public string GetDisplayVersion() => $"Ver.{version}" + currentServerStage switch
    {
        TQServerStage.REVIEW => " (R)",
        TQServerStage.QA => " (Q)",
        TQServerStage.DEV => " (D)",
        TQServerStage.LOCAL => " (L)",
        _ => ""
    };

    /// "1.4" for 1.4.2: players of these versions meet.
    public string GetMultiLobbyId()
    {
        string[] parts = version.Split('.');
        return $"{parts[0]}.{parts[1]}";
    }

    /// The game server's address always comes from the central server.
    public string GetForceGameServerUrl() => "";

    /// Pages of the house itself are written from its central server on, such as "../terms".
    public string AddressOf(string? page) =>
        string.IsNullOrEmpty(page) ? "" : Uri.TryCreate(centralUrl, UriKind.Absolute, out var house) ? new Uri(house, page).ToString() : page;
}
