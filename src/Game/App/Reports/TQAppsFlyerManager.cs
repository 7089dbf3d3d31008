using System.Text;
using Morvale.Utils;

/// The service that is told what players do.
public interface IAttributionService
{
    bool IsStopped { get; }

    /// Its answers are texts for the log.
    void Start(string devKey, string appId, bool isDebug, Action<string, string> onAnswer);
    void Stop(bool isStopped);

    /// Partners who hear nothing. "all": nobody hears anything.
    void SetSharingFilter(params string[] partners);
    void Send(string eventName, IReadOnlyDictionary<string, string> eventValues);
}

/// Where there is no such service. What would be sent goes nowhere.
public sealed class NoAttribution : IAttributionService
{
    public bool IsStopped { get; private set; }

    public void Start(string devKey, string appId, bool isDebug, Action<string, string> onAnswer) { }
    public void Stop(bool isStopped) => IsStopped = isStopped;
    public void SetSharingFilter(params string[] partners) { }
    public void Send(string eventName, IReadOnlyDictionary<string, string> eventValues) { }
}

/// Sends what happened, one event a frame, unless the server wants to hear nothing of it.
public sealed class TQAppsFlyerManager : Component, IAttribution
{
    const string All = "ALL";

    readonly List<string> ignoreEventNames = [];
    readonly Queue<TQAppsFlyer> eventPool = [];
    readonly StringBuilder _logMessages = new();
    MVLogger? _logger;
    TQSettings? settings;

    public IAttributionService service = new HouseReports();

    protected override void Frame()
    {
        if (settings == null || service.IsStopped || !eventPool.TryDequeue(out var next)) return;
        next.Add(TQAppsFlyerEventParams.tq_common_server_stage, settings.currentServerStage).Add(TQAppsFlyerEventParams.tq_common_app_version, settings.version);
        string name = next.eventName.ToString();
        _logMessages.Append($"sendEvent() eventName: <b>{name}</b> :: ");
        foreach (var (key, value) in next.eventValues!) _logMessages.Append($"{key}: {value}, ");
        _logMessages.Append("\n => ").Append(Send(settings, name, next.eventValues));
        _logger!.Debug(_logMessages);
        _logMessages.Clear();
    }

    public void Init(TQSettings settings)
    {
        service.Start(settings.appsFlyer.devKey, settings.appsFlyer.appId, !settings.isReal, (what, text) => LogDebug(what, text));
        _logger = new(nameof(TQAppsFlyerManager), settings.logTypes, settings.logOutputTypes);
        _logger.SetLabelColor(0, 0.6f, 0.8509804f, 1);
        _logger.Debug("Init()");
        if (!settings.useAppsFlyer) _logger.Debug(" - <color=#ff0000>[WARNING]</color> TQRootV2.Instance.settings.useAppsFlyer is <color=#ff0000>false</color>");
        this.settings = settings;
    }

    /// They add to those before, each once: a start that was tried again brings them again. "ALL" alone silences everything.
    public void SetIgnoreEvents(string[] eventNames) => ignoreEventNames.AddRange(eventNames.Except(ignoreEventNames));

    public void AddQueue(TQAppsFlyer entity) => eventPool.Enqueue(entity);

    void IAttribution.Report(string eventName, params (string Name, string Value)[] values)
    {
        var made = TQAppsFlyer.Create(Enum.Parse<TQAppsFlyerEventName>(eventName));
        foreach (var (name, value) in values) made.Add(Enum.Parse<TQAppsFlyerEventParams>(name), value);
    }

    public void OptOut()
    {
        service.Stop(true);
        service.SetSharingFilter("all");
    }

    /// What he did before stays his own.
    public void OptIn()
    {
        eventPool.Clear();
        service.Stop(false);
        service.SetSharingFilter("");
    }

    public void LogDebug(params string[] messages) => _logger?.Debug(string.Join(':', messages));

    /// Tells what became of it.
    string Send(TQSettings settings, string name, Dictionary<string, string> values)
    {
        if (!settings.useAppsFlyer) return "<color=#ff0000>useAppsFlyer == false</color>";
        if (ignoreEventNames is [All]) return "<color=#ff0000>IGNORE_ALL</color>";
        if (ignoreEventNames.Contains(name)) return "<color=#ffa500>IGNORED</color>";
        service.Send(name, values);
        return "<color=#ffff00>SENDED</color>";
    }
}
