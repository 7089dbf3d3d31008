/// How the service that counts installations knows this app.
[Saved]
public sealed class TQSettingsAppsFlyer
{
    public string _devKey = "", _appIdAOS = "", _appIdIOS = "";

    public string devKey => _devKey;
    public string appId => _appIdAOS;
}
