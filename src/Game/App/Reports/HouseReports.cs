using System.Net.Http.Json;

/// Tells the house where the player is what he does, without his name. Nobody else hears of it, and nothing waits for it.
public sealed class HouseReports : IAttributionService
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    public bool IsStopped { get; private set; }

    public void Start(string devKey, string appId, bool isDebug, Action<string, string> onAnswer) { }
    public void Stop(bool isStopped) => IsStopped = isStopped;
    public void SetSharingFilter(params string[] partners) { }

    public void Send(string eventName, IReadOnlyDictionary<string, string> eventValues)
    {
        if (Uri.TryCreate(TQRootV2.Instance.settings.AddressOf("../reports"), UriKind.Absolute, out var address))
            _ = Send(App.Current.Host.Network, new(HttpMethod.Post, address) { Content = JsonContent.Create(new { name = eventName, values = eventValues }) });
    }

    static async Task Send(INetwork network, HttpRequestMessage message)
    {
        try
        {
            using var end = new CancellationTokenSource(patience);
            using (message) (await network.Send(message, end.Token).ConfigureAwait(false)).Dispose();
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException) { }
    }
}
