using Morvale.Net;
using Morvale.Utils;

namespace TQ.RemoteResourceHelpers;

/// Downloads what only players with a signed cookie may have. The cookie goes to no log.
public static class TQCloudFrontLoader
{
    /// Seconds without a byte after which nothing more will come.
    const float Silence = 10;

    /// What could not be had is empty. OnLost: before that, where nobody could answer. An access that has run out is renewed first; if that
    /// fails the old one must do.
    public static Steps Load(EntityCloudFrontAccessInfo accessInfo, string url, Action? onStart, Action<ulong>? onProgress, Action<byte[]>? onComplete,
        Action<MVLogger.LogType, string>? onLog, Action? onLost = null)
    {
        if (MVServerTimeManager.Instance.ServerTimeMilliseconds > accessInfo.expiredTime)
        {
            onLog?.Invoke(MVLogger.LogType.Warning, "cloudFrontAccessInfo is Expired");
            var renewal = new RenewAccessInfo();
            renewal.Load(accessInfo);
            while (!renewal.isFinished) yield return Wait.Frame;
        }
        onStart?.Invoke();
        onLog?.Invoke(MVLogger.LogType.Debug, "load from CloudFront: " + url);
        using var download = WebRequest.Get(url, Timeout.InfiniteTimeSpan, ("Cookie", accessInfo.CookieValue));
        long received = 0;
        for (float silent = 0; silent < Silence; silent += App.Current.Clock.RealDelta)
        {
            bool isDone = download.IsDone;
            onProgress?.Invoke((ulong)download.Received);
            if (isDone) break;
            if (download.Received > received) (received, silent) = (download.Received, 0);
            yield return Wait.Frame;
        }
        if (!download.IsDone || download.Error != null || download.Status >= 500) onLost?.Invoke();
        onComplete?.Invoke(download.Succeeded ? download.Body : []);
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
