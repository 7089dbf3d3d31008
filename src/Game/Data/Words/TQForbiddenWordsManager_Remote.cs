/*
 * Fetches the list of forbidden words through a resource helper, to which this component hands
 * itself as the provider of settings, access information, version and log. Initialization fills
 * those in and builds the helper. Load of the base class then runs LoadResource, which gives the
 * helper Take as the place to deliver the list.
 */
using Morvale.Utils;
using TQ.RemoteResourceHelpers;
using TQ.ServerApis.Responses.Entities;

/// The list as the servers have it now.
public sealed class TQForbiddenWordsManager_Remote : TQForbiddenWordsManager, ITQRemoteResourceHelperProvider
{
    MVLogger? _logger;
    TQRemoteResourceHelper_ForbiddenWords? resourceHelper;

    public EntityForbiddenWordsVersion? ForbiddenWordsVersion { get; private set; }
    public TQSettings? Settings { get; private set; }
    public EntityCloudFrontAccessInfo? CloudFrontAccessInfo { get; private set; }

    /// Before the first load.
    public void Initialization(TQSettings settings, EntityCloudFrontAccessInfo? cloudFrontAccessInfo, EntityForbiddenWordsVersion? forbiddenWordsVersion)
    {
        Settings = settings;
        CloudFrontAccessInfo = cloudFrontAccessInfo;
        ForbiddenWordsVersion = forbiddenWordsVersion;
        _logger = new("TQForbiddenWordsManager_Remote", settings.logTypes, settings.logOutputTypes);
        resourceHelper = new(this);
    }

    public void OnLoadStart(string id) => Debug($"OnForbiddenWordsLoadStart(): {id}");
    public void OnLoadProgress(string id, ulong loadedSize, ulong totalSize) => Debug($"OnForbiddenWordsLoadProgress(): {id} = {loadedSize}/{totalSize}");
    public void OnLoadComplete(string id) => Debug($"OnForbiddenWordsLoadComplete(): {id}");
    /// <summary>
    /// Silent until Initialization has made the logger.
    /// </summary>
    public void Log(MVLogger.LogType logType, string message) => _logger?.Log(logType, message);
    public void Debug(string message) => _logger?.Debug(message);

    protected override Steps LoadResource()
    {
        // Without Initialization there is no helper: the load still ends, Initialized turns true
        // and onComplete is called, but there is no list.
        if (resourceHelper != null) yield return Wait.For(resourceHelper.Load(Take));
    }
}
