using static TQAppsFlyerEventName;

namespace Game.Tests;

/// What is told of players to a service that counts.
public sealed class ReportTests : IDisposable
{
    readonly App app = new() { Logged = static (_, _) => { } };
    readonly Service service = new();
    readonly TQAppsFlyerManager manager;

    public ReportTests()
    {
        manager = TQRootV2.Instance.appsFlyerManager = new SceneObject("reports").Add<TQAppsFlyerManager>();
        manager.service = service;
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void OneGoesOutInAFrameWithAllThatWasAddedToIt()
    {
        TQAppsFlyer.Create(af_login);
        manager.Init(new() { useAppsFlyer = true, version = "1.2" });
        TQAppsFlyer.Create(tq_character).Add(TQAppsFlyerEventParams.tq_level, 3);
        app.Frame(0.02);
        Assert.Equal(["af_login tq_common_server_stage=DEV tq_common_app_version=1.2"], service.Sent);
        app.Frame(0.02);
        Assert.Equal("tq_character tq_level=3 tq_common_server_stage=DEV tq_common_app_version=1.2", service.Sent[1]);
    }

    /// "ALL" among others is a name like any other.
    [Theory]
    [InlineData("ALL", 0)]
    [InlineData("ALL|af_login", 1)]
    [InlineData("", 2)]
    public void TheServerSaysWhatIsNotSent(string ignored, int sent)
    {
        manager.Init(new() { useAppsFlyer = true });
        for (int i = 0; i < 2; i++) manager.SetIgnoreEvents(ignored.Split('|')); // the first start was cut off
        TQAppsFlyer.Create(af_login);
        TQAppsFlyer.Create(tq_roulette);
        for (int i = 0; i < 3; i++) app.Frame(0.02);
        Assert.Equal(sent, service.Sent.Count);
    }

    [Fact]
    public void WhoOptedOutIsNotReported()
    {
        manager.Init(new() { useAppsFlyer = true });
        manager.OptOut();
        TQAppsFlyer.Create(af_login);
        app.Frame(0.02);
        Assert.Equal((0, "all"), (service.Sent.Count, service.Filter));
        manager.OptIn();
        TQAppsFlyer.Create(tq_roulette);
        for (int i = 0; i < 3; i++) app.Frame(0.02);
        Assert.StartsWith("tq_roulette", Assert.Single(service.Sent));
    }

    sealed class Service : IAttributionService
    {
        public readonly List<string> Sent = [];
        public string Filter = "";

        public bool IsStopped { get; private set; }

        public void Start(string devKey, string appId, bool isDebug, Action<string, string> onAnswer) { }
        public void Stop(bool isStopped) => IsStopped = isStopped;
        public void SetSharingFilter(params string[] partners) => Filter = string.Join(",", partners);
        public void Send(string eventName, IReadOnlyDictionary<string, string> eventValues) =>
            Sent.Add(string.Join(' ', [eventName, .. eventValues.Select(one => $"{one.Key}={one.Value}")]));
    }
}
