using System.Globalization;

/// One thing that a player did. What is added in the same frame goes with it.
public sealed class TQAppsFlyer(TQAppsFlyerEventName eventName)
{
    public TQAppsFlyerEventName eventName { get; } = eventName;

    /// In the order in which they were added; none at first.
    public Dictionary<string, string>? eventValues { get; private set; }

    public static TQAppsFlyer Create(TQAppsFlyerEventName eventName, IEnumerable<KeyValuePair<TQAppsFlyerEventParams, object>>? trackingParams = null)
    {
        var made = new TQAppsFlyer(eventName);
        foreach (var (param, value) in trackingParams ?? []) made.Add(param, value);
        if (TQRootV2.Instance.appsFlyerManager is { } manager) manager.AddQueue(made);
        else TQRootV2.Instance.Log(Morvale.Utils.MVLogger.LogType.Warning, "TQRootV2.Instance.appsFlyerManager == null!");
        return made;
    }

    /// Each only once.
    public TQAppsFlyer Add(TQAppsFlyerEventParams param, object? value)
    {
        (eventValues ??= []).Add(param.ToString(), Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
        return this;
    }
}
