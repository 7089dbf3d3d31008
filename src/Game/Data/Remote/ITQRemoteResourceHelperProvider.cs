using Morvale.Utils;
using TQ.ServerApis.Responses.Entities;

namespace TQ.RemoteResourceHelpers;

/// Who owns content that the servers replace, and hears how its loading goes. Sizes are in bytes.
public interface ITQRemoteResourceHelperProvider
{
    TQSettings? Settings { get; }
    EntityCloudFrontAccessInfo? CloudFrontAccessInfo { get; }

    void OnLoadStart(string id);
    void OnLoadProgress(string id, ulong loadedSize, ulong totalSize);
    void OnLoadComplete(string id);
    void Log(MVLogger.LogType logType, string message);
    void Debug(string message);
}
