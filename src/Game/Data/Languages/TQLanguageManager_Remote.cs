using Morvale.Language;
using Morvale.Utils;
using TQ.RemoteResourceHelpers;
using TQ.ServerApis.Responses.Entities;

/// The messages as the servers have them now.
public sealed class TQLanguageManager_Remote : TQLanguageManager, ITQRemoteResourceHelperProvider
{
    readonly Dictionary<string, string> messagePool = [];
    MVLogger? _logger;
    TQRemoteResourceHelper_LangPack? resourceHelper;

    public List<EntityLangPackVersion> LangPackVersions { get; private set; } = [];
    public TQSettings? Settings { get; private set; }
    public EntityCloudFrontAccessInfo? CloudFrontAccessInfo { get; private set; }

    /// Has the texts that a pack lacks: it may be older than the game, or hold only what was corrected.
    public TQLanguageManager_Local? Local { get; set; }

    /// A pack came.
    public bool HasContent => messagePool.Count > 0;

    /// Before the first load.
    public void Initialization(TQSettings settings, EntityCloudFrontAccessInfo? cloudFrontAccessInfo, List<EntityLangPackVersion> langPackVersions)
    {
        Settings = settings;
        CloudFrontAccessInfo = cloudFrontAccessInfo;
        LangPackVersions = langPackVersions;
        _logger = new("TQLanguageManager_Remote", settings.logTypes, settings.logOutputTypes);
        resourceHelper = new(this);
    }

    public void OnLoadStart(string id) => Debug($"OnLangPackLoadStart(): {id}");
    public void OnLoadProgress(string id, ulong loadedSize, ulong totalSize) => Debug($"OnLangPackLoadProgress(): {id} = {loadedSize}/{totalSize}");
    public void OnLoadComplete(string id) => Debug($"OnLangPackLoadComplete(): {id}");
    public void Log(MVLogger.LogType logType, string message) => _logger?.Log(logType, message);
    public void Debug(string message) => _logger?.Debug(message);

    protected override Steps LoadLangPackProcess(TQLanguageType language)
    {
        currentLang = language;
        if (resourceHelper != null) yield return Wait.For(resourceHelper.Load(language, OnLoaded));
    }

    protected override string GetMessageTemplate(string messageID) => messagePool.GetValueOrDefault(messageID) ?? Local?.TemplateOf(messageID) ?? messageID;

    void OnLoaded(string pack)
    {
        messagePool.Clear();
        foreach (var row in LanguagePack.Read(pack)) messagePool[row.langId] = row.message;
    }
}
