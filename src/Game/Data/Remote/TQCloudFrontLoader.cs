using System.Net.Http;
using Morvale.Net;
using Morvale.Utils;

namespace TQ.RemoteResourceHelpers;

/// Downloads what only players with a signed cookie may have. The cookie goes to no log.
public static class TQCloudFrontLoader
{
    static readonly HttpClient client = new(new SocketsHttpHandler { UseCookies = false, AllowAutoRedirect = false }) { Timeout = Timeout.InfiniteTimeSpan };

    /// What could not be had is empty. An access that has run out is renewed first; if that fails the old one must do.
    public static Steps Load(EntityCloudFrontAccessInfo accessInfo, string url, Action? onStart, Action<ulong>? onProgress, Action<byte[]>? onComplete,
        Action<MVLogger.LogType, string>? onLog)
    {
        if (MVServerTimeManager.Instance.ServerTimeMilliseconds > accessInfo.expiredTime)
        {
            onLog?.Invoke(MVLogger.LogType.Warning, "cloudFrontAccessInfo is Expired");
            var renewal = new RenewAccessInfo();
            renewal.Load(accessInfo);
            while (!renewal.isFinished) yield return Wait.Frame;
        }
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        request.Headers.TryAddWithoutValidation("Cookie", accessInfo.CookieValue);
        onStart?.Invoke();
        onLog?.Invoke(MVLogger.LogType.Debug, "load from CloudFront: " + url);
        using var abandoned = new CancellationTokenSource();
        var received = new Received();
        var download = Download(request, received, abandoned.Token);
        try
        {
            while (true)
            {
                bool isDone = download.IsCompleted;
                onProgress?.Invoke((ulong)Interlocked.Read(ref received.Bytes));
                if (isDone) break;
                yield return Wait.Frame;
            }
        }
        finally { abandoned.Cancel(); }
        onComplete?.Invoke(download.Result);
    }

    /// Never fails.
    static async Task<byte[]> Download(HttpRequestMessage request, Received received, CancellationToken abandoned)
    {
        try
        {
            using var reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, abandoned).ConfigureAwait(false);
            if (!reply.IsSuccessStatusCode) return [];
            await using var body = await reply.Content.ReadAsStreamAsync(abandoned).ConfigureAwait(false);
            using var whole = new MemoryStream();
            byte[] part = new byte[65536];
            for (int read; (read = await body.ReadAsync(part, abandoned).ConfigureAwait(false)) > 0; Interlocked.Add(ref received.Bytes, read)) whole.Write(part, 0, read);
            return whole.ToArray();
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or InvalidOperationException) { return []; }
    }

    sealed class Received
    {
        internal long Bytes;
    }
}

/// Asks the central server for a new access.
public sealed class RenewAccessInfo
{
    public bool isFinished { get; private set; }

    public void Load(EntityCloudFrontAccessInfo accessInfo)
    {
        isFinished = false;
        var root = TQRootV2.Instance;
        root.serverApiManager.central.RenewAccessInfo(root.accountManager.authInfo.accountId, reply =>
        {
            if (reply.cloudFrontAccessInfo != null) accessInfo.Set(reply.cloudFrontAccessInfo);
            isFinished = true;
        }, _ => isFinished = true, _ => isFinished = true);
    }
}
