using Morvale.Utils;
using TQ.RemoteResourceHelpers;

/// Replaces the built-in tables by those that the servers have now.
public sealed partial class TQGameDataManager_Remote : Component, ITQRemoteResourceHelperProvider
{
    MVLogger? _logger;
    TQRemoteResourceHelper_GameData? resourceHelper;

    /// Who loaded the tables of this run: a second sign-in loads none again, whatever the servers have by then.
    TQRemoteResourceHelper_GameData? loader;
    Action<string, int, int>? _onBookLoadProgress;
    Dictionary<string, Setter>? setters;

    /// Not while the house is silent: another load brings the rest.
    public bool isInit { get; private set; }

    /// In the order in which they are loaded.
    public List<EntityBookDataVersion> BookDataVersions { get; set; } = [];
    public TQSettings? Settings { get; private set; }
    public EntityCloudFrontAccessInfo? CloudFrontAccessInfo { get; private set; }

    /// Goes with every request to the game server. 0 before the first load.
    public long bookDataTotalVersion => loader?.totalVersion ?? 0;

    /// The servers have a table that this game cannot read, and it keeps its own.
    public bool IsOutdated => loader?.IsRefused == true;

    /// Those that the tables of this run come from.
    public List<EntityBookDataVersion> HeldBooks { get; private set; } = [];

    public void Initialization(TQSettings settings, EntityCloudFrontAccessInfo? cloudFrontAccessInfo, List<EntityBookDataVersion> bookDataVersions)
    {
        Settings = settings;
        CloudFrontAccessInfo = cloudFrontAccessInfo;
        BookDataVersions = bookDataVersions;
        _logger = new(nameof(TQGameDataManager_Remote), settings.logTypes, settings.logOutputTypes);
        resourceHelper = new(this);
    }

    /// Once in a run. Progress: the book's id, its index and the number of all.
    public void Load(Action<string, int, int>? onBookLoadProgress, Action? onComplete)
    {
        if (isInit)
        {
            onComplete?.Invoke();
            return;
        }
        _onBookLoadProgress = onBookLoadProgress;
        loader = resourceHelper;
        HeldBooks = BookDataVersions;
        Run(LoadBooks(onComplete));
    }

    public void ClearStorage() => resourceHelper?.ClearStorage();

    /// A table keeps its rows when there is nothing for it, or nothing that it can take: that is refused.
    public Steps ParseBookContent(EntityBookDataVersion book, string? content, Action refuse)
    {
        if (string.IsNullOrEmpty(content))
        {
            Log(MVLogger.LogType.Warning, $"ParseContent() => [{book.stringId}] The content is empty...");
            yield break;
        }
        Debug($"ParseContent() => {book.stringId}");
        if ((setters ??= Setters()).TryGetValue(book.stringId, out var set)) yield return Wait.For(set(content, refuse));
    }

    public void OnLoadStart(string id)
    {
        int index = resourceHelper!.currentIndex;
        Debug($"OnBookDataLoadStart(): {id}, {index}/{BookDataVersions.Count}");
        _onBookLoadProgress?.Invoke(id, index, BookDataVersions.Count);
    }

    public void OnLoadProgress(string id, ulong loadedSize, ulong totalSize) => Debug($"OnBookDataLoadProgress(): {id} = {loadedSize}/{totalSize}");
    public void OnLoadComplete(string id) => Debug($"OnBookDataLoadComplete(): {id}");
    public void Log(MVLogger.LogType logType, string message) => _logger?.Log(logType, message);
    public void Debug(string message) => _logger?.Debug(message);

    Steps LoadBooks(Action? onComplete)
    {
        var helper = resourceHelper!;
        yield return Wait.For(helper.Load());
        isInit = !helper.IsMissing;
        onComplete?.Invoke();
    }

    Steps Set<T, J>(CoreDataManager<T, J> table, string sources, Action refuse) where T : CoreDataManager<T, J>, new()
    {
        table.Object.MoveUnder(Object);
        var before = table.Held;
        var filling = Run(Fill(table, sources));
        yield return filling;
        if (!filling.Failed) yield break;
        refuse();
        if (before != null) yield return Wait.For(table.Initialization(before));
    }

    /// The text is read in the first step, so that a failure ends only these.
    static Steps Fill<T, J>(CoreDataManager<T, J> table, string sources) where T : CoreDataManager<T, J>, new()
    {
        yield return Wait.For(table.Initialization(sources));
    }
}
