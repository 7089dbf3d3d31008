using Morvale.Templates;
using Morvale.Utils;

/// The application's root.
public sealed class TQRootV2 : MonoSingleton<TQRootV2>
{
    /// The game's tuning values, as the server sent them.
    public readonly TQConstManager constManager = new();

    public TQBackKeyHandler? backKeyHandler;
    public TQInAppReviewManager? inAppReviewManager;

    MVLogger? _logger;

    public TQSettings settings => TQSettingsPack.Instance.GetSettings();

    /// The way to the servers.
    public TQServerApiManager serverApiManager => field ??= new(settings.logTypes, settings.logOutputTypes);

    /// Who plays.
    public TQPlayer player { get; } = new();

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

    public TQFontManager_Static? fontManagerStatic { get; set; }

    public void Log(string message) => (_logger ??= new(nameof(TQRootV2), settings.logTypes, settings.logOutputTypes)).Debug(message);

    public void Quit() => App.Quit();

    public void RateAndReview() => inAppReviewManager?.RateAndReview(this);

    /// Opens the player's mail program.
    public void SendCSEmail() => Browser.Open("mailto:?subject=" + Uri.EscapeDataString("[Morvale] Please enter a title."));
}
